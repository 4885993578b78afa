#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/Event.h"
#include "engine/system/OpenRecord.h"
#include "framework/saved/Saved.h"

// One record of the player's state. What is saved of it stands in its SAVED list.
class IUserInfoData : public OpenRecord {
 public:
  virtual ~IUserInfoData() = default;
  virtual const std::string& Identifier() const = 0;

 protected:
  IUserInfoData() = default;
  IUserInfoData(const IUserInfoData&) = default;
  IUserInfoData& operator=(const IUserInfoData&) = default;
};

// A record of how many of something the player holds. Every change takes the reason for it, which
// listeners and the back end's logs get to see.
class IUserInfoInventory : public IUserInfoData {
 public:
  // The new value, how much was added (0 when it was set), and the reason.
  using LongChanged = Event<int64_t, int64_t, std::string_view>;

  virtual void Add(int64_t count, std::string_view eventName) = 0;
  // Whether the player holds at least so many.
  virtual bool IsExist(int64_t count) const = 0;
};
