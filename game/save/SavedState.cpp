/*
 * Turns the player's state into the JSON of a save and back, with one description for both
 * directions. VisitParts names the parts in the order of the document, and each part's VisitSaved
 * pairs keys with places in the state. Where writing and reading differ, GoldText and Told carry
 * the difference. The constructors make the state of a new player, which also stands in for what a
 * save lacks. After Read comes Complete, which replaces missing buildings and sets apart the items
 * this version does not know.
 */
#include "game/save/SavedState.h"

#include <algorithm>
#include <unordered_set>

#include "engine/core/Log.h"
#include "engine/system/Device.h"
#include "framework/saved/RecordJson.h"
#include "framework/saved/UserInfoDateTimeOffset.h"
#include "framework/saved/UserInfoInt.h"
#include "framework/saved/UserInfoString.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoAfk.h"
#include "game/save/records/UserInfoBuildingFarm.h"
#include "game/save/records/UserInfoBuildingMarket.h"
#include "game/save/records/UserInfoBuildingStorage.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/save/records/UserInfoDailyQuest.h"
#include "game/save/records/UserInfoGacha.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/save/records/UserInfoPass.h"
#include "game/save/records/UserInfoResearch.h"
#include "game/save/records/UserInfoStage.h"
#include "game/save/records/WorldBossInfo.h"
#include "game/server/CdnSystem.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SystemManager.h"

namespace {

// An amount that stands in the save as "Gold12345". Nothing written is no gold; what cannot be read
// makes the save unreadable, for a rich player must not come back with nothing.
struct GoldText {
  BigInteger& amount;
};
constexpr std::string_view goldWord = "Gold";

void ToJson(JsonWriter& json, const GoldText& gold) {
  json.Text(std::string(goldWord) + gold.amount.ToString());
}
void FromJson(const JsonSource& json, GoldText& gold) {
  gold.amount = 0;
  std::string text;
  ::FromJson(json, text);
  if (text.empty()) return;
  bool isNamed = false;
  // Takes out the word wherever it stands and as often as it occurs, searching from the start each
  // time: "Gold12345" leaves "12345", and so does "12345Gold".
  for (size_t place; (place = text.find(goldWord)) != text.npos; isNamed = true)
    text.erase(place, goldWord.size());
  const auto amount = BigInteger::Parse(text);
  // A bare "12345" is refused for want of the word. Fail must not return, since the next line
  // takes the amount without asking whether there is one.
  if (!isNamed || !amount) json.Fail("an amount of gold");
  gold.amount = *amount;
}

// What a save tells of the game that writes it, and where that stands once it is read.
template <class T>
struct Told {
  // Worked out on reading too, where it goes unused; only `read` refers into the state.
  T now;
  T& read;
};
template <class T>
void ToJson(JsonWriter& json, const Told<T>& told) {
  ::ToJson(json, told.now);
}
template <class T>
void FromJson(const JsonSource& json, Told<T>& told) {
  ::FromJson(json, told.read);
}

template <class T>
RecordList<T> Join(RecordList<T> list, const RecordList<T>& others) {
  // The list came by value, so the others are added to a copy and the state's own list keeps its
  // length.
  list.insert(list.end(), others.begin(), others.end());
  return list;
}

// While there is no patch system to ask, the version last read is handed back, so an early save
// does not wipe it from the document.
std::optional<std::string> PatchVersion(const std::optional<std::string>& before) {
  if (SystemManager::Exists())
    if (const auto& patches = SystemManager::Instance().cdnSystem) return patches->nowCdnVersion;
  return before;
}

// Buildings of versions that did not keep these dates start now.
void FillDates(std::initializer_list<int64_t*> dates) {
  // 0 means never; a date that is set stays as it is, so a second call changes nothing.
  for (int64_t* date : dates)
    if (*date == 0) *date = DateTimeUtil::NowTicks();
}

template <class Building>
RecordPtr<Building> MakeBuilding(const char* identifier, int position) {
  auto building = MakeRecord<Building>(identifier, 1);
  building->createDate = building->updateDate = DateTimeUtil::NowTicks();
  building->position = position;
  return building;
}
auto MakeStorage() { return MakeBuilding<UserInfoBuildingStorage>("Storage", 3); }
auto MakeWorldTree() { return MakeBuilding<UserInfoBuildingWorldTree>("WorldTree", 1); }

RecordPtr<UserInfoString> MakeText(std::string identifier) {
  // An argument here would become the value, not the identifier, which is therefore set
  // afterwards.
  auto record = MakeRecord<UserInfoString>();
  record->identifier = std::move(identifier);
  return record;
}

}  // namespace

// What stands in the save, part by part and in its order: under which key, and where in the state.

