#pragma once

#include "ui/screens/skills/SlotPage.h"

// The hero's skills: those that summon, or those that transform him.
class Page_Veldan_Skill : public SlotPage {
 public:
  bool isSummon = true;
  FIELDS_OF(SlotPage, isSummon)

 protected:
  InventoryType Kind() const override { return InventoryType::Skill; }
  EquippedType FirstSlot() const override { return EquippedType::Skill1; }
  std::vector<std::shared_ptr<SkillScrollData>> LoadData() const override;
  std::string OwnStatus() const override;
  bool HasEmptySlot() const override;
  BottomEventType PlaceEvent() const override { return BottomEventType::ChangeSkill; }
  std::string Family() const override { return isSummon ? "Summon" : "Transition"; }
  int SkillType() const override { return isSummon ? 0 : 1; }
  const char* HelpGroup() const override { return "Help_Skill"; }
};
