#pragma once

#include "tables/layer/DB_LocalizationKeyView.h"

// The names of attributes, as tags show them; each row is an AttributeType.
class DB_DataAttribute : public Row<DB_DataAttribute>, public DB_LocalizationKeyView {
  TABLE(DataAttribute, 0x4e48a67ff722b915, 0x2f72b8dc6f62b6b6)
  FIELD(TextKey, titleLocalizationKey)
};
