#pragma once

#include <vector>

#include "ui/kit/pages/PageOf.h"

class UI_AdventureItem;

// Other pages that the dungeons could make room for, each with cards of its own. No tab leads there
// yet.
class Page_Adventure_Panel : public BaseMenuPageAdventure {
 public:
  std::vector<Maybe<UI_AdventureItem>> items;
  FIELDS(items)
};

// Expeditions.
class Page_Adventure_Anabasis : public PageOf<Page_Adventure_Anabasis, BaseMenuPageAdventure> {
 public:
  std::vector<Maybe<UI_AdventureItem>> items;
  FIELDS(items)
};

class Page_Adventure_Minigame : public PageOf<Page_Adventure_Minigame, BaseMenuPageAdventure> {
 public:
  std::vector<Maybe<UI_AdventureItem>> items;
  FIELDS(items)
};
