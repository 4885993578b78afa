#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "ui/kit/popup/BasePopup.h"

class Image;
class Text;

// A switch with what it is for.
class UI_OptionButtonSet : public Component {
 public:
  Ref<SceneObject> onButton;
  Ref<SceneObject> offButton;
  std::string labelKey;
  Ref<Text> label;
  FIELDS(onButton, offButton, labelKey, label)
  METHODS(OnClick)

  Callback<void()> onEvent;

  void SetOn(bool isOn);

 protected:
  void OnCreate() override;

 private:
  void OnClick() { onEvent(); }
};

// What the player sets as he likes it, and who he is.
class Popup_Option : public PopupOf<Popup_Option> {
 public:
  Ref<Text> nickName;
  // Nobody has an id before he has signed in.
  Ref<SceneObject> idRow;
  Ref<Text> userID;
  Ref<Text> version;
  // Music, effects, the shaking camera, numbers of damage, and the rest that saves the battery.
  std::vector<Ref<UI_OptionButtonSet>> items;
  FIELDS_OF(BasePopup, nickName, idRow, userID, version, items)
  METHODS_OF(BasePopup, OnClickNickName, OnClickCopy, OnClickSave)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnClickNickName() { Raise(PopupEventType::NickNameChange); }
  void OnClickCopy() { Raise(PopupEventType::UserIdCopy); }
  void OnClickSave() { Raise(PopupEventType::SaveData); }
};