template <class Visitor>
void SavedMain::VisitSaved(Visitor&& visit) {
  // Only the bare values stand in the save. The records around them, identifiers included, are
  // those the constructor made, so they must exist before reading.
  visit("userId", userId->value);
  visit("userName", userName->value);
  visit("userNameChangeCount", userNameChangeCount->value);
  visit("regDate", regDate->dateTicks);
}

template <class Visitor>
void SavedInventory::VisitSaved(Visitor&& visit) {
  visit("afk", afk);
  visit("afkBonus", afkBonus);
  // Unknown items are written behind the known ones, and all come back into inventoryItems, where
  // Complete parts them again: 5 known and 2 unknown are saved and read as 7.
  visit("inventoryItems", Told{Join(inventoryItems, unknownItems), inventoryItems});
  visit("inventoryEtc", inventoryEtc);
  visit("equippedItems", equippedItems);
  visit("colleagues", colleagues);
  visit("newItemList", newItemList);
}

template <class Visitor>
void SavedCurrency::VisitSaved(Visitor&& visit) {
  visit("gold", GoldText{gold->value});
  visit("currencies", currencies);
}

template <class Visitor>
void SavedStage::VisitSaved(Visitor&& visit) {
  visit("stages", stages);
  visit("worldBoss", worldBoss);
}

template <class Visitor>
void SavedBuilding::VisitSaved(Visitor&& visit) {
  visit("farms", farms);
  visit("storage", storage);
  visit("worldTree", worldTree);
  visit("market", market);
  visit("factories", factories);
}

template <class Visitor>
void SavedGrowth::VisitSaved(Visitor&& visit) {
  visit("userTier", characterTier->value);
  visit("growthTIer", characterGrowthTier->value);
  visit("gachaLevels", gachaLevels);
  visit("characterTrainings", trainings);
  visit("researches", researches);
}

template <class Visitor>
void SavedPurchase::VisitSaved(Visitor&& visit) {
  visit("purchaseInfos", purchaseInfos);
  visit("advertisementInfos", advertisementInfos);
  visit("surpriseInfos", surpriseInfos);
  visit("firstPurchaseInfos", firstPurchaseInfos);
  visit("subscriptionInfos", subscriptionInfos);
  visit("passInfos", passInfos);
  visit("receivedOrders", receivedOrders);
  visit("receivedMails", receivedMails);
}

template <class Visitor>
void SavedQuest::VisitSaved(Visitor&& visit) {
  visit("mainQuest", mainQuest);
  visit("requirements", requirements);
  visit("dailyQuests", dailyQuests);
  visit("contentOpens", contentOpens);
  visit("lastDailyQuestDate", lastDailyQuestDate->dateTicks);
}

template <class Visitor>
void SavedCore::VisitSaved(Visitor&& visit) {
  // The game itself does not need to know most of it again.
  visit("lastSaveDate", DateTimeUtil::NowTicks());
  visit("dailyRefreshDate", dailyRefreshDate->dateTicks);
  visit("dbVersion", Told{PatchVersion(dbVersion), dbVersion});
  // Writes the version of the running app but reads into originalDataVersion: a save from version
  // A opened in B leaves A there, and the next save says B.
  visit("appVersion", Told{Device::AppVersion(), originalDataVersion});
  visit("platform", std::string("a"));
  visit("language", EnumName(Device::Language()));
  // Exists comes first, so a save can be written without a FirebaseManager; it then says false.
  visit("isGuest", FirebaseManager::Exists() && FirebaseManager::Instance().isGuest);
}

template <class Visitor>
void SavedGameEvent::VisitSaved(Visitor&& visit) {
  visit("gameEvent", gameEventInfos);
  visit("missionShopMission", eventQuestInfos);
  visit("missionShopShop", eventPurchaseInfos);
}

// What a new player has, and whoever's save lacks it.

SavedMain::SavedMain()
    : userId(MakeText("UserId")),
      userName(MakeText("UserName")),
      userNameChangeCount(MakeRecord<UserInfoInt>("userNameChangeCount")),
      regDate(MakeRecord<UserInfoDateTimeOffset>("RegDate")) {}

// From "never" on, what has gathered would be a fortune: it begins now.
SavedInventory::SavedInventory()
    : afk(MakeRecord<UserInfoAfk>("Afk")), afkBonus(MakeRecord<UserInfoAfk>("AfkBonus")) {}

SavedCurrency::SavedCurrency() : gold(MakeRecord<UserInfoBigInteger>("Gold", 0)) {}

SavedStage::SavedStage()
    : stages{MakeRecord<UserInfoStage>(mainStages)}, worldBoss(MakeRecord<WorldBossInfo>()) {}

// Read empties storage and worldTree again but leaves the market, so a save without one keeps the
// market made here.
SavedBuilding::SavedBuilding()
    : storage(MakeStorage()),
      worldTree(MakeWorldTree()),
      market(MakeRecord<UserInfoBuildingMarket>()) {}

