#pragma once

#include <typeinfo>

#include "framework/saved/IUserInfoData.h"

// What currencies, counters and items have in common, so that a holding can be read and paid from
// without knowing its kind.
class UserInfoWithLongValue : public IUserInfoInventory {
 public:
  virtual int64_t Value() const = 0;
  const std::type_info& UserInfoType() const { return typeid(*this); }
};
