#include "ui/screens/dungeons/RewardBoxes.h"

#include "engine/core/SceneObject.h"
#include "framework/text/NumberDisplay.h"
#include "game/items/InventoryModel.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/screens/gacha/ItemInfo.h"

void RewardBoxes::Show(const std::vector<Ref<Tandrel::ItemBox>>& boxes,
                       const OrderedMap<int64_t>& rewards) {
  auto reward = rewards.begin();
  for (const auto& box : boxes) {
    const bool isShown = reward != rewards.end();
    box->Owner().SetActive(isShown);
    if (!isShown) continue;
    const auto& [item, amount] = *reward;
    box->Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
    box->SetCount(
        Tandrel::NumberDisplay::GetString(static_cast<double>(amount), E_DisplayType::Integer));
    box->SetEvent([item = item] { ItemInfo::Open(item); });
    ++reward;
  }
}
