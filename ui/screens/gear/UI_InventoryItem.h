#pragma once

#include "ui/kit/lists/ScrollData.h"

namespace Tandrel {
class IndicatorNew;
class ItemBox;
}  // namespace Tandrel

// The tile of anything that the player can have: gear, or something to use up. A tap on it reports
// what it is a tap for (BottomEventScrollData).
class UI_InventoryItem : public RowOf<ScrollData> {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<Tandrel::IndicatorNew> marker;
  FIELDS(box, marker)
  METHODS(OnClickEquip)

 private:
  void Show() override;
  void Report(BottomEventType type);
  void OnClickEquip() { Report(BottomEventType::EquipEquipment); }
};
