#pragma once

#include "tables/layer/View.h"

// Rows that are drawn at random: within a group, each by its weight.
class DB_RandomView : public TableView {
  VIEW_FIELD(std::string, randomGroup)
  VIEW_FIELD(int64_t, weight)
  VIEW_FIELD(std::string, resultKey)
};
