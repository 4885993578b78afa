#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

#include "engine/system/BigInteger.h"
#include "tables/layer/RowPtr.h"

class DB_FieldWorldTree;

// How each kind of item gets to the player; a negative amount is taken away. For everybody else
// there is InventoryModel::AddInventoryItem.
class ItemGrant {
 public:
  static void Give(std::string_view identifier, int64_t amount, std::string_view eventName);

  // What the player gets for packages of gold and seeds: the higher the world tree, the more.
  // Every other item is what it is.
  static std::pair<std::string, BigInteger> Unpack(std::string_view identifier,
                                                   const BigInteger& amount);
  // The player's world tree at its level.
  static RowPtr<DB_FieldWorldTree> WorldTree();
};
