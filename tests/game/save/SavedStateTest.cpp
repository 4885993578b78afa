#include <gtest/gtest.h>

#include <map>
#include <set>

#include "engine/core/Log.h"
#include "engine/driver/Driver.h"
#include "engine/system/JsonValue.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/saved/UserInfoDateTimeOffset.h"
#include "framework/saved/UserInfoInt.h"
#include "framework/saved/UserInfoString.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/save/SavedState.h"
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

namespace {

// One of each record. The core part tells when and by whom it was written.
constexpr std::pair<SaveType, const char*> letters[] = {
    {SaveType::Main, R"({"userId":"me","userName":"Pip","userNameChangeCount":5,"regDate":6})"},
    {SaveType::Inventory,
     R"({"afk":{"gold":"90000000000000000000","rewards":[{"value":12,"identifier":"Seed"}],"lastSaveDate":13,"lastRewardedDate":14,"identifier":"Afk"},)"
     R"("afkBonus":{"gold":"0","rewards":[],"lastSaveDate":15,"lastRewardedDate":16,"identifier":"AfkBonus"},)"
     R"("inventoryItems":[{"value":28,"level":29,"stampList":[{"grade":3,"order":1,"status":"Defence","isLocked":true}],"identifier":"Weapon3"}],)"
     R"("inventoryEtc":[{"value":49,"identifier":"Box"}],"equippedItems":[{"value":"Weapon","identifier":"Weapon3"}],)"
     R"("colleagues":[{"level":57,"treePoint":58,"tier":59,"trees":[{"value":62,"identifier":"Root"}],"identifier":"Colleague1"}],"newItemList":["Box"]})"},
    {SaveType::Currency,
     R"({"gold":"Gold123456789012345678901234567890","currencies":[{"value":71,"identifier":"Ruby"}]})"},
    {SaveType::Stage,
     R"({"stages":[{"highestStage":76,"lastRewardedStage":77,"lastPlayStage":78,"lastPlayDate":79,"todayAdCount":80,"lastAdDate":81,"todayPlayCount":0,"identifier":"Normal"}],)"
     R"("worldBoss":{"week":82,"ranking":83,"damageScore":1e+40,"lastPlayDate":84}})"},
    {SaveType::Building,
     R"({"farms":[{"value":87,"createDate":88,"updateDate":89,"position":90,"lastSaveDate":91,"identifier":"Farm1"}],)"
     R"("storage":{"value":95,"createDate":96,"updateDate":97,"position":3,"productions":[],"adCount":104,"lastAdDate":105,"identifier":"Storage"},)"
     R"("worldTree":{"value":109,"targetLevel":110,"createDate":111,"updateDate":112,"lastRewardedLevel":0,"position":1,"productions":[{"produceType":"Seed","value":117,"isLocked":true,"identifier":null}],"lastSaveDate":120,"adCount":121,"lastAdDate":122,"identifier":"WorldTree"},)"
     R"("market":{"value":125,"targetLevel":0,"createDate":127,"updateDate":128,"position":129,"refreshDate":130,"refreshTodayCount":131,"itemList":["Seed"],"purchasedItemList":["Ruby"],"identifier":"Market"},)"
     R"("factories":[{"value":139,"createDate":140,"updateDate":141,"position":142,"identifier":"Mine"}]})"},
    {SaveType::Growth,
     R"({"userTier":3,"growthTIer":2,"gachaLevels":[{"level":149,"exp":150,"adCount":151,"lastAdDateTicks":152,"todayAdCount":153,"identifier":"Weapon"}],)"
     R"("characterTrainings":[{"value":157,"identifier":"Attack"}],"researches":[{"value":161,"targetValue":162,"createDate":163,"updateDate":164,"identifier":"Road"}]})"},
    {SaveType::Purchase,
     R"({"purchaseInfos":[{"value":169,"date":170,"identifier":"Pack"}],"advertisementInfos":[{"value":174,"date":175,"identifier":"Ad"}],)"
     R"("surpriseInfos":[{"value":179,"date":180,"identifier":"Offer"}],"firstPurchaseInfos":[{"value":184,"date":185,"identifier":"Day1"}],)"
     R"("subscriptionInfos":[{"value":189,"identifier":"Month"}],"passInfos":[{"isFreeReceived":true,"isPassReceived":false,"identifier":"Step1"}],"receivedOrders":["o1"],"receivedMails":["m1"]})"},
    {SaveType::Quest,
     R"({"mainQuest":{"value":202,"identifier":"MainQuest3"},"requirements":[{"value":206,"identifier":"Kills"}],)"
     R"("dailyQuests":[{"value":210,"state":211,"isViewAd":true,"identifier":"Daily1"}],"contentOpens":["Tier"],"lastDailyQuestDate":216})"},
    {SaveType::GameEvent,
     R"({"gameEvent":[{"value":228,"identifier":"Rush"}],"missionShopMission":[{"value":232,"state":233,"isViewAd":false,"identifier":"M1"}],"missionShopShop":[{"value":238,"date":239,"identifier":"S1"}]})"},
};

// What is written, without the fields that came later: older versions pass over them.
JsonValue AsBefore(const JsonValue& written, const JsonValue& before) {
  if (written.GetKind() != before.GetKind()) return written;
  JsonValue known = written;
  if (written.GetKind() == JsonValue::Kind::Object) {
    known = JsonValue::Object();
    for (const std::string& key : written.Keys())
      if (before.Has(key)) known.Set(key, AsBefore(written[key], before[key]));
  } else if (written.GetKind() == JsonValue::Kind::List) {
    known = JsonValue::List();
    for (size_t i = 0; i < written.size(); ++i)
      known.Add(i < before.size() ? AsBefore(written[i], before[i]) : written[i]);
  }
  return known;
}

TEST(SavedState, IsWrittenLetterByLetterAsEveryVersionReadsIt) {
  const Driver game;
  JsonValue document;
  for (const auto& [part, text] : letters) document.Set(EnumName(part), JsonValue::Parse(text));
  SavedState state;
  state.Read(document);
  for (const auto& [part, text] : letters)
    EXPECT_EQ(AsBefore(JsonValue::Parse(state.Write(part)), JsonValue::Parse(text)).ToText(), text);
}

#if __has_builtin(__builtin_dump_struct)

JsonValue Document(const SavedState& state) {
  JsonValue document;
  for (const SaveType part : state.Parts())
    document.Set(EnumName(part), JsonValue::Parse(state.Write(part)));
  return document;
}

// The same document with another value in each place that has one.
JsonValue Changed(const JsonValue& value, int& count) {
  ++count;
  switch (value.GetKind()) {
    case JsonValue::Kind::Bool:
      return !value.ToBool();
    case JsonValue::Kind::Number:
      return value.ToInt64() + count;
    case JsonValue::Kind::Text:
      // Amounts of gold stay such.
      return value.ToString() + std::to_string(count);
    case JsonValue::Kind::List: {
      JsonValue list = JsonValue::List();
      for (const JsonValue& item : value) list.Add(Changed(item, count));
      return list;
    }
    case JsonValue::Kind::Object: {
      JsonValue object = JsonValue::Object();
      for (size_t i = 0; i < value.size(); ++i)
        object.Set(value.Keys()[i], Changed(value[i], count));
      return object;
    }
    default:
      return value;
  }
}

// What a list holds.
constexpr const char* nothing = "nothing";
constexpr const char* something = "something";

// All members of an object, those of its bases and of the records in it too, found by the compiler.
class Members {
 public:
  // Puts one into each list.
  static void Fill(SavedState& state) { Members(true).AddParts(state); }
  // Each by its class and name, and what it holds.
  static std::map<std::string, std::string> Of(SavedState& state) {
    Members members(false);
    members.AddParts(state);
    return members.found;
  }

