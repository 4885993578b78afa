#pragma once

#include "tables/layer/View.h"

// What the item gachas can give.
class DB_GachaView : public TableView {
  VIEW_FIELD(std::string, randomGroup)
  VIEW_FIELD(std::string, resultKey)
  VIEW_FIELD(int64_t, weight)
};
