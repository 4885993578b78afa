#include "ui/screens/results/Popup_WorldBossResult.h"

#include "battle/stages/BaseBattle.h"
#include "battle/stages/BattleHappenings.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/text/NumberDisplay.h"
#include "ui/kit/popup/PopupConnector.h"

COMPONENT(Popup_WorldBossResult)

namespace {

bool ShowDamage(const WorldBossFought& fight) {
  const auto popup = PopupConnector::Show<Popup_WorldBossResult>();
  if (!popup) return false;
  const auto text = [](double damage) { return Tandrel::NumberDisplay::Divided(damage); };
  popup->Set(text(fight.damage), text(fight.best), fight.damage > fight.best)
      .SetEvent({&fight.battle, [](BaseBattle& battle, const auto&, PopupEventType choice) {
                   if (choice == PopupEventType::Restart) battle.RestartBattle();
                   if (choice == PopupEventType::Close) battle.GoHome();
                 }});
  return true;
}

}  // namespace

ANSWERS(WorldBossFought, ShowDamage)

Popup_WorldBossResult& Popup_WorldBossResult::Set(const std::string& nowScoreText,
                                                  const std::string& highScoreText,
                                                  bool isHighScore) {
  textNowScore->SetText(nowScoreText);
  textHighScore->SetText(highScoreText);
  goNewHighScore->SetActive(isHighScore);
  return *this;
}
