/*
 * Checks the storage's levels: their numbered names, starting from the first, room for at least
 * one item, and the two currencies.
 */
#include "tables/town/DB_FieldStorageLevel.h"

#include "tables/layer/Tables.h"

void DB_FieldStorageLevel::CheckRows(TableCheck& check) {
  check.Needs({"StorageMaxLevel1"});
  check.Numbered("StorageMaxLevel");
  ForEachEntity([&](const DB_FieldStorageLevel& row) {
    if (row.storageMax() < 1) check.Fault(row, "storageMax", "it would hold nothing");
    // The currencies are fixed by place: Gold is the first and Seed the second, and swapping them
    // is a fault.
    if (row.levelupCurrency1() != "Gold") check.Fault(row, "levelupCurrency1", "is Gold");
    if (row.levelupCurrency2() != "Seed") check.Fault(row, "levelupCurrency2", "is Seed");
  });
}
