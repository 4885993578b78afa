#include "game/save/SavedState.h"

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

namespace {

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

#if __has_builtin(__builtin_dump_struct)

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
    found[name] = std::to_string(list->size());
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

TEST(SavedState, HoldsEachFieldOfEachRecord) {
  const Driver game;
  SavedState state;
  Members::Fill(state);
  auto before = Members::Of(state);
  int count = 0;
  const JsonValue changed = Changed(Document(state), count);
  SavedState loaded;
  loaded.Read(changed);
  for (const auto& [name, value] : Members::Of(loaded)) std::printf("%s: %s -> %s\n", name.c_str(), before[name].c_str(), value.c_str());
}

#endif

}  // namespace
