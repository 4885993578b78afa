#include "ui/screens/hero/Page_Veldan_Info.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "framework/saved/UserInfoString.h"
#include "framework/text/ShownName.h"
#include "game/save/parts/SavedMain.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/common/DB_DataStatusFinal.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/UI_UserInfoItem.h"
#include "ui/screens/gear/GearTile.h"
#include "ui/screens/hero/UI_StatInfoItem.h"

COMPONENT(Page_Veldan_Info)

namespace {

// In canvas units, from a row's middle to what is told about it.
constexpr float aboveRow = 42;

EquippedType SlotOf(size_t place) {
  return static_cast<EquippedType>(static_cast<size_t>(EquippedType::Weapon) + place);
}

}  // namespace

void Page_Veldan_Info::OnCreate() {
  for (size_t place = 0; place < items.size(); ++place) items[place]->Set();
}

// A draw brings many at once.
void Page_Veldan_Info::OnUpdate() {
  if (std::exchange(haveItemsChanged, false)) ShowSlots();
}

BaseMenuPageVeldan& Page_Veldan_Info::_Show() {
  Wardrobe::DressAsHero(*character);
  CloseTooltip();
  PageOf::_Show();
  EquipmentModel::SetSubscribeAllList({this, &Page_Veldan_Info::OnChangeItems});
  return *this;
}

BaseMenuPageVeldan& Page_Veldan_Info::_Hide() {
  EquipmentModel::SetUnSubscribeAllList({this, &Page_Veldan_Info::OnChangeItems});
  return PageOf::_Hide();
}

BaseMenuPageVeldan& Page_Veldan_Info::_Refresh() {
  userName->SetText(ShownName(SavedMain::Instance().userName->value));
  power->SetText(Tandrel::NumberDisplay::Divided(StatusConnector::GetBattlePower()));
  ShowSlots();
  ShowStats();
  return *this;
}

void Page_Veldan_Info::ShowSlots() {
  for (size_t place = 0; place < items.size(); ++place) ShowSlot(place);
  ShowGearButtons();
}

// Before the first of them opens they would only confuse.
void Page_Veldan_Info::ShowGearButtons() {
  bool isOpen = false, canRise = false;
  for (size_t place = 0; place < items.size(); ++place) {
    const InventoryType kind = EquipmentModel::GetKind(SlotOf(place));
    isOpen |= EquipmentModel::IsOpen(kind);
    canRise |= EquipmentModel::CheckLevelUpAll(kind);
  }
  gearButtons->SetActive(isOpen);
  levelUpAll->SetButton(canRise ? ButtonType::Yellow : ButtonType::Gray);
  equipBest->SetButton(EquipmentModel::WearsBest("Equipment") ? ButtonType::Gray
                                                              : ButtonType::Green);
}

void Page_Veldan_Info::ShowSlot(size_t place) {
  const EquippedType kind = SlotOf(place);
  const std::string item = EquipmentModel::GetNowEquip(kind);
  auto& slot = items[place]->SetLock().SetIcon(item);
  if (!item.empty()) {
    GearTile::Draw(*slot.box, item);
    slot.box->SetGaugeOn(false);
  }
  slot.SetLevelUpFlag(EquipmentModel::CanListLevelUpAlarm(kind, {}))
      .SetAlarmFlag(EquipmentModel::CheckStrongEquipmentEquip(kind))
      .SetEvent({this, [place](Page_Veldan_Info& self) { self.OnClickSlot(place); }});
}

void Page_Veldan_Info::ShowStats() {
  auto stats =
      DB_DataStatusFinal::FindEntities([](const auto& row) { return row.displayOrder() > 0; });
  std::ranges::stable_sort(stats, {}, [](const auto& row) { return row->displayOrder(); });
  for (size_t i = 0; i < listItems.size(); ++i) {
    listItems[i]->Owner().SetActive(i < stats.size());
    if (i < stats.size())
      listItems[i]->Set(stats[i]->name(), {this, &Page_Veldan_Info::SetTooltip});
  }
}

void Page_Veldan_Info::OnClickSlot(size_t place) {
  Raise(BottomEventType::CharacterInfoEquipClick, EnumName(EquipmentModel::GetKind(SlotOf(place))));
}

void Page_Veldan_Info::SetTooltip(const UI_StatInfoItem& row) {
  tooltipCloseBtn->SetActive(true);
  rectTooltip->SetActive(true);
  textTooltip->SetText(
      StatusConnector::Instance()->GetStatus(row.Identifier())->GetOverValueString());
  // A long one stays on the page.
  const float middle = Owner().Position().x;
  const float room = std::max(0.f, Box::Of(Owner()).Size().x - Box::Of(*rectTooltip).Size().x) / 2;
  const Vec3 place = row.Owner().Position();
  rectTooltip->SetPosition(
      {std::clamp(place.x, middle - room, middle + room), place.y + aboveRow, place.z});
}

void Page_Veldan_Info::CloseTooltip() {
  tooltipCloseBtn->SetActive(false);
  rectTooltip->SetActive(false);
}

void Page_Veldan_Info::OnClickLevelUpAll() {
  auto data = std::make_shared<AllLeveUpEventData>();
  for (const auto& slot : items)
    data->actions.push_back({slot.Get(), [](Tandrel::UI_UserInfoItem& risen) { risen.Play(); }});
  Raise(BottomEventType::EquipLevelUpAll, data);
}
