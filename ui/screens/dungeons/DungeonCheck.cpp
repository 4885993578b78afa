// Has the check of all content tell of dungeons that no player would find or know again.
#include <algorithm>

#include "engine/content/Template.h"
#include "engine/ui/Canvas.h"
#include "tables/common/DB_Localization.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/layer/Tables.h"
#include "ui/screens/dungeons/Page_Adventure_Duugeon.h"
#include "ui/screens/dungeons/UI_AdventureItem.h"

namespace {

const bool areDungeonsShown = Tables::AddCheck([](std::vector<std::string>& faults) {
  const Template page("Page_Adventure_Duugeon");
  // Its own faults are told of already.
  if (!page.Exists()) return;
  SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
  const auto& cards = page.MakeInactive<Page_Adventure_Duugeon>(&canvas).items;
  DB_DungeonType::ForEachEntity([&](const DB_DungeonType& row) {
    const auto need = [&](bool isThere, const std::string& what) {
      if (!isThere) faults.push_back(row.GetTable().Place(row, "name") + ": " + what);
    };
    const DungeonType type = row.type();
    // What it asks of the hero, in templates/battle/DungeonStrip.xml.
    const std::string hint = "dungeon_hint_" + EnumName(type);
    need(type == DungeonType::WorldBoss || DB_Localization::GetEntity(hint),
         "Localization has no row " + hint);
    // Promotions have a page of their own.
    if (type == DungeonType::Tier) return;
    need(std::ranges::any_of(cards, [=](const auto& card) { return card->type == type; }),
         "Page_Adventure_Duugeon.xml has no card for it");
  });
  canvas.Destroy();
});

}  // namespace
