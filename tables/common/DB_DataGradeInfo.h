#pragma once

#include "tables/layer/Tables.h"

// How items of each grade look; grade 1 is the first row.
class DB_DataGradeInfo : public Row<DB_DataGradeInfo> {
  TABLE(DataGradeInfo)
  FIELD(TextKey, nameString)
  FIELD(TextKey, optionString)
  FIELD(std::string, skillBackground)
  FIELD(std::string, itembox)
  FIELD(std::string, gaugebase)
  FIELD(std::string, petBackground)
  FIELD(std::string, itemFrame)
  FIELD(std::string, consumable)
  FIELD(Color, nameColor)
  FIELD(Color, tagColor)
  FIELD(int, rank)
  FIELD(Color, circle1Color)
  FIELD(Color, circle2Color)

  static void CheckRows(TableCheck& check) { check.Numbered("Grade"); }
};
