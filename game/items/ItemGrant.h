#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

#include "engine/system/BigInteger.h"
#include "framework/saved/RecordPtr.h"
#include "tables/layer/RowPtr.h"

class DB_FieldWorldTree;
class UserInfoInventoryItem;

// Gives items to the player, each as its kind wants it; a negative amount is taken away. For
// everybody but the kinds there is InventoryModel::AddInventoryItem.
class ItemGrant {
 public:
  static void Give(std::string_view identifier, int64_t amount, std::string_view eventName);

  // How kinds of items are kept: as a currency, as copies with a level, as a plain count. Copies
  // return the item when these make it the player's, at level 1.
  static void GiveCurrency(std::string_view identifier, int64_t amount, std::string_view eventName);
  static RecordPtr<UserInfoInventoryItem> GiveCopies(std::string_view identifier, int64_t amount,
                                                     std::string_view eventName);
  static void GiveCount(std::string_view identifier, int64_t amount, std::string_view eventName);

  // What the player gets for a package. Every other item is what it is.
  static std::pair<std::string, BigInteger> Unpack(std::string_view identifier,
                                                   const BigInteger& amount);
  // The player's world tree at its level.
  static RowPtr<DB_FieldWorldTree> WorldTree();
};