SavedGrowth::SavedGrowth()
    : characterTier(MakeRecord<UserInfoLong>("Tier", 0)),
      characterGrowthTier(MakeRecord<UserInfoLong>("GrowthTier", 1)) {}

SavedQuest::SavedQuest()
    : mainQuest(MakeRecord<UserInfoLong>(firstQuest)),
      lastDailyQuestDate(MakeRecord<UserInfoDateTimeOffset>("lastDailyQuestDate")) {}

SavedCore::SavedCore() : dailyRefreshDate(MakeRecord<UserInfoDateTimeOffset>("dailyRefreshDate")) {}

template <class Visitor>
void SavedState::VisitParts(Visitor&& visit) const {
  // The cast lets one list serve both directions. Parts and Write take each part as const, and
  // only Read, itself not const, receives it to change; a new visitor in a const method must keep
  // to that.
  auto& state = const_cast<SavedState&>(*this);
  visit("main", static_cast<SavedMain&>(state));
  visit("inventory", static_cast<SavedInventory&>(state));
  visit("currency", static_cast<SavedCurrency&>(state));
  visit("stage", static_cast<SavedStage&>(state));
  visit("building", static_cast<SavedBuilding&>(state));
  visit("growth", static_cast<SavedGrowth&>(state));
  visit("purchase", static_cast<SavedPurchase&>(state));
  visit("quest", static_cast<SavedQuest&>(state));
  visit("core", static_cast<SavedCore&>(state));
  visit("gameEvent", static_cast<SavedGameEvent&>(state));
}

std::vector<SaveType> SavedState::Parts() const {
  std::vector<SaveType> parts;
  VisitParts([&](const char*, const auto& part) { parts.push_back(part.saveType); });
  return parts;
}

// The parts are of different types and cannot be picked by index, so all are visited and the one
// whose saveType matches is written. A type that no part has gives an empty text.
std::string SavedState::Write(SaveType type) const {
  std::string text;
  VisitParts([&](const char*, const auto& part) {
    if (part.saveType == type) text = WriteJson(part);
  });
  return text;
}

// Fills the state in place through VisitParts. Until Complete has run, storage and worldTree may
// be null, and inventoryItems may hold items without a model.
void SavedState::Read(const JsonValue& document) {
  // Each save has both; Complete tells when one does not.
  storage = nullptr;
  worldTree = nullptr;
  ReadFields(JsonSource(document), [&](auto&& visit) { VisitParts(visit); });
}

void SavedState::Complete() {
  // Who never signed in has none, and that is no fault.
  const std::string signedIn = FirebaseManager::Instance().GetUserId();
  if (userId->value.empty() && !signedIn.empty()) {
    Log::Error("the save of " + signedIn + " holds no user id");
    userId->value = signedIn;
  }

  std::unordered_set<std::string> newItems;
  // insert reports false for a name met before, so the first one stays: a, b, a becomes a, b. The
  // set then serves the marking below.
  std::erase_if(newItemList,
                [&](const std::string& item) { return !newItems.insert(item).second; });
  const auto mark = [&](auto& list) {
    for (const auto& record : list)
      record->isNewItem = record->isNewItemReal = newItems.contains(record->identifier);
  };
  // Marked before the partition, while the unknown items still stand in this list and get their
  // flags too.
  mark(inventoryItems);
  mark(inventoryEtc);
  mark(colleagues);
  // Known items move to the front, both groups keep their order, and the range returned is the
  // unknown tail: with x and y unknown, a, x, b, y becomes a, b and x, y.
  const auto unknown = std::ranges::stable_partition(
      inventoryItems, [](const auto& item) { return bool(InventoryModel::Get(item->identifier)); });
  // Copied before the erase, which invalidates the range. assign also replaces what an earlier
  // save left in unknownItems.
  unknownItems.assign(unknown.begin(), unknown.end());
  inventoryItems.erase(unknown.begin(), unknown.end());

  for (const auto& farm : farms)
    FillDates({&farm->createDate, &farm->updateDate, &farm->lastSaveDate});
  const auto complete = [](auto& building, const auto& make, const char* complaint) {
    // A building that was read only gets its missing dates; one that was not is reported and made
    // anew.
    if (building)
      return FillDates({&building->createDate, &building->updateDate, &building->lastAdDate});
    Log::Error(complaint);
    building = make();
  };
  complete(storage, MakeStorage, "the save holds no town store");
  complete(worldTree, MakeWorldTree, "the save holds no world tree");

  // Of two with the same name the first counts.
  std::unordered_set<std::string> known;
  std::erase_if(researches,
                [&](const auto& research) { return !known.insert(research->identifier).second; });
}
