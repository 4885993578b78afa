#pragma once

#include "tables/layer/View.h"

// Whatever has a title.
class DB_LocalizationKeyView : public TableView {
  VIEW_FIELD(TextKey, titleLocalizationKey)
};
