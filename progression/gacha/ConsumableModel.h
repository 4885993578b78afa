#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"
#include "tables/layer/RowPtr.h"

class DB_InventoryConsumable;

// Boxes and tickets that turn into something else when the player uses them.
class ConsumableModel {
 public:
  struct Result {
    OrderedMap<int64_t> rewards;
    BigInteger gold;
    // What the player did not have before.
    std::vector<std::string> newItems;
  };

  static RowPtr<DB_InventoryConsumable> Get(std::string_view identifier);
  static RowPtr<DB_InventoryConsumable> Get(int num);
  // As screens list them.
  static std::vector<RowPtr<DB_InventoryConsumable>> GetList();

  // Uses up so many and gives what was in them. Those that are paid for otherwise are not taken
  // from the player. When something is wrong nothing is spent, and the result is empty.
  static Result GetConsumableResult(std::string_view consumableIdentifier, int64_t count,
                                    bool isPaid);

  // The "new" marks: of this run, and the lasting one, which is saved.
  static bool GetNew(std::string_view identifier);
  static bool CheckNew();
  static void SetNew(std::string_view identifier, bool isNew);
  static void SetNewReal(std::string_view identifier, bool isNew);
  static void TurnOffNew();
};
