/*
 * Checks what happens when gear, skills, costumes and spirit stones go into their slots or leave
 * them. Fixed tables give exact stats for single items, while a long random run checks that
 * choosing the strongest gear holds for the game's real items. Choosing depends on gates that
 * start out closed, so tests that need it open them first. Further tests cover table names, copy
 * listeners and the text of a stone.
 */
#include <random>
#include <string>
#include <vector>

#include "engine/core/Log.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/save/records/UserEquipItem.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/common/DB_Localization.h"
#include "tables/common/E_Limitation.h"
#include "tables/skills/DB_SpiritStone.h"
#include "tests/progression/gear/GearFixture.h"

namespace {

using GearSlotsTest = GearTest;

// One character for each of the six slots, in order: the part of the name after the 11 letters of
// "SpiritStone", or a dash for an empty slot. "1-3---" means stones 1 and 3 in the first and third
// slot.
std::string Stones() {
  std::string worn;
  for (int order = 0; order < 6; ++order) {
    const auto stone = SpiritStoneModel::GetEquippedSpritStoneInfoByOrder(order);
    worn += stone ? stone->identifier.substr(11) : "-";
  }
  return worn;
}

// The gates that wait for the player's progress are open.
void OpenAll() {
  for (const auto& [limitation, gate] : RequirementSystemSO::Instance()->limitationMap)
    gate->state = LimitationState::Open;
}

}  // namespace

TEST_F(GearSlotsTest, WhatIsWornGivesItsStatAndTakesItAlongWhenItLeaves) {
  EXPECT_FALSE(EquipmentModel::SetEquip("Weapon2")) << "he does not have it";
  Own("Weapon1", 1, 3);
  Own("Weapon2", 1, 12);
  // Weapon2 is written at level 12 but counts as level 10: 30 + 9 * 2, and 100 for the highest
  // level. Weapon1 at level 3 gives 3 + 2 * 2.
  EXPECT_EQ(Stat("AttackDamageIncreaseEquipmentOwn"), (3 + 4) + (30 + 18 + 100))
      << "beyond the highest level nothing is gained";
  EquipmentModel::SetEquip("Weapon1");
  EXPECT_EQ(Stat("AttackDamageIncreaseEquipmentEquip"), 20);
  EquipmentModel::SetEquip("Weapon2");
  // The swap must take Weapon1's 20 away; what remains is 40 + 9 * 5 for level 10.
  EXPECT_EQ(Stat("AttackDamageIncreaseEquipmentEquip"), 40 + 45);
  EquipmentModel::UnEquip(EquippedType::Weapon);
  EXPECT_EQ(Stat("AttackDamageIncreaseEquipmentEquip"), 0);
  EXPECT_EQ(Stat("AttackDamageIncreaseEquipmentOwn"), 155);
}

TEST_F(GearSlotsTest, TheStrongestIsFoundAndPutOn) {
  OpenAll();
  EXPECT_FALSE(EquipmentModel::CheckStrongEquipmentEquip(EquippedType::Weapon));
  Own("Weapon1", 1, 9);
  Own("Weapon2", 1, 2);
  EXPECT_TRUE(EquipmentModel::CheckStrongEquipmentEquip());
  // Level 9 gives 10 + 8 * 5 = 50 and level 2 gives 40 + 5 = 45, so the lower rank wins.
  EXPECT_TRUE(EquipmentModel::IsStrongestPowerEquipment("Weapon1")) << "50 against 45";
  EquipmentModel::SetStrongestEquipmentAll("Equipment");
  EXPECT_EQ(EquipmentModel::GetNowEquip(EquippedType::Weapon), "Weapon1");
  EXPECT_FALSE(EquipmentModel::CheckStrongEquipmentEquip());

  // One that counts for four elements is worth four times its number.
  TableRows<DB_EquipmentWeapon> rows(
      "name,inventoryType,rank,levelMax,statusEquip,statusValueEquipMin\n"
      "Weapon1,Weapon,1,10,AttackDamageIncreaseEquipmentEquip,35\n"
      "Weapon2,Weapon,2,10,AllElementAttackDamageEquipmentEquip,10\n");
  EXPECT_EQ(EquipmentModel::CalcEquipmentPower("Weapon2"), 40);
}

