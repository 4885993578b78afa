#pragma once

#include <vector>

#include "tables/common/InventoryType.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class ScrollList;
class ScrollRecord;
class Text;

// All there is of one kind of equipment, and a way to raise it all at once. Its arrows go on to the
// next kind that is open.
class Popup_EquipmentSelect : public PopupOf<Popup_EquipmentSelect> {
 public:
  // What owning all that gives.
  Ref<Text> info;
  Ref<ButtonSet> levelUpAll;
  Ref<ScrollList> scroll;
  // Gone while no other kind is open.
  std::vector<Ref<SceneObject>> arrows;
  FIELDS_OF(BasePopup, info, levelUpAll, scroll, arrows)
  METHODS_OF(BasePopup, OnClickLevelUpAll, OnClickSummon, OnClickInfo, OnClickBefore, OnClickAfter)

  // A kind's name.
  Popup_EquipmentSelect& Set(const std::string& kind);
  BasePopup& _Set(const std::string& kind) override { return Set(kind); }
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;
  void OnDestroy() override { Leave(); }

 private:
  void Open(InventoryType kind);
  void Leave();
  void Step(int by);
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickLevelUpAll();
  void OnClickSummon() { Raise(PopupEventType::MoveSummon); }
  void OnClickInfo() { Raise(PopupEventType::Help, "Help_Equipment"); }
  void OnClickBefore() { Step(-1); }
  void OnClickAfter() { Step(1); }

  InventoryType type = InventoryType::NONE;
};
