#pragma once

#include <memory>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

class Box;
struct TownStorageInventoryItem;

// What the panels around the field tell the HUD. A new one may also be an OwnKind (Answers.h), beside
// the screen that it opens.
ENUM(NavigationEventType, None = -1, MenuOpen = 0, DailyPopupOpen = 1, BuffADPopupOpen = 2,
     ProfilePopupOpen = 3, AfkRewardPopupOpen = 4, TrainingPopupOpen = 5, CurrencyInfoPopupOpen = 6,
     MailBoxPopupOpen = 7, OptionPopupOpen = 8, OfflinePopupOpen = 9, AttendancePopupOpen = 10,
     SurprisePackagePopupOpen = 11, MainQuestSelect = 12, GoDungeon = 13, SellProduct = 14,
     BuildingLevelUp = 15, EventPopup = 16, GoStore = 17, FirstPurchase = 18, FocusSpecialShop = 19,
     BattleMenu = 20, AttributeInfo = 21, TownManage = 22, IAPPoup = 23, End = 24)

struct NavigationEventData {
  virtual ~NavigationEventData() = default;

  // A kind of event, a currency or a building, as text.
  std::string value;
};

struct ProductSellEventData : NavigationEventData {
  // What is to be sold.
  std::shared_ptr<TownStorageInventoryItem> data;
};

struct MainQuestSelectData : NavigationEventData {
  // Where the rewards fly from.
  Ref<Box> position;
};

using NavigationEventDataPtr = std::shared_ptr<NavigationEventData>;
using NavigationCallback = Callback<void(NavigationEventDataPtr, NavigationEventType)>;