// Whatever he owns, wears and has thrown for it.
TEST(BestGear, MakesNobodyWeakerAndAsksForNothingMore) {
  SavedGame game;
  OpenAll();
  const LogCapture quiet;
  std::vector<std::string> items;
  for (const auto& item : EquipmentModel::DataMap()) items.push_back(item->name());
  // The fixed seed repeats the same finds in every run, so a failing day can be replayed.
  std::mt19937 chance(7);
  const auto any = [&](int count) { return static_cast<int>(chance() % count); };
  for (int day = 0; day < 40; ++day) {
    for (int found = 0; found < 10; ++found) {
      // The pool starts with up to 40 items and grows by ten a day until it holds the whole list,
      // so early days draw from its beginning.
      const std::string& item = items[any(std::min<int>(items.size(), 40 + 10 * day))];
      InventoryModel::AddInventoryItem(item, 1, "test");
      const auto record = EquipmentModel::GetEquipment(item);
      // Some items in the list may have no gear record, and there is nothing to level then.
      if (!record) continue;
      record->level = 1 + any(10);
      // The level was written past the model, so the stats must be refreshed before battle power
      // is read.
      EquipmentModel::SetStatus(*record);
      if (EquipmentModel::GetEquipStatusView(item) && any(3) == 0)
        EquipmentModel::SetNewOption(item);
    }
    const BigInteger before = StatusConnector::GetBattlePower();
    for (const char* group : {"Equipment", "Skill", "SpiritStone"}) {
      const BigInteger worse = StatusConnector::GetBattlePower();
      EquipmentModel::SetStrongestEquipmentAll(group);
      // Checked after each group, so that a loss in one cannot be hidden by a gain in another.
      EXPECT_GE(StatusConnector::GetBattlePower(), worse) << group << " on day " << day;
    }
    EXPECT_FALSE(EquipmentModel::CheckStrongEquipmentEquip()) << "on day " << day;
    const BigInteger best = StatusConnector::GetBattlePower();
    EXPECT_GE(best, before);
    // Looking for something better leaves every stat as it was.
    StatusConnector::Instance()->Calculate();
    EXPECT_EQ(StatusConnector::GetBattlePower(), best) << "on day " << day;
  }
}

TEST_F(GearSlotsTest, OnlyEquipmentIsComparedByWhatItGivesWhileWorn) {
  OpenAll();
  EXPECT_FALSE(EquipmentModel::HasEquipItem(InventoryType::Skill));
  const auto skill = SkillModel::Get(0)->name();
  Own(skill, 1);
  EXPECT_TRUE(EquipmentModel::HasEquipItem(InventoryType::Skill));

  const std::string worn = EquipmentModel::GetNowEquip(EquippedType::CharacterCostume);
  // With every costume owned there are others to choose from, so an unchanged slot shows that the
  // call left it alone.
  for (const auto& costume : EquipmentModel::GetEquipmentItemList(InventoryType::CharacterCostume))
    Own(costume->name(), 1);
  EquipmentModel::SetStrongestEquipment(InventoryType::CharacterCostume);
  EXPECT_EQ(EquipmentModel::GetNowEquip(EquippedType::CharacterCostume), worn)
      << "how he looks is his own choice";
}

TEST_F(GearSlotsTest, ItemsTellTheirTableAndWeaponsTheirStats) {
  EXPECT_EQ(EquipmentModel::GetTableName("Ring2"), "EquipmentRing");
  EXPECT_EQ(EquipmentModel::GetTableName("TierCostume000"), "UserCostume");
  {
    const LogCapture log;
    EXPECT_EQ(EquipmentModel::GetTableName(""), "");
    EXPECT_TRUE(log.Has(LogLevel::Error, "without a name"));
  }
  Own("Weapon2", 1, 3);
  EXPECT_EQ(EquipmentModel::GetWeaponEquipStatus("Weapon2"), "AttackDamageIncreaseEquipmentEquip");
  // The worn value is told in hundredths: 40 + 2 * 5 = 50 at level 3 becomes 5000. The two owned
  // values below come as the table has them, whatever the level.
  EXPECT_EQ(EquipmentModel::GetWeaponEquipStatusValue("Weapon2"), 100 * (40 + 2 * 5));
  EXPECT_EQ(EquipmentModel::GetWeaponOwnStatusMinValue("Weapon2"), 30);
  EXPECT_EQ(EquipmentModel::GetWeaponOwnStatusIncreaseMaxLevelValue("Weapon2"), 100);
}

TEST_F(GearSlotsTest, AClosedGatePutsNothingOn) {
  Own("Weapon1", 1);
  // The closed state comes first: once the weapon is on, a closed gate could no longer show that
  // nothing was put on.
  for (const auto state : {LimitationState::NotIncluded, LimitationState::Open}) {
    RequirementSystemSO::Instance()->limitationMap[E_Limitation::Weapon]->state = state;
    const bool isOpen = state == LimitationState::Open;
    EXPECT_EQ(EquipmentModel::CheckStrongEquipmentEquip(), isOpen);
    EquipmentModel::SetStrongestEquipmentAll("Equipment");
    EXPECT_EQ(EquipmentModel::IsEquippedEquipment(EquippedType::Weapon), isOpen);
  }
}

