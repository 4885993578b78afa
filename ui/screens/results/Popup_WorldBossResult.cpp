#include "ui/screens/results/Popup_WorldBossResult.h"

#include <algorithm>

#include "battle/dungeons/WorldBossModel.h"
#include "battle/stages/BaseBattle.h"
#include "battle/stages/BattleHappenings.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/fronts/PopupConnector.h"
#include "game/text/NumberDisplay.h"
#include "ui/screens/dungeons/DungeonText.h"
#include "ui/screens/results/LastingResult.h"

COMPONENT(Popup_WorldBossResult)

namespace {

Ref<BasePopup> OpenDamage(const WorldBossFought& fight) {
  const auto popup = PopupConnector::Show<Popup_WorldBossResult>();
  if (!popup) return nullptr;
  const auto text = [](double damage) { return Tandrel::NumberDisplay::Divided(damage); };
  popup
      ->Set(text(fight.damage), text(std::max(fight.damage, fight.best)), fight.damage > fight.best)
      .SetEvent({&fight.battle, [](BaseBattle& battle, const auto&, PopupEventType choice) {
                   if (choice == PopupEventType::Restart) battle.RestartBattle();
                   if (choice == PopupEventType::Close) battle.GoHome();
                 }});
  return popup;
}

bool ShowDamage(const WorldBossFought& fight) {
  return LastingResult::Show(fight.battle, [fight] { return OpenDamage(fight); });
}

}  // namespace

ANSWERS(WorldBossFought, ShowDamage)

Popup_WorldBossResult& Popup_WorldBossResult::Set(const std::string& nowScoreText,
                                                  const std::string& highScoreText,
                                                  bool isHighScore) {
  textNowScore->SetText(nowScoreText);
  textHighScore->SetText(highScoreText);
  goNewHighScore->SetActive(isHighScore);
  ShowStanding();
  WorldBossModel::onRanking->Rebind({this, &Popup_WorldBossResult::ShowStanding});
  return *this;
}

void Popup_WorldBossResult::ShowStanding() { DungeonText::ShowStanding(*standing); }
