/*
 * Changes an item's copies, level and option slots, and tells listeners through a separate event
 * for each. The subscribe methods pass the current value with a change of 0, so a new listener
 * starts from the present state.
 */
#include "game/save/records/UserInfoInventoryItem.h"

#include "engine/system/Numbers.h"
#include "framework/saved/RecordJson.h"
#include "framework/saved/Subscribe.h"

void UserInfoInventoryItem::Add(int64_t amount, std::string_view eventName) {
  value = WrapAdd(value, amount);
  onValueChanged(value, amount, eventName);
}

void UserInfoInventoryItem::AddLevel(int amount, std::string_view eventName) {
  level = WrapAdd(level, amount);
  onLevelChanged(level, amount, eventName);
}

// Each part is handled alone: a count of -1 with level 5 keeps the copies, sets the level and
// raises only onLevelChanged.
void UserInfoInventoryItem::Set(std::string_view eventName, int64_t count, int newLevel) {
  if (count >= 0) {
    value = count;
    onValueChanged(value, 0, eventName);
  }
  if (newLevel >= 0) {
    level = newLevel;
    onLevelChanged(level, 0, eventName);
  }
}

UserInfoInventoryItem& UserInfoInventoryItem::SetNew() {
  // An item already at level 1 or more is left alone, so its marks do not come back. The copies
  // are not touched and no event is raised.
  if (level < 1) {
    level = 1;
    isNewItemReal = isNewItem = true;
  }
  return *this;
}

void UserInfoInventoryItem::SetNewItemReal(bool isNew) {
  isNewItemReal = isNew;
  if (!isNew) onChecked();
}

StampBoxInfo* UserInfoInventoryItem::FindStamp(int order) {
  const auto found = std::find_if(stampList.begin(), stampList.end(),
                                  [&](const StampBoxInfo& stamp) { return stamp.order == order; });
  // Points into stampList, so it must not be kept across a SetStamp, which moves or removes
  // entries.
  return found == stampList.end() ? nullptr : &*found;
}

void UserInfoInventoryItem::SetStamp(int order, StampBoxInfo stamp, std::string_view eventName) {
  // Clears the slot by the order argument, while FindStamp looks at the stamp's own order, so the
  // caller must pass the same number in both.
  std::erase_if(stampList, [&](const StampBoxInfo& old) { return old.order == order; });
  stampList.push_back(std::move(stamp));
  onStampChanged(order, eventName);
}

void UserInfoInventoryItem::SubscribeChangeAction(const LongChanged::Listener& listener) {
  Subscribe(onValueChanged, listener, value, 0, "");
}

void UserInfoInventoryItem::SubLevelChangeAction(const LevelChanged::Listener& listener) {
  Subscribe(onLevelChanged, listener, level, 0, "");
}

void UserInfoInventoryItem::SetByJson(std::string_view json) {
  // The option slots stay as they are.
  if (json.empty())
    value = level = 0;
  else
    ReadRecord(json, *this);
}

std::string UserInfoInventoryItem::ToJson() const { return WriteRecord(*this); }
