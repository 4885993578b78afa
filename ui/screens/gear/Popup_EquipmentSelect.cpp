#include "ui/screens/gear/Popup_EquipmentSelect.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/ui/ScrollList.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/lists/ScrollData.h"

COMPONENT(Popup_EquipmentSelect)

namespace {

constexpr InventoryType kindsOfEquipment[] = {InventoryType::Weapon, InventoryType::Armor,
                                              InventoryType::Ring, InventoryType::Necklace};

std::string KindTitle(InventoryType kind) {
  std::string name = EnumName(kind);
  name[0] = static_cast<char>(name[0] - 'A' + 'a');
  return "menu_inventory_equipment_tap_btn_" + name;
}

}  // namespace

void Popup_EquipmentSelect::OnCreate() {
  scroll->onSelect += {this, &Popup_EquipmentSelect::OnSelect};
}

Popup_EquipmentSelect& Popup_EquipmentSelect::Set(const std::string& kind) {
  if (const auto known = EnumParse<InventoryType>(kind)) Open(*known);
  return *this;
}

void Popup_EquipmentSelect::Open(InventoryType kind) {
  Leave();
  type = kind;
  frame->titleText->SetKey(KindTitle(kind));
  std::vector<std::shared_ptr<ScrollData>> rows;
  int worn = 0;
  for (const std::string& item : EquipmentModel::GetEquipmentIDList(kind)) {
    if (EquipmentModel::IsEquippedEquipment(item)) worn = static_cast<int>(rows.size());
    rows.push_back(std::make_shared<ScrollData>(item));
  }
  scroll->Fill(rows);
  // With the row before, so that he sees there are others.
  scroll->ShowFirst(worn - Box::Of(scroll->Owner()).columns);
  _Refresh();
}

// What he has seen here is no longer new.
void Popup_EquipmentSelect::Leave() {
  if (type != InventoryType::NONE && !Scenes::IsQuitting()) EquipmentModel::TurnOffNew(type);
}

BasePopup& Popup_EquipmentSelect::_Refresh() {
  if (type == InventoryType::NONE) return *this;
  scroll->Redraw();
  info->SetText(EquipmentModel::GetOwnStatusTotalInfo(type));
  levelUpAll->SetButton(EquipmentModel::CheckLevelUpAll(type) ? ButtonType::Yellow
                                                              : ButtonType::Gray);
  const bool hasOthers = std::ranges::any_of(kindsOfEquipment, [this](InventoryType kind) {
    return kind != type && EquipmentModel::IsOpen(kind);
  });
  for (const auto& arrow : arrows) arrow->SetActive(hasOthers);
  return *this;
}

void Popup_EquipmentSelect::Step(int by) {
  constexpr int count = std::size(kindsOfEquipment);
  int at = static_cast<int>(std::ranges::find(kindsOfEquipment, type) - kindsOfEquipment);
  do at = (at + by + count) % count;
  while (kindsOfEquipment[at] != type && !EquipmentModel::IsOpen(kindsOfEquipment[at]));
  Open(kindsOfEquipment[at]);
}

void Popup_EquipmentSelect::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(PopupEventType::SelectEquipment, std::static_pointer_cast<ScrollData>(record)->identifier);
}

void Popup_EquipmentSelect::OnClickLevelUpAll() {
  Raise(PopupEventType::EquipmentLevelUPALL, EnumName(type));
}
