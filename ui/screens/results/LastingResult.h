#pragma once

#include <functional>

#include "engine/core/Ref.h"

class BaseBattle;
class BasePopup;

// A battle's result, until the player has chosen how to go on: it waits while he reads a page of
// the menu, and comes back when a jump to a page has closed it.
class LastingResult {
 public:
  using Opener = std::function<Ref<BasePopup>()>;
  // What becomes of one that he does not come back for.
  struct Unseen {
    std::function<bool()> isDue;
    std::function<void()> goOn;
  };

  // False where no popup can be shown.
  static bool Show(BaseBattle& battle, Opener open, Unseen unseen = {});
  // Whether he looks at the field, and nothing lies over it.
  static bool HasRoom();
};
