#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>

#include "engine/system/BigInteger.h"

// An item that turns into money when the player gets it, as much as it is worth to him then.
struct ItemPackage {
  std::string_view item;
  // Of so many of them: the currency and its amount.
  std::pair<std::string, BigInteger> (*open)(const BigInteger& amount);

  // They stand in startup/ItemKinds.cpp.
  static const std::span<const ItemPackage> all;
};
