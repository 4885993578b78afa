#pragma once

#include <string_view>

#include "engine/text/Text.h"

// What something is now and what it will be, "12 ▶ 15": wherever a player sees what he gains.
//
//   <ChangeText id="damage" style="number"/>       damage->SetChange("12", "15");
class ChangeText : public Text {
 public:
  // An empty `next` leaves only what it is now: it ends there.
  void SetChange(std::string_view now, std::string_view next);
};
