#include "ui/screens/town/Popup_Storage.h"

#include <algorithm>
#include <map>
#include <memory>

#include "battle/spawners/UI_EffectSpawner.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollList.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "town/TownModel.h"
#include "town/TownStorageInfo.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(Popup_Storage)
COMPONENT(UI_StorageItem)

using Tandrel::NumberDisplay;
using Tandrel::StringUtil;

namespace {

TownStorageInfo& Goods() { return TownStorageInfo::Instance(); }

}  // namespace

void Popup_Storage::OnCreate() {
  scroll->onSelect += {this, &Popup_Storage::OnSelect};
  // They grow and are sold while the player looks.
  Goods().onAdded +=
      {this, [](Popup_Storage& self, const TownStorageInfo::Item&) { self._Refresh(); }};
  Goods().onSold += {this, [](Popup_Storage& self, const TownStorageInfo::Item&,
                              const BigInteger&) { self._Refresh(); }};
}

BasePopup& Popup_Storage::_Show() {
  isLock = false;
  dataList.clear();
  _Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_Storage::_Refresh() {
  std::vector<std::shared_ptr<StorageItemData>> rows;
  for (const auto& item : Goods().items) {
    const auto known = std::ranges::find(dataList, item->order, &StorageItemData::index);
    rows.push_back(known != dataList.end() ? *known : std::make_shared<StorageItemData>());
    rows.back()->index = item->order;
    rows.back()->identifier = std::to_string(item->order);
  }
  dataList = rows;
  scroll->Replace(rows);
  scroll->Redraw();
  empty->SetActive(rows.empty());
  checkBox->SetActive(isLock);
  level->SetText(StringUtil::GetString("common_desc_level", TownModel::GetLevel("Storage")));
  const int64_t most = Goods().maxItemCount();
  storageCurrent->SetText(Format("{0}/{1}", rows.size(), most));
  guage->fill = std::min(1.F, static_cast<float>(rows.size()) / static_cast<float>(most));
  SetPrice();
  return *this;
}

void Popup_Storage::ShowSellEff(const OrderedMap<int64_t>& paid) {
  UI_EffectSpawner::ShowPayment(paid, &price->Owner());
}

void Popup_Storage::SetPrice() {
  const bool isAny = std::ranges::any_of(dataList, &StorageItemData::isSelect);
  std::map<std::string, BigInteger> sums;
  for (const auto& row : dataList) {
    const auto item = Goods().Find(row->index);
    if (!item || item->isLocked || (isAny && !row->isSelect)) continue;
    sums[TownStorageInfo::GetProductSellType(item->currencyType)] +=
        TownStorageInfo::GetPrice(item->currencyType);
  }
  std::string text;
  for (const auto& [currency, sum] : sums)
    text += "<sprite name=\"" + currency + "\">" + NumberDisplay::Divided(sum) + " ";
  price->SetText(text.empty() ? "0" : text);
  sell->SetButton(text.empty() ? ButtonType::Gray : ButtonType::Yellow);
  priceLabel->SetText(
      StringUtil::GetString(isAny ? "storage_btn_selct_sell" : "storage_btn_all_sell"));
}

void Popup_Storage::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  const auto row = std::static_pointer_cast<StorageItemData>(record);
  if (isLock) {
    auto data = std::make_shared<PopupEventData>();
    data->num = row->index;
    return Raise(PopupEventType::StorageItemLock, data);
  }
  const auto item = Goods().Find(row->index);
  row->isSelect = item && !item->isLocked && !row->isSelect;
  scroll->Redraw();
  SetPrice();
}

void Popup_Storage::OnClickLock() {
  if (std::ranges::any_of(dataList, &StorageItemData::isSelect)) return;
  isLock = !isLock;
  checkBox->SetActive(isLock);
}

void Popup_Storage::OnClickSell() {
  auto data = std::make_shared<ProductSellData>();
  for (const auto& row : dataList)
    if (row->isSelect) data->indexList.push_back(row->index);
  Raise(PopupEventType::SellProducts, data);
}

void Popup_Storage::OnClickLevelUp() { Raise(PopupEventType::LevelUpPopupOpen, "Storage"); }

void UI_StorageItem::Show() {
  const auto item = Goods().Find(record->index);
  if (!item) return;
  box->Set()
      .SetIcon(TownStorageInfo::GetProductIcon(item->currencyType))
      .SetGrade(1)
      .SetCount(NumberDisplay::Divided(TownStorageInfo::GetPrice(item->currencyType)))
      .SetLock(item->isLocked)
      .SetSelect(record->isSelect)
      .SetEvent({this, [](UI_StorageItem& self) { self.Select(self.record); }});
}
