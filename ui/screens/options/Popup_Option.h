#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "ui/kit/popup/BasePopup.h"

class InputField;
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

// What the player sets as he likes it, who he is, and what he can do about his account.
class Popup_Option : public PopupOf<Popup_Option> {
 public:
  Ref<Text> nickName;
  // Nobody has an id before he has signed in.
  Ref<SceneObject> idRow;
  Ref<Text> userID;
  Ref<Text> version;
  // Music, effects, the shaking camera, numbers of damage, and the rest that saves the battery.
  std::vector<Ref<UI_OptionButtonSet>> items;
  Ref<SceneObject> linkBtn;
  Ref<SceneObject> couponPanel;
  Ref<InputField> coupon;
  Ref<SceneObject> loungeBtn;
  Ref<SceneObject> supportBtn;
  Ref<SceneObject> gdprBtn;
  Ref<SceneObject> deleteBtn;
  FIELDS_OF(BasePopup, nickName, idRow, userID, version, items, linkBtn, couponPanel, coupon,
            loungeBtn, supportBtn, gdprBtn, deleteBtn)
  METHODS_OF(BasePopup, OnClickNickName, OnClickCopy, OnClickSave, OnClickLink, OnClickCoupon,
             OnClickTerms, OnClickPrivacy, OnClickLounge, OnClickSupport, OnClickGdpr,
             OnClickDelete)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnClickNickName() { Raise(PopupEventType::NickNameChange); }
  void OnClickCopy() { Raise(PopupEventType::UserIdCopy); }
  void OnClickSave() { Raise(PopupEventType::SaveData); }
  void OnClickLink() { Raise(PopupEventType::LinkAccount); }
  void OnClickCoupon();
  void OnClickTerms() { Raise(PopupEventType::Terms); }
  void OnClickPrivacy() { Raise(PopupEventType::HandlingMethod); }
  void OnClickLounge() { Raise(PopupEventType::Gamelounge); }
  void OnClickSupport() { Raise(PopupEventType::CustomerService); }
  void OnClickGdpr() { Raise(PopupEventType::GDPR); }
  void OnClickDelete() { Raise(PopupEventType::DeleteAccount); }

  // Apple has to have seen a version before it may show coupons.
  static bool HasCoupons();
};
