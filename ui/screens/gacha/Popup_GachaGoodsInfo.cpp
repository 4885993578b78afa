#include "ui/screens/gacha/Popup_GachaGoodsInfo.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "ui/hud/menu/BottomMenuEvent.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/popup/PopupConnector.h"
#include "ui/kit/shortcuts/ShortcutEvent.h"

COMPONENT(Popup_GachaGoodsInfo)

namespace {

// Gear and skills have popups of their own.
bool Tell(const std::string& item) {
  const InventoryType type = InventoryModel::GetInventoryItemType(item);
  if (type != InventoryType::Currency && type != InventoryType::Consumable) return false;
  const auto popup = PopupConnector::Show<Popup_GachaGoodsInfo>();
  if (popup) popup->Set(item);
  return static_cast<bool>(popup);
}

bool InventoryInfo(const ShortcutEvent& event) { return Tell(event.identifier); }
bool ItemInfo(const BottomMenuEvent& event) { return Tell(event.Value()); }

}  // namespace

ANSWERS(ShortcutEvent, ShortcutType::InventoryInfo, InventoryInfo)
ANSWERS(BottomMenuEvent, BottomEventType::InventoryInfo, ItemInfo)

Popup_GachaGoodsInfo& Popup_GachaGoodsInfo::Set(const std::string& identifier) {
  frame->titleText->SetKey("info_currency_popup_title");
  box->Set().SetIcon(InventoryModel::GetIcon(identifier));
  box->SetGrade(InventoryModel::GetGrade(identifier));
  title->SetText(InventoryModel::GetLocalText(identifier));
  const InventoryType type = InventoryModel::GetInventoryItemType(identifier);
  if (type == InventoryType::Currency) info->SetKey(InventoryModel::GetCurrencyInfo(identifier));
  if (type == InventoryType::Consumable)
    info->SetKey(InventoryModel::GetConsumablesInfo(identifier));
  return *this;
}

Popup_GachaGoodsInfo& Popup_GachaGoodsInfo::SetTitle(const std::string& text) {
  frame->SetTitle(text);
  return *this;
}
