#include "ui/screens/results/LastingResult.h"

#include "battle/stages/BaseBattle.h"
#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "ui/kit/popup/BasePopup.h"

namespace {

Task<> KeepShown(Ref<BaseBattle> battle, LastingResult::Opener open, LastingResult::Unseen unseen,
                 Ref<BasePopup> popup) {
  while (battle) {
    if (popup) {
      // Only a choice hides it; whatever closes all popups says nothing.
      const auto isChosen = std::make_shared<bool>(false);
      popup->WhenHidden([isChosen] { *isChosen = true; });
      co_await WaitUntil([&] { return !popup; });
      if (*isChosen) co_return;
    }
    const auto isUnseen = [&] { return unseen.isDue && unseen.isDue(); };
    co_await WaitUntil([&] { return !battle || LastingResult::HasRoom() || isUnseen(); });
    if (battle && !LastingResult::HasRoom()) co_return unseen.goOn();
    if (battle) popup = open();
    if (!popup) co_return;
  }
}

}  // namespace

bool LastingResult::Show(BaseBattle& battle, Opener open, Unseen unseen) {
  Ref<BasePopup> popup;
  if (!BottomConnector::IsOpen() && !(popup = open())) return false;
  KeepShown(&battle, std::move(open), std::move(unseen), popup).Forget();
  return true;
}

bool LastingResult::HasRoom() { return !BottomConnector::IsOpen() && !PopupConnector::IsOpen(); }
