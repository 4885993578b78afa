/*
 * Keeps one number to a row, told apart by the row's name.
 */
#pragma once

#include "tables/layer/Table.h"

// The town's numbers.
class DB_FieldCommon : public Row<DB_FieldCommon> {
  TABLE(FieldCommon)
  FIELD(float, value)

  static void CheckRows(TableCheck& check);
};
