#include "ui/screens/passes/PassLook.h"

#include "battle/stages/StageModel.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Format.h"
#include "framework/text/NumberDisplay.h"
#include "game/items/InventoryModel.h"
#include "services/store/StagePassModel.h"
#include "services/store/StoreModel.h"
#include "tables/stages/DB_StageChapter.h"
#include "tables/store/DB_StoreStagePass.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/screens/store/StorePrice.h"

void PassLook::ShowItems(const std::vector<Ref<Tandrel::ItemBox>>& tiles,
                         const OrderedMap<int64_t>& items) {
  auto item = items.begin();
  for (const auto& tile : tiles) {
    const bool isShown = item != items.end();
    tile->Owner().SetActive(isShown);
    if (!isShown) continue;
    tile->Set()
        .SetIcon(InventoryModel::GetIcon(item->first))
        .SetGrade(InventoryModel::GetGrade(item->first))
        .SetCount(Tandrel::NumberDisplay::Divided(item->second));
    ++item;
  }
}

std::string PassLook::TitleOf(const DB_StoreStagePass& pass) {
  return Format(StoreModel::GetLocalText(pass.storeName()),
                StageModel::GetChapterData(pass.chapterName())->order());
}

void PassLook::ShowPrice(StorePrice& button, const DB_StoreStagePass& pass) {
  button.Set(pass.storeName());
  if (!StagePassModel::IsOpen(pass)) button.SetButton(ButtonType::Gray);
}
