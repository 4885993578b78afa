#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"

enum class CurrencyType : int;

// What something costs: items and their amounts, as a table's price column has them, and gold of
// any size.
//
//   if (!InventoryModel::PayCosts(row->cost(), "Market_Buy", true)) return false;
class Price : public OrderedMap<BigInteger> {
 public:
  using OrderedMap::OrderedMap;
  Price(const OrderedMap<int64_t>& column) {
    for (const auto& [item, amount] : column) (*this)[item] = amount;
  }
  Price(CurrencyType type, const BigInteger& amount);

  // How much of that item; 0 when it is no part of the price.
  BigInteger Of(std::string_view item) const {
    const BigInteger* amount = Find(item);
    return amount ? *amount : 0;
  }
};
