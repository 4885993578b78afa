/*
 * Counts down after a lost battle and loads the field scene at the end, unless the player chooses
 * sooner. Both buttons cancel the countdown before they act.
 */
#include "shelf/screens/Popup_NormalStageFailed.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"
#include "engine/text/Text.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/scenes/SceneLoader.h"
#include "game/text/StringUtil.h"

COMPONENT(Popup_NormalStageFailed)

namespace {

// In game time.
constexpr double secondsToRetry = 10;

}  // namespace

BasePopup& Popup_NormalStageFailed::_Show() {
  Return(cts.Renew()).Forget();
  return BasePopup::_Show();
}

Task<> Popup_NormalStageFailed::Return(CancelSource cancel) {
  const double end = Time::Game() + secondsToRetry;
  // The tolerance keeps a tiny remainder from adding a round that would show 0. With exact delays
  // the text runs from 10 to 1.
  while (end - Time::Game() > Time::rounding) {
    textReturn->SetText(Tandrel::StringUtil::GetString("stage_result_desc_back_forest",
                                                       std::lround(end - Time::Game())));
    co_await Delay(1, cancel);
  }
  OnClickClose();
}

void Popup_NormalStageFailed::OnClickClose() {
  cts.Cancel();
  SceneLoader::LoadScene(SceneType::FieldTest);
}

void Popup_NormalStageFailed::OnClickRetry() {
  cts.Cancel();
  if (const auto battle = Tandrel::GameManager::Instance().nowBattle) battle->RestartBattle();
  // Calls the base by name, because this class's own _Hide does nothing.
  BasePopup::_Hide();
}
