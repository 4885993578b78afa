#include "ui/kit/tabs/TabPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "ui/kit/buttons/BaseButton.h"

namespace Tandrel {

COMPONENT(TabPanel)

TabPanel& TabPanel::Set() {
  onClick = nullptr;
  nowTab = nullptr;
  for (int index = 0; index < static_cast<int>(tabs.size()); ++index) {
    const Ref<BaseButton>& tab = tabs[index];
    if (!tab) continue;
    tab->_Set();
    tab->_SetAlarm(false);
    tab->_SetEvent({this, [index](TabPanel& self) { self.onClick(index); }});
  }
  return *this;
}

TabPanel& TabPanel::SetClick(Callback<void(int)> value) {
  onClick = std::move(value);
  return *this;
}

TabPanel& TabPanel::Select(int index) {
  const Ref<BaseButton>& tab = tabs.at(index);
  if (nowTab && nowTab == tab) return *this;
  TurnOn(false);
  nowTab = tab;
  return TurnOn(true);
}

TabPanel& TabPanel::TurnOn(bool isOn) {
  if (nowTab) nowTab->_TurnOn(isOn);
  return *this;
}

TabPanel& TabPanel::Hide() {
  TurnOn(false);
  nowTab = nullptr;
  return *this;
}

TabPanel& TabPanel::Refresh() {
  for (const auto& tab : tabs)
    if (tab) tab->_Refresh();
  return *this;
}

TabPanel& TabPanel::SetAlarm(int num, bool isOn) {
  tabs.at(num)->_SetAlarm(isOn);
  return *this;
}

TabPanel& TabPanel::SetUnable(int num, bool isOn) {
  tabs.at(num)->_SetUnable(isOn);
  return *this;
}

TabPanel& TabPanel::SetLabel(int num, const std::string& text) {
  tabs.at(num)->_SetLabel(text);
  return *this;
}

TabPanel& TabPanel::SetLock(int num, bool isOn) {
  tabs.at(num)->_SetLock(isOn);
  return *this;
}

bool TabPanel::IsOpen(int num) const {
  return num >= 0 && num < static_cast<int>(tabs.size()) && tabs[num] && tabs[num]->isOpen();
}

int TabPanel::OpenTab(int wanted) const {
  if (IsOpen(wanted)) return wanted;
  for (int num = 0; num < static_cast<int>(tabs.size()); ++num)
    if (IsOpen(num)) return num;
  return 0;
}

}  // namespace Tandrel