  // Called with the format of a line and what it shows.
  void operator()(const char*, const char*, const char*) {}
  void operator()(const char*, const char*) {}
  void operator()(const char*) {}
  template <class T>
  void operator()(const char*, const char*, const char*, const char* name, T value) {
    Add(path + "." + name, value);
  }

 private:
  explicit Members(bool isFilling) : isFilling(isFilling) {}

  void AddParts(SavedState& state) {
    AddObject("SavedMain", static_cast<SavedMain&>(state));
    AddObject("SavedStage", static_cast<SavedStage&>(state));
    AddObject("SavedCurrency", static_cast<SavedCurrency&>(state));
    AddObject("SavedBuilding", static_cast<SavedBuilding&>(state));
    AddObject("SavedInventory", static_cast<SavedInventory&>(state));
    AddObject("SavedGrowth", static_cast<SavedGrowth&>(state));
    AddObject("SavedPurchase", static_cast<SavedPurchase&>(state));
    AddObject("SavedQuest", static_cast<SavedQuest&>(state));
    AddObject("SavedCore", static_cast<SavedCore&>(state));
    AddObject("SavedGameEvent", static_cast<SavedGameEvent&>(state));
  }

  template <class T>
  void AddObject(const std::string& name, T& object) {
    const std::string outer = std::exchange(path, name);
    __builtin_dump_struct(&object, *this);
    path = outer;
  }

