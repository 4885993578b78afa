#pragma once

#include <string>

#include "tables/common/GateName.h"
#include "ui/kit/items/ItemBox.h"

class AnimPlayer;

namespace Tandrel {

// A slot of the hero: what he wears there, nothing, or a lock until its content opens.
class UI_UserInfoItem : public Component {
 public:
  GateName limitType;
  Ref<ItemBox> box;
  Ref<SceneObject> alarm;
  Ref<SceneObject> levelUp;
  Ref<SceneObject> lockObj;
  // Shown while an upgrade is celebrated.
  Ref<SceneObject> upgrade;
  Ref<AnimPlayer> upgradePlayer;
  FIELDS(limitType, box, alarm, levelUp, lockObj, upgrade, upgradePlayer)
  METHODS(OnClick)

  UI_UserInfoItem& Set();
  UI_UserInfoItem& TurnOnBox(bool isOn);
  UI_UserInfoItem& SetLock();
  UI_UserInfoItem& SetEvent(Callback<void()> value);
  // An empty one is an empty slot.
  UI_UserInfoItem& SetIcon(const std::string& identifier);
  UI_UserInfoItem& SetGrade(int grade);
  UI_UserInfoItem& SetLevel(int64_t level);
  UI_UserInfoItem& SetRemoveFlag(bool isOn);
  UI_UserInfoItem& SetAttribute(int grade, AttributeType type);
  UI_UserInfoItem& SetSkillIndicator(bool isOn);
  // These two only show on an open slot.
  UI_UserInfoItem& SetAlarmFlag(bool isOn);
  UI_UserInfoItem& SetLevelUpFlag(bool isOn);
  UI_UserInfoItem& Play();
  void OnClick();

  bool isOpen() const;

 protected:
  // What nobody saw to its end is not celebrated when the page opens again.
  void OnDisable() override { upgrade->SetActive(false); }

 private:
  Callback<void()> onEvent;
};

}  // namespace Tandrel
