#pragma once

#include "ui/kit/pages/BoardPage.h"
#include "ui/screens/research/ResearchBoard.h"

// Research, among the studies, and as a tab of the hero.
class Page_Inventory_Research : public BoardPage<ResearchBoard, BaseMenuPageInventory> {
 public:
  FIELDS_OF(BoardPage)
};
class Page_Veldan_Research : public BoardPage<ResearchBoard, BaseMenuPageVeldan> {
 public:
  FIELDS_OF(BoardPage)
};
