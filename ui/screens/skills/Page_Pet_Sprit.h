#pragma once

#include "ui/screens/skills/SlotPage.h"

// The spirit stones that the pet throws.
class Page_Pet_Sprit : public SlotPage {
 public:
  FIELDS_OF(SlotPage)

 protected:
  InventoryType Kind() const override { return InventoryType::SpiritStone; }
  EquippedType FirstSlot() const override { return EquippedType::SpiritStone1; }
  std::vector<std::shared_ptr<SkillScrollData>> LoadData() const override;
  std::string OwnStatus() const override;
  bool HasEmptySlot() const override;
  BottomEventType PlaceEvent() const override { return BottomEventType::EquipEquipment; }
  std::string Family() const override { return "SpiritStone"; }
  const char* HelpGroup() const override { return "Help_Spiritstone"; }
};
