#include "ui/screens/results/Popup_WorldBossResult.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/scenes/SceneLoader.h"

COMPONENT(Popup_WorldBossResult)

Popup_WorldBossResult& Popup_WorldBossResult::Set(const std::string& nowScoreText,
                                                  const std::string& highScoreText,
                                                  bool isHighScore) {
  textNowScore->SetText(nowScoreText);
  textHighScore->SetText(highScoreText);
  goNewHighScore->SetActive(isHighScore);
  return *this;
}

void Popup_WorldBossResult::OnClickRetry() {
  if (const auto& battle = Tandrel::GameManager::Instance().nowBattle) battle->RestartBattle();
  BasePopup::_Hide();
}

void Popup_WorldBossResult::OnClickClose() { SceneLoader::LoadScene(SceneType::FieldTest); }
