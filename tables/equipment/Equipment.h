#pragma once

#include "tables/equipment/WornItem.h"

class TableCheck;
void CheckEquipment(TableCheck& check);

// What weapons, armour, rings and necklaces have in common: a row is named by its kind and its
// rank, and a merge leads to the next one.
template <class T>
class Equipment : public WornItem<T> {
 public:
  static void CheckRows(TableCheck& check) { CheckEquipment(check); }
};
