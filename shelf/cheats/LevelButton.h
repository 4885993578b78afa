#pragma once

#include "engine/core/Component.h"

class Button;
class UserInfoModel;

// Raises a training level with every tap.
class LevelButton : public Component {
 public:
  Ref<UserInfoModel> model;
  Ref<Button> button;
  FIELDS(model, button)

 protected:
  void OnEnable() override;

 private:
  void OnClick();
};
