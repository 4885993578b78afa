#include "ui/screens/gacha/ItemInfo.h"

#include "game/fronts/PopupConnector.h"
#include "game/items/InventoryModel.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/screens/gacha/Popup_GachaEquipmentInfo.h"
#include "ui/screens/gacha/Popup_GachaGoodsInfo.h"
#include "ui/screens/gacha/Popup_Gacha_SkillSpiritInfo.h"

namespace {

template <class Popup>
bool OpenFor(const std::string& item) {
  const auto popup = PopupConnector::Show<Popup>();
  if (popup) popup->Set(item);
  return static_cast<bool>(popup);
}

bool InventoryInfo(const ShortcutEvent& event) { return ItemInfo::Open(event.identifier); }
// Gear has popups of its own there.
void AskedOnAPage(const BottomMenuEvent& event) {
  const InventoryType type = InventoryModel::GetInventoryItemType(event.Value());
  if (type == InventoryType::Currency || type == InventoryType::Consumable)
    ItemInfo::Open(event.Value());
}

}  // namespace

ANSWERS(ShortcutEvent, ShortcutType::InventoryInfo, InventoryInfo)
ANSWERS(BottomMenuEvent, BottomEventType::InventoryInfo, AskedOnAPage)

bool ItemInfo::Open(const std::string& item) {
  switch (InventoryModel::GetInventoryItemType(item)) {
    case InventoryType::Currency:
    case InventoryType::MissionShopCoin:
    case InventoryType::Consumable:
      return OpenFor<Popup_GachaGoodsInfo>(item);
    case InventoryType::Skill:
    case InventoryType::SpiritStone:
      return OpenFor<Popup_Gacha_SkillSpiritInfo>(item);
    case InventoryType::Weapon:
    case InventoryType::Armor:
    case InventoryType::Ring:
    case InventoryType::Necklace:
      return OpenFor<Popup_GachaEquipmentInfo>(item);
    default:
      return false;
  }
}