  template <class T>
  requires std::is_arithmetic_v<T>
  void Add(const std::string& name, T value) { found[name] = std::to_string(value); }
  void Add(const std::string& name, std::string* text) { found[name] = *text; }
  void Add(const std::string& name, std::optional<std::string>* text) {
    if (isFilling) text->emplace();
    found[name] = text->value_or("");
  }
  void Add(const std::string& name, BigInteger* number) { found[name] = number->ToString(); }
  template <class... Args>
  void Add(const std::string&, Event<Args...>*) {}
  void Add(const std::string&, std::vector<JsonValue::Member>*) {}
  template <class T>
  void Add(const std::string& name, RecordPtr<T>* record) {
    AddObject(name, **record);
  }
  template <class T>
  void Add(const std::string& name, std::vector<T>* list) {
    if (isFilling) {
      list->resize(1);
      MakeNew(list->front());
    }
    found[name] = list->empty() ? nothing : something;
    if (!list->empty()) Add(name + "[]", &list->front());
  }
  template <class T>
  requires std::is_class_v<T>
  void Add(const std::string& name, T* object) { AddObject(name, *object); }

  template <class T>
  static void MakeNew(RecordPtr<T>& record) {
    record = MakeRecord<T>();
  }
  static void MakeNew(auto&) {}

  const bool isFilling;
  std::string path;
  std::map<std::string, std::string> found;
};

// Those that begin anew whenever the game starts, or are worked out from others.
bool IsKeptOut(const std::string& name) {
  static const std::set<std::string> members{
      "checkLastSaveDate",    "datas",          "isNewItem",
      "isNewItemReal",        "todayPlayCount", "unknownItems",
      "upgradeEstimatedDate", "updateStartDate"};
  const std::string member = name.substr(name.rfind('.') + 1);
  // Of a record that stands alone, mostly its value is all there is to save.
  return members.contains(member) || (member == "identifier" && !name.ends_with("[].identifier"));
}

// Whoever is named here is missing in a SAVED list, or in the lists of SavedState.cpp.
TEST(SavedState, BringsBackEachMemberOfEachRecord) {
  const Driver game;
  SavedState state;
  Members::Fill(state);
  const auto before = Members::Of(state);
  int count = 0;
  SavedState loaded;
  loaded.Read(Changed(Document(state), count));
  const auto after = Members::Of(loaded);
  EXPECT_GT(after.size(), 150u);
  for (const auto& [name, value] : after)
    if (value == nothing || (value != something && value == before.at(name)))
      EXPECT_TRUE(IsKeptOut(name)) << name << " is not read";

  SavedState again;
  again.Read(Document(loaded));
  auto written = Members::Of(again);
  written["SavedCore.originalDataVersion"] = after.at("SavedCore.originalDataVersion");
  for (const auto& [name, value] : after)
    EXPECT_EQ(written[name], value) << name << " is not written";
}

#endif

}  // namespace