TEST_F(GearSlotsTest, AStoneIsInOneSlotAtATime) {
  OpenAll();
  for (const auto* stone : {"SpiritStone1", "SpiritStone2", "SpiritStone3"}) {
    Own(stone, 1);
    // Without a slot, a stone goes into the first empty one. The same call for a stone that is
    // worn takes it off, as the next steps show.
    EXPECT_TRUE(SpiritStoneModel::SetEquip(stone));
  }
  EXPECT_EQ(Stones(), "123---");
  EXPECT_TRUE(SpiritStoneModel::SetEquip("SpiritStone2"));
  EXPECT_EQ(Stones(), "1-3---");
  EXPECT_TRUE(SpiritStoneModel::SetEquip("SpiritStone2"));
  // With the name first, a worn stone is not moved to the slot given: the call fails and the stone
  // stays in the second slot.
  EXPECT_FALSE(SpiritStoneModel::SetEquip("SpiritStone2", EquippedType::SpiritStone6));
  EXPECT_FALSE(SpiritStoneModel::SetEquip("SpiritStone4")) << "he does not have it";
  EXPECT_EQ(Stones(), "123---");
  // With the slot first, the stone moves: it leaves slot one for slot five.
  EXPECT_TRUE(SpiritStoneModel::SetEquip(EquippedType::SpiritStone5, "SpiritStone1"));
  EXPECT_EQ(Stones(), "-23-1-");
  // Stone 2 is now far stronger, but as long as all owned stones are worn their order is kept.
  // Taking stone 3 off gives the choice something to do, and stone 2 moves to the front.
  Own("SpiritStone2", 0, 50);
  EquipmentModel::SetStrongestEquipmentAll("SpiritStone");
  EXPECT_EQ(Stones(), "-23-1-") << "he wears them all";
  SpiritStoneModel::SetEquip("SpiritStone3");
  EquipmentModel::SetStrongestEquipmentAll("SpiritStone");
  EXPECT_EQ(Stones().front(), '2') << "the one that has risen comes first";
}

TEST_F(GearSlotsTest, WhoeverWatchesHearsOfCopiesUntilTheItemIsAtItsHighest) {
  OpenAll();
  int heard = 0;
  const GearItems::CountListener listener = [&](int64_t, int64_t, std::string_view) { ++heard; };
  EquipmentModel::SetSubscribeList(EquippedType::Weapon, listener);
  // Subscribing calls the listener at once for each weapon of the slot.
  EXPECT_EQ(heard, 3) << "all three, though he has none";
  EquipmentModel::SetSubscribeList(EquippedType::Weapon, listener);
  heard = 0;
  InventoryModel::AddInventoryItem("Weapon3", 1, "test");
  // One call for one copy, although the same listener subscribed twice.
  EXPECT_EQ(heard, 1);
  // The first level costs two copies, so one is not enough and the second turns the alarm on.
  EXPECT_FALSE(EquipmentModel::CanListLevelUpAlarm(EquippedType::Weapon, listener));
  InventoryModel::AddInventoryItem("Weapon3", 1, "test");
  EXPECT_TRUE(EquipmentModel::CanListLevelUpAlarm(EquippedType::Weapon, listener));
  EXPECT_TRUE(EquipmentModel::CheckLevelUpAlarm(InventoryType::Weapon, listener));

  Own("Weapon3", 0, 10);
  EXPECT_FALSE(EquipmentModel::CheckLevelUpAlarm(InventoryType::Weapon, listener));
  heard = 0;
  InventoryModel::AddInventoryItem("Weapon3", 1, "test");
  // At level 10 further copies have no use, so the listener is no longer called.
  EXPECT_EQ(heard, 0);
}

TEST_F(GearSlotsTest, LookingAtATreasureAsGearDoesNotHideIt) {
  InventoryModel::AddInventoryItem("Treasure2", 3, "test");
  // The order matters: the gear lookup must find nothing, and the treasure must still be readable
  // after it.
  EXPECT_FALSE(EquipmentModel::GetEquipment("Treasure2"));
  EXPECT_EQ(InventoryModel::GetMyItemLevel("Treasure2"), 3);
}

TEST_F(GearSlotsTest, AStoneTellsWhatItsHitsDo) {
  TableRows<DB_Localization> words("name,en,ko\ntext,\"{1} x {0} ({11}, {12}), {21} s\",\n");
  TableRows<DB_SpiritStone> stones(
      "name,inventoryType,explainLocalizationKey,attackDamageBase,attackDamageIncrease,damageRatio,"
      "damageDelay\nSpiritStone1,SpiritStone,text,1.2,0.1,\"0.5, 0.25\",\"0.2, 0.6\"\n");
  InventoryModel::AddInventoryItem("SpiritStone1", 1, "test");
  // At level 1 the damage is 1.2, shared out as 0.5 and 0.25: hits of 60% and 30%, together 90%.
  // The time is the gap between the two delays, 0.6 - 0.2.
  EXPECT_EQ(SpiritStoneModel::GetSkillInfo("SpiritStone1"), "2 x 90% (60%, 30%), 0.4 s");
}
