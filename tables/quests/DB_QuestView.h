#pragma once

#include "framework/counters/QuestSeries.h"
#include "tables/common/DB_DataRequirement.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/items/ShortcutType.h"

// What main and daily quests have in common: the counter they watch, how far it has to go, what
// they pay and where a tap on them leads.
class DB_QuestView : public TableView {
  VIEW_FIELD(Orvik::QuestType, questType)
  VIEW_FIELD(int, order)
  VIEW_FIELD(std::string, requirement)
  VIEW_FIELD(int64_t, requirementValue)
  VIEW_FIELD(Hashtable<int64_t>, reward)
  // None for what others in its list bring along.
  VIEW_FIELD(ShortcutType, shortcut)
};

// What both kinds of quests must fulfil: somebody can do it, and is paid.
void CheckQuest(TableCheck& check, const TableRow& row);
