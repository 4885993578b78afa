#pragma once

#include <string>

#include "engine/core/Component.h"

class Icon;

// A player's face in its frame, in the HUD, rankings and his profile.
class UserBox : public Component {
 public:
  Ref<Icon> icon;
  FIELDS(icon)

  // No face, in the first frame.
  UserBox& Set();
  UserBox& SetIcon(const std::string& identifier);
  // "itembox_1" to "itembox_7"; any other leaves the frame as it is.
  UserBox& SetFrame(const std::string& identifier);
};
