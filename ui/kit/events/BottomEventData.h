#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

class Box;
enum class EquippedType : int;

// What the pages of the bottom menu tell it.
ENUM(BottomEventType, None = -1, CharacterInfoClick = 0, CharacterInfoEquipClick = 1,
     EquipAutoAll = 2, EquipLevelUpAll = 3, TrainingLevelUp = 4, StatPointReset = 5,
     StatLevelUp = 6, ResearchSelect = 7, TierUpChallenge = 8, CostumeSelect = 9,
     CostumeOwnStatus = 10, EquipSlotSelect = 11, EquipAllReinforcement = 12,
     InventoryItemSelect = 13, TreasureItemSelect = 14, TreasureDictionary = 15,
     TreasureGachaOne = 16, TreasureGachaMulti = 17, ConsumableUse = 18, SelectEquiped = 19,
     SelectEquipment = 20, EquipEquipment = 21, MoveSummon = 22, EquipmentLevelUP = 23,
     EquipmentLevelUPALL = 24, EquipmentOption = 25, EquipmentOptionChange = 26,
     SelectColleague = 27, ChangeSkill = 28, TierUPChallenge = 29, TierUPChallengeCancel = 30,
     GachaTen = 31, GachaThirtyfive = 32, GachaAD = 33, GachaInfo = 34, EquipTreasure = 35,
     TreasureExpUP = 36, SelectEquipSprit = 37, DungeonEnter = 38, DungeonGetAdTicket = 39,
     DungeonSweepAll = 40, HelpPopupOpen = 41, BuyIAP = 42, InventoryInfo = 43, ToolTip = 44,
     GrowthUp = 45, GrowthTierUP = 46, GrowthInfo = 47, Cancellation = 48, End = 49)

struct BottomEventData {
  virtual ~BottomEventData() = default;

  // What the event is about: an item, a list, a member of an enumeration or a number, as text.
  std::string value;
};

// A row, and how many levels. The text above stays empty.
struct CharacteristicEventData : BottomEventData {
  std::string identifier;
  int value = 0;
};

struct GrowthEventData : BottomEventData {
  std::string identifier;
  int value = 0;
  Callback<void(const std::string&, bool)> onSelect;
};

struct AllLeveUpEventData : BottomEventData {
  // One for each kind of equipment.
  std::vector<Callback<void()>> actions;
};

struct ChangeSkillEventData : BottomEventData {
  // The slot that the skill goes into.
  EquippedType type{};
  Callback<void(bool, const std::string&)> callback;
};

struct ToolTipEventData : BottomEventData {
  // Where the tooltip stands.
  Ref<Box> parent;
};

using BottomEventDataPtr = std::shared_ptr<BottomEventData>;
using BottomCallback = Callback<void(BottomEventDataPtr, BottomEventType)>;
