#include "ui/screens/gacha/Popup_GachaGoodsInfo.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(Popup_GachaGoodsInfo)

Popup_GachaGoodsInfo& Popup_GachaGoodsInfo::Set(const std::string& identifier) {
  frame->titleText->SetKey("info_currency_popup_title");
  box->Set().SetIcon(InventoryModel::GetIcon(identifier));
  box->SetGrade(InventoryModel::GetGrade(identifier));
  title->SetText(InventoryModel::GetLocalText(identifier));
  const InventoryType type = InventoryModel::GetInventoryItemType(identifier);
  if (type == InventoryType::Currency || type == InventoryType::MissionShopCoin)
    info->SetKey(InventoryModel::GetCurrencyInfo(identifier));
  if (type == InventoryType::Consumable)
    info->SetKey(InventoryModel::GetConsumablesInfo(identifier));
  return *this;
}

Popup_GachaGoodsInfo& Popup_GachaGoodsInfo::SetTitle(const std::string& text) {
  frame->SetTitle(text);
  return *this;
}
