#pragma once

#include <vector>

#include "tables/common/GateName.h"
#include "ui/kit/buttons/BaseButton.h"

class Button;
class Text;

namespace Tandrel {

// A tab, or a button of a menu. While its content is closed it shows a lock, cannot be selected,
// and a tap tells the player when it opens.
class UI_Button : public BaseButton {
 public:
  GateName limitType;
  Ref<Text> label;
  // What it says unless the code gives it another label.
  std::string labelKey;
  // What shows in each state.
  Ref<SceneObject> nonSelect;
  Ref<SceneObject> select;
  Ref<SceneObject> lockObj;
  // In place of the lock where the content is switched off altogether.
  Ref<SceneObject> unableObj;
  std::vector<Ref<SceneObject>> alarm;
  FIELDS(limitType, label, labelKey, nonSelect, select, lockObj, unableObj, alarm)

  UI_Button& Set();
  UI_Button& Refresh();
  UI_Button& TurnOn(bool value);
  UI_Button& SetLock(bool isLock);
  UI_Button& SetUnable(bool value);
  UI_Button& SetAlarm(bool value);
  UI_Button& SetLabel(const std::string& text);
  UI_Button& SetClick(Callback<void()> value);
  void OnClick();

  UI_Button& _Set() override { return Set(); }
  UI_Button& _Refresh() override { return Refresh(); }
  UI_Button& _TurnOn(bool value) override { return TurnOn(value); }
  UI_Button& _SetLock(bool value) override { return SetLock(value); }
  UI_Button& _SetUnable(bool value) override { return SetUnable(value); }
  UI_Button& _SetAlarm(bool value) override { return SetAlarm(value); }
  UI_Button& _SetLabel(const std::string& value) override { return SetLabel(value); }
  UI_Button& _SetEvent(Callback<void()> on) override { return SetClick(std::move(on)); }

  bool isOpen() const override;
  void TellWhyClosed() const override;

 protected:
  void OnCreate() override;

 private:
  void ShowWhetherOpen();

  bool isOn = false;
  Callback<void()> onClick;
};

}  // namespace Tandrel
