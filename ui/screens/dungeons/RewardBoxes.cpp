#include "ui/screens/dungeons/RewardBoxes.h"

#include "game/text/NumberDisplay.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/ItemTiles.h"

void RewardBoxes::Show(const std::vector<Ref<Tandrel::ItemBox>>& boxes,
                       const OrderedMap<int64_t>& rewards) {
  ItemTiles::Show(boxes, rewards);
  auto box = boxes.begin();
  for (const auto& [item, amount] : rewards) {
    if (box == boxes.end()) break;
    (*box++)->SetCount(Tandrel::NumberDisplay::Counted(amount));
  }
}
