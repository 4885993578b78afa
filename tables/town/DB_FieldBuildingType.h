#pragma once

#include "tables/layer/Table.h"

// The kinds of buildings that have levels.
class DB_FieldBuildingType : public Row<DB_FieldBuildingType> {
  TABLE(FieldBuildingType)
  FIELD(std::string, buildingType)
  FIELD(int, levelupStatPoint)
};
