#pragma once

#include <string>
#include <vector>

#include "ui/kit/popup/BasePopupPanel.h"

class Text;
class UI_EquipOptionItem;

// The four options of an item, each of which a tap keeps from the dice, and what they give together
// once all are good enough.
class UI_EquipmentInfoOptionPanel : public BasePopupPanelEquipmentInfo {
 public:
  std::vector<Ref<UI_EquipOptionItem>> items;
  Ref<Text> additionalInfo;
  FIELDS(items, additionalInfo)

  BasePopupPanel& _Set(const std::string& item) override;
  BasePopupPanel& _Refresh() override;
  BasePopupPanel& _SetEvent(PopupCallback value) override;
  // They have been rolled anew.
  BasePopupPanel& _Play() override;

 private:
  void OnClickOption(int order);

  std::string identifier;
  PopupCallback onEvent;
};
