#pragma once

#include "tables/layer/View.h"

class DB_InventoryView;

// A step of an event, with what it pays.
class DB_EventView : public TableView {
  VIEW_FIELD(std::string, eventGroup)
  VIEW_FIELD(AmountsOf<DB_InventoryView>, reward)
  VIEW_FIELD(SpriteName, spriteImage)
};
