#pragma once

#include "tables/items/DB_InventoryView.h"
#include "tables/layer/DB_RandomView.h"

// What a gacha can give: at each of its levels it draws from the group of that number. Each pool
// says which views it is part of.
template <class T, class... Views>
class GachaPool : public Row<T>, public Views... {
  FIELD(std::string, randomGroup)
  FIELD(NameOf<DB_InventoryView>, resultKey)
  FIELD(int64_t, weight)
  // Its place in the list of chances.
  FIELD(int, order)
};

// Every level can give items of each of these kinds, and of no others.
void CheckGachaPool(TableCheck& check, std::initializer_list<InventoryType> kinds);
