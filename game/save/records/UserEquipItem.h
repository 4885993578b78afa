#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"

// One equipment slot and the item in it; its identifier is the item's, empty for an empty slot.
class UserEquipItem : public IUserInfoData {
 public:
  // The slot's type, the item in it now, the one before, and "Change" or "Remove".
  using Changed =
      Event<const std::string&, const std::string&, const std::string&, std::string_view>;

  UserEquipItem() = default;
  UserEquipItem(std::string type, std::string identifier)
      : type(std::move(type)), identifier(std::move(identifier)) {}

  const std::string& Identifier() const override { return identifier; }

  void Change(std::string newIdentifier) { Put(std::move(newIdentifier), "Change"); }
  void Remove() { Put({}, "Remove"); }

  // Does not call the listener yet.
  void AddListener(const Changed::Listener& listener) { onChange += listener; }
  void RemoveListener(const Changed::Listener& listener) { onChange -= listener; }

  std::string type;
  std::string identifier;
  Changed onChange;
  SAVED((type, "value"), identifier)

 private:
  void Put(std::string item, std::string_view action) {
    const std::string before = std::exchange(identifier, item);
    onChange(type, item, before, action);
  }
};
