#pragma once

#include <string>
#include <vector>

#include "ui/kit/popup/BasePopup.h"

class Text;
class UserBox;

// Who a player is, and how far he has come. So far it knows only the one who plays here.
class Popup_UserInfo : public PopupOf<Popup_UserInfo> {
 public:
  Ref<UserBox> box;
  Ref<Text> userName;
  Ref<Text> power;
  Ref<Text> worldTreeLevel;
  Ref<Text> highestStage;
  FIELDS_OF(BasePopup, box, userName, power, worldTreeLevel, highestStage)

  BasePopup& _Show() override;
};

// One of the stats that tell how strong he is.
class UI_UserInfoDetailItem : public Component {
 public:
  enum class eStatus {
    None = -1,
    AttackDamage = 0,
    JiIncrease = 1,
    attackDamageReduce = 2,
    End = 3
  };

  Ref<Text> title;
  Ref<Text> stat;
  FIELDS(title, stat)

  void Set(eStatus status);
};

// His strength in more than one number.
class Popup_UserInfoDetail : public PopupOf<Popup_UserInfoDetail> {
 public:
  Ref<Text> title;
  std::vector<Ref<UI_UserInfoDetailItem>> items;
  FIELDS_OF(BasePopup, title, items)

  BasePopup& _Show() override;
  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }
};
