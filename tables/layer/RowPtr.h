#pragma once

#include "engine/core/LastingPtr.h"

// A row of a table, or of one of its views, or none. Rows stay where they are for the whole run,
// also when their table is loaded anew.
template <class T>
using RowPtr = LastingPtr<T>;
