#include "server/database/Database.h"

#include "engine/core/TextValue.h"

int64_t SqlRow::Number(size_t column) const {
  int64_t number = 0;
  if (!cells.at(column).empty() && !FromText(cells.at(column), number))
    throw DatabaseError("a number was expected");
  return number;
}
