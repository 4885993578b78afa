/*
 * Declares a label that is subscribed to a training level only while it is enabled.
 */
#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/Component.h"

class Text;
class UserInfoModel;

// Shows the training level that LevelButton raises.
class LevelText : public Component {
 public:
  // Without it nothing is subscribed and the text stays as it was.
  Ref<UserInfoModel> model;
  Ref<Text> text;
  FIELDS(model, text)

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  // Only the level is shown; the other two arguments go unused.
  void Show(int64_t level, int64_t added, std::string_view eventName);
};
