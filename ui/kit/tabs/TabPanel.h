#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class BaseButton;

namespace Tandrel {

// A bar of tabs of which one is selected. It reports taps; whoever shows the pages selects.
//
//   tabs->Set().SetClick({this, &Popup_EquipmentInfo::Select}).Select(0);
class TabPanel : public Component {
 public:
  // There may be gaps, which nothing but Set may touch.
  std::vector<Ref<BaseButton>> tabs;
  FIELDS(tabs)

  TabPanel& Set();
  // Gets the number of the tab.
  TabPanel& SetClick(Callback<void(int)> value);
  TabPanel& Select(int index);
  // The look of the selected one.
  TabPanel& TurnOn(bool isOn);
  // Selects none.
  TabPanel& Hide();
  TabPanel& Refresh();
  TabPanel& SetAlarm(int num, bool isOn);
  TabPanel& SetUnable(int num, bool isOn);
  TabPanel& SetLabel(int num, const std::string& text);
  TabPanel& SetLock(int num, bool isOn);

  // For whoever selects without a tap: what is closed cannot be selected.
  bool IsOpen(int num) const;
  // The wanted one, or in place of a closed one the first that is open.
  int OpenTab(int wanted) const;

 private:
  Ref<BaseButton> nowTab;
  Callback<void(int)> onClick;
};

}  // namespace Tandrel
