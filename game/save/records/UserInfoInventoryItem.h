#pragma once

#include <vector>

#include "framework/saved/UserInfoWithLongValue.h"
#include "game/save/records/StampBoxInfo.h"

// An item of which the player gathers copies and raises the level: equipment, skills, spirit
// stones. Its level is 0 until the first copy.
class UserInfoInventoryItem : public UserInfoWithLongValue {
 public:
  // The new level, how much was added (0 when it was set), and the reason.
  using LevelChanged = Event<int, int, std::string_view>;

  explicit UserInfoInventoryItem(std::string identifier = {}) : identifier(std::move(identifier)) {}

  const std::string& Identifier() const override { return identifier; }
  int64_t Value() const override { return value; }
  bool IsExist(int64_t count) const override { return value >= count; }

  void Add(int64_t amount, std::string_view eventName) override;
  void AddLevel(int amount, std::string_view eventName);
  // A negative count or level leaves that one as it is.
  void Set(std::string_view eventName, int64_t count, int newLevel);

  // The first time the player gets the item: level 1 and both "new" marks.
  UserInfoInventoryItem& SetNew();
  void SetNewItem(bool isNew) { isNewItem = isNew; }
  void SetNewItemReal(bool isNew);

  // Null for a slot that was never rolled.
  StampBoxInfo* FindStamp(int order);
  // Takes the place of what the slot held.
  void SetStamp(int order, StampBoxInfo stamp, std::string_view eventName);

  // Each calls the new listener at once.
  void SubscribeChangeAction(const LongChanged::Listener& listener);
  void SubEnforcementChangeAction(const LongChanged::Listener& listener) {
    SubscribeChangeAction(listener);
  }
  void SubLevelChangeAction(const LevelChanged::Listener& listener);
  void UnsubscribeChangeAction(const LongChanged::Listener& listener) {
    onValueChanged -= listener;
  }
  void UnsubChangeAction(const LevelChanged::Listener& listener) { onLevelChanged -= listener; }

  // An empty text empties the record.
  void SetByJson(std::string_view json);
  std::string ToJson() const;

  std::string identifier;
  int64_t value = 0;  // copies held
  int level = 0;
  // The "new" marks on screens. The save keeps a list of new items of its own.
  bool isNewItemReal = false;
  bool isNewItem = false;
  std::vector<StampBoxInfo> stampList;
  LongChanged onValueChanged;
  LevelChanged onLevelChanged;
  Event<int, std::string_view> onStampChanged;  // the slot and the reason
  Event<> onChecked;                            // the player has seen the new item
  SAVED(value, level, stampList, identifier)
};
