#pragma once

#include <initializer_list>

#include "tables/common/InventoryType.h"

class TableCheck;

// What the checks of the tables of items have in common.

// Each is of one of these kinds, and has a name, a grade and a picture.
void CheckItems(TableCheck& check, std::initializer_list<InventoryType> kinds);
// Each has levels, and each level costs something.
void CheckLevels(TableCheck& check);
// The owned, the worn and the bonus stat are three, and options can be drawn.
void CheckWorn(TableCheck& check);
