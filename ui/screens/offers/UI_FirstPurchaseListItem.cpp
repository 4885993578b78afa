#include "ui/screens/offers/UI_FirstPurchaseListItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreFirstPurchase.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/screens/gacha/ItemInfo.h"

COMPONENT(UI_FirstPurchaseListItem)

UI_FirstPurchaseListItem& UI_FirstPurchaseListItem::Set() {
  const auto day = StoreModel::GetFirstPurchase(identifer);
  const auto info = StoreModel::GetFirstPurchaseInfo(identifer);
  const bool isGet = info && info->value > 0;
  box->SetSprite(boxSprites.at(isGet));
  deco->color = decoColors.at(isGet);
  title->SetText(Tandrel::StringUtil::GetString("first_purchase_day", day->day()));
  title->Owner().SetAlpha(isGet ? 0.5f : 1);
  if (off) off->SetActive(isGet);
  complete->SetActive(isGet);
  due->SetActive(StoreModel::CanFirstPurchaseRewardItem(identifer));

  size_t shown = 0;
  for (const auto& [item, amount] : day->reward()) {
    if (shown == boxes.size()) break;
    Tandrel::ItemBox& tile = *boxes[shown++];
    tile.Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
    tile.SetCount(Tandrel::NumberDisplay::Divided(amount)).SetEvent([item = item] {
      ItemInfo::Open(item);
    });
  }
  for (size_t i = 0; i < boxes.size(); ++i) boxes[i]->Owner().SetActive(i < shown);
  return *this;
}
