#include "ui/screens/passes/PassLook.h"

#include "engine/core/SceneObject.h"
#include "framework/text/NumberDisplay.h"
#include "framework/text/StringUtil.h"
#include "game/items/InventoryModel.h"
#include "services/store/StagePassModel.h"
#include "services/store/StoreModel.h"
#include "tables/store/DB_StoreStagePass.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/popup/BasePopup.h"
#include "ui/kit/toast/ToastMessageConnector.h"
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

void PassLook::ShowPrice(StorePrice& button, const DB_StoreStagePass& pass) {
  button.Set(pass.storeName());
  if (!StagePassModel::IsOpen(pass)) button.SetButton(ButtonType::Gray);
}

void PassLook::Buy(const DB_StoreStagePass& pass, BasePopup& seller) {
  StoreModel::Purchase(
      pass.storeName(),
      {&seller, [](BasePopup& popup) {
         popup._Refresh();
         ToastMessageConnector::Message(Tandrel::StringUtil::GetString("toast_purchase_complete"));
       }});
}
