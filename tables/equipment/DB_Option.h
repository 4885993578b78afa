#pragma once

#include "tables/layer/DB_RandomView.h"

// The stats among which an option is drawn. A row is named by its group and its stat.
class DB_Option : public Row<DB_Option>, public DB_RandomView {
  TABLE(Option, 0x41cbf4eb6c7ee980, 0x74f31e11abb92db7)
  FIELD(std::string, randomGroup)
  FIELD(StatName, resultKey)
  FIELD(int64_t, weight)
  // The option's value at grade 1, 2 ...
  FIELD(std::vector<float>, coefficient)

  static void CheckRows(TableCheck& check);
};
