#pragma once

#include "tables/layer/DB_RandomView.h"

// How likely each grade of an option is; resultKey is the grade.
class DB_OptionRate : public Row<DB_OptionRate>, public DB_RandomView {
  TABLE(OptionRate, 0x4b7fc7fcbe0238ea, 0x4dfe70b00ac9848f)
  FIELD(std::string, randomGroup)
  FIELD(std::string, resultKey)
  FIELD(int64_t, weight)

  static void CheckRows(TableCheck& check);
};
