#include "ui/kit/items/ItemTiles.h"

#include "game/fronts/ShortcutModel.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "ui/kit/items/ItemBox.h"

void ItemTiles::Show(const std::vector<Ref<Tandrel::ItemBox>>& tiles,
                     const OrderedMap<int64_t>& items) {
  auto item = items.begin();
  for (const auto& tile : tiles) {
    const bool isShown = item != items.end();
    tile->Owner().SetActive(isShown);
    if (!isShown) continue;
    tile->Set()
        .SetIcon(InventoryModel::GetIcon(item->first))
        .SetGrade(InventoryModel::GetGrade(item->first))
        .SetCount(Tandrel::NumberDisplay::Divided(item->second))
        .SetEvent([name = item->first] { ShortcutModel::Move(ShortcutType::InventoryInfo, name); });
    ++item;
  }
}
