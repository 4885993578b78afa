#pragma once

#include <string>
#include <vector>

#include "ui/kit/popup/BasePopup.h"

class BasePopupPanelEquipmentInfo;
class ButtonSet;
class PriceText;
class Text;
class UIGradeTag;
namespace Tandrel {
class IndicatorNew;
class ItemBox;
class LongPressButton;
class TabPanel;
}  // namespace Tandrel

// A piece of equipment: what it gives, its options, and all that can be done with it. Its opener
// hears what the player wants and calls back with what came of it. The arrows go on to others of
// its kind, so every event says which one is meant.
class Popup_EquipmentInfo : public PopupOf<Popup_EquipmentInfo> {
 public:
  Ref<Tandrel::TabPanel> tabPanel;
  std::vector<Ref<BasePopupPanelEquipmentInfo>> pages;
  Ref<Tandrel::ItemBox> box;
  Ref<UIGradeTag> gradeTag;
  // What it gives to who owns it, and to who wears it.
  Ref<Text> ownStatus;
  Ref<Text> equipStatus;
  // How much more or less than what he wears.
  Ref<Text> gapValue;
  Ref<Text> dice;
  Ref<ButtonSet> diceButton;
  Ref<PriceText> price;
  Ref<Tandrel::LongPressButton> longButton;
  Ref<ButtonSet> equipButton;
  Ref<Tandrel::IndicatorNew> equipBtnWeaponIndicator;
  Ref<ButtonSet> upgradeButton;
  Ref<Tandrel::IndicatorNew> upgradeIndicator;
  FIELDS_OF(BasePopup, tabPanel, pages, box, gradeTag, ownStatus, equipStatus, gapValue, dice,
            diceButton, price, longButton, equipButton, equipBtnWeaponIndicator, upgradeButton,
            upgradeIndicator)
  METHODS_OF(BasePopup, OnClickEquip, OnClickDice, OnClickEnfoce, OnClickBefore, OnClickAfter)

  Popup_EquipmentInfo& Set(const std::string& item);
  BasePopup& _Set(const std::string& item) override { return Set(item); }
  BasePopup& _Refresh() override;
  void Select(int num);

  // The options have been rolled anew.
  void PlayDice();
  // The held dice button lets go.
  void StopButton();

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Step(int by);
  void SetStatus();
  void SetButton();
  // Also when he comes by more of them meanwhile.
  void SetDice();
  void OnPanelEvent(const PopupEventDataPtr& data, PopupEventType type) { Raise(type, data); }
  void OnClickEquip() { Raise(PopupEventType::EquipEquip, identifier); }
  void OnClickDice() { Raise(PopupEventType::EquipDice, identifier); }
  void OnClickEnfoce() { Raise(PopupEventType::EquipEnforce, identifier); }
  void OnClickBefore() { Step(-1); }
  void OnClickAfter() { Step(1); }

  std::string identifier;
  int nowTab = -1;
};
