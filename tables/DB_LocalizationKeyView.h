#pragma once

#include "tables/View.h"

// Whatever has a title.
class DB_LocalizationKeyView : public TableView {
  VIEW_FIELD(TextKey, titleLocalizationKey)
};
