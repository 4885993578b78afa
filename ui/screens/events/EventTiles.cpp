#include "ui/screens/events/EventTiles.h"

#include "engine/core/SceneObject.h"
#include "game/fronts/ShortcutModel.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/text/NumberDisplay.h"
#include "ui/kit/items/ItemBox.h"

void EventTiles::Show(const std::vector<Ref<Tandrel::ItemBox>>& tiles,
                      const OrderedMap<int64_t>& items) {
  size_t shown = 0;
  for (const auto& [item, count] : items)
    if (shown < tiles.size()) Show(*tiles[shown++], item, count);
  for (size_t i = 0; i < tiles.size(); ++i) tiles[i]->Owner().SetActive(i < shown);
}

void EventTiles::Show(Tandrel::ItemBox& tile, const std::string& item, int64_t count) {
  // A package of gold or seeds is worth what the world tree makes of it.
  const auto [given, amount] = ItemGrant::Unpack(item, count);
  tile.Set()
      .SetIcon(InventoryModel::GetIcon(given))
      .SetGrade(InventoryModel::GetGrade(given))
      .SetCount(Tandrel::NumberDisplay::Divided(amount))
      .SetEvent([given = given] { ShortcutModel::Move(ShortcutType::InventoryInfo, given); });
}
