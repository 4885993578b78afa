#include "ui/screens/account/GameEndNotice.h"

#include "engine/Engine.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/Answers.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/text/Text.h"
#include "game/settings/GameSetting.h"
#include "ui/kit/popup/PopupFrame.h"

COMPONENT(GameEndNotice)

namespace {

Ref<GameSetting> Setting() { return DataAsset::Load<GameSetting>("GameSetting"); }

void TellOfEnd(const GameEnds& event) {
  Template("GameEndNotice").Make().Find<GameEndNotice>()->Show(event.type);
}

}  // namespace

ANSWERS(GameEnds, GameEnd::OtherDevice, TellOfEnd)
ANSWERS(GameEnds, GameEnd::Emergency, TellOfEnd)
ANSWERS(GameEnds, GameEnd::Blocked, TellOfEnd)
ANSWERS(GameEnds, GameEnd::SignedOut, TellOfEnd)
ANSWERS(GameEnds, GameEnd::GoneBack, TellOfEnd)

void GameEndNotice::OnCreate() {
  Owner().KeepAcrossScenes();
  Time::SetFactor(*this, 0);
  Input::SetTextListener(nullptr);
}

void GameEndNotice::Show(GameEnd reason) {
  const bool canAsk = reason == GameEnd::Blocked && Setting()->HasSupport();
  contact->SetActive(canAsk);
  frame->titleText->SetKey(reason == GameEnd::Blocked ? "common_popup_title_notify"
                                                      : "popup_title_game_exit");
  const auto say = [&](const char* what, const char* toDo) {
    text->SetKey(what);
    next->Owner().SetActive(toDo != nullptr);
    if (toDo) next->SetKey(toDo);
  };
  switch (reason) {
    case GameEnd::OtherDevice:
      return say("popup_network_desc_login", "game_end_go_on_here");
    case GameEnd::Emergency:
      return say("title_popup_servercheck_desc", nullptr);
    case GameEnd::Blocked:
      return say(canAsk ? "popup_network_desc_blacklist" : "game_end_blocked", nullptr);
    case GameEnd::SignedOut:
      return say("popup_error_desc_fail_login", "game_end_sign_in");
    case GameEnd::GoneBack:
      return say("game_end_gone_back", "game_end_go_on_here");
  }
}

void GameEndNotice::OnContact() { Setting()->ContactAdmin(); }

void GameEndNotice::OnQuitGame() { Engine::Quit(); }
