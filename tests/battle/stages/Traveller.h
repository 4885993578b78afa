#pragma once

#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"

// A new player on the road, who plays on from wherever he is: through the gate, past what he is
// told on the way, and past how a battle has ended.
class Traveller {
 public:
  Traveller() { NewPlayer::GoToBattle(); }

  void Play(double seconds) {
    for (double left = seconds; left > 0; --left) {
      GoOn();
      Screen().Run(1);
    }
  }
  // False when it has not come true after so much time.
  template <class Condition>
  bool PlayUntil(const Condition& condition, double atMost) {
    for (double left = atMost; left > 0 && !condition(); --left) {
      GoOn();
      Screen().RunUntil(condition, 1);
    }
    return condition();
  }

  Driver& Screen() { return game.Screen(); }
  SavedGame game{"FieldTest"};

 private:
  void GoOn() {
    if (NewPlayer::SkipOne(Screen())) return;
    // What he sees, and what he taps then.
    constexpr const char* ways[][2] = {
        {"Popup_AttributeInfo", "Popup_AttributeInfo/close"},
        {"attributeIndi", "attribute"},
        {"retry", "retry"},
        {"btnNextStage", "btnNextStage"},
        {"btnClose", "btnClose"},
        {"Popup_Stage", "go"},
        {"gate", "gate"},
    };
    for (const auto& [sight, way] : ways)
      if (Screen().IsShown(sight) && TryTap(Screen(), way)) return;
  }
};
