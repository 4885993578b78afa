#include "ui/kit/items/UI_UserInfoItem.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "ui/kit/buttons/ContentGate.h"
#include "ui/kit/motion/AnimPlayer.h"

namespace Tandrel {

COMPONENT(UI_UserInfoItem)

bool UI_UserInfoItem::isOpen() const { return ContentGate::IsOpen(limitType); }

UI_UserInfoItem& UI_UserInfoItem::Set() {
  onEvent = nullptr;
  return TurnOnBox(isOpen()).SetLock().SetAlarmFlag(false);
}

UI_UserInfoItem& UI_UserInfoItem::TurnOnBox(bool isOn) {
  box->Set().Owner().SetActive(isOn);
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetLock() {
  lockObj->SetActive(!isOpen());
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetEvent(Callback<void()> value) {
  onEvent = std::move(value);
  box->SetEvent(onEvent);
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetIcon(const std::string& identifier) {
  box->SetIcon(identifier).Owner().SetActive(!identifier.empty());
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetGrade(int grade) {
  box->SetGrade(grade);
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetLevel(int64_t level) {
  box->SetLevel(level);
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetRemoveFlag(bool isOn) {
  box->SetRemoveFlag(isOn);
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetAttribute(int grade, AttributeType type) {
  box->SetAttribute(grade, type);
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetSkillIndicator(bool isOn) {
  box->SetSkillIndicator(isOn);
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetAlarmFlag(bool isOn) {
  alarm->SetActive(isOn && isOpen());
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::SetLevelUpFlag(bool isOn) {
  levelUp->SetActive(isOn && isOpen());
  return *this;
}

UI_UserInfoItem& UI_UserInfoItem::Play() {
  upgrade->SetActive(true);
  upgradePlayer->Delay("LevelUp_VFX_Show",
                       {this, [](UI_UserInfoItem& self) { self.upgrade->SetActive(false); }});
  return *this;
}

void UI_UserInfoItem::OnClick() {
  if (isOpen())
    onEvent();
  else
    ContentGate::TellWhyClosed(limitType);
}

}  // namespace Tandrel
