#pragma once

#include "tables/layer/Table.h"

// Every text that players read, by its key.
class DB_Localization : public Row<DB_Localization> {
  TABLE(Localization, 0x4ec42c18d937024d, 0xb1fda88336fafaa0)
  FIELD(std::string, ko)
  FIELD(std::string, en)
  FIELD(std::string, zh)
  FIELD(std::string, pt)
  FIELD(std::string, es)
  FIELD(std::string, jp)

  static void CheckRows(TableCheck& check);
};
