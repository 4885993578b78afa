#pragma once

#include <memory>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

ENUM(PopupStateType, None = -1, Show = 0, Hide = 1, End = 2)

// What a popup tells whoever opened it. Screen is a tap beside its buttons; all but the first few
// belong to one popup and its opener.
ENUM(PopupEventType, None = -1, Confirm = 0, Close = 1, Refresh = 2, Help = 3, GachaOnemore10 = 4,
     GachaOnemore35 = 5, GachaAutoUse = 6, BuffAD = 7, CollectionEnhance = 8, WorldTreeLevelUp = 9,
     ImmediatelyComplete = 10, AdView = 11, FieldBuilingLevelUp = 12, SellProducts = 13,
     StorageItemLock = 14, LevelUpPopupOpen = 15, CharacteristicPointReset = 16,
     SelectEquipment = 17, EquipmentLevelUPALL = 18, MoveSummon = 19, EquipmentOptionLock = 20,
     EquipEquip = 21, EquipDice = 22, EquipEnforce = 23, TreasureEquip = 24, SkillSpiritEquip = 25,
     SkillSpiritReinforcement = 26, MoveColleague = 27, ColleagueInformation = 28,
     ColleagueTechTree = 29, ColleagueEquip = 30, ColleagueLevelUp = 31, ColleagueUpgrade = 32,
     ColleagueUpgradePopupOpen = 33, ReceiveQuest = 34, ReceiveDailyQuest = 35,
     ReceiveAllDailyQuest = 36, DungeonSweepPopup = 37, DungeonSweep = 38, DungeonSweepAll = 39,
     DungeonEnter = 40, DungeonGetAdTicket = 41, WorldBossRanking = 42, WorldBossEnter = 43,
     FieldShopItemSelect = 44, FieldShopReset = 45, FieldShopRefreshItemList = 46,
     FieldShopGoMine = 47, InventoryInfo = 48, BuyInAppItem = 49, ConsumableUse = 50,
     ProfileChange = 51, ReceiveMail = 52, ReceiveMailAll = 53, NickNameChange = 54,
     UserIdCopy = 55, SaveData = 56, BGMMute = 57, SFXMute = 58, ShakeCamera = 59, DamageOn = 60,
     SleepMode = 61, DeleteAccount = 62, Terms = 63, HandlingMethod = 64, Gamelounge = 65,
     CustomerService = 66, Coupon = 67, TrainingLevelUp = 68, CurrencyInfoPopup = 69,
     ShortcutMove = 70, MoveShop = 71, RewardGetPlayTimeEvent = 72, FieldTrainningLevelUp = 73,
     GoStage = 74, AutoBattle = 75, BattleNext = 76, Restart = 77, BattleEnd = 78, ChapterPass = 79,
     ChapterPassRewardPopup = 80, ChapterPassBuy = 81, ChapterPassFreeRewardGet = 82,
     ChapterPassPremiumRewardGet = 83, LinkAccount = 84, FirstPurchaseReward = 85, Purchase = 86,
     StageRanking = 87, Screen = 88, FocusSpecialShop = 89, GDPR = 90, End = 91)

// What the event is about. Popups that have more to say derive their own.
struct PopupEventData {
  virtual ~PopupEventData() = default;

  // A count or an index.
  int num = 0;
  // A row or an item.
  std::string identifier;
};

// Often there is none.
using PopupEventDataPtr = std::shared_ptr<PopupEventData>;
using PopupCallback = Callback<void(PopupEventDataPtr, PopupEventType)>;
using PopupStateCallback = Callback<void(PopupStateType)>;
