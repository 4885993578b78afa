#include "ui/screens/costumes/Page_Veldan_Costume.h"

#include <algorithm>
#include <array>

#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Skeleton.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/InventoryModel.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/hero/CostumeModel.h"
#include "tables/common/E_Limitation.h"
#include "tables/hero/DB_UserCostume.h"
#include "ui/hud/BattlePower.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/buttons/ContentGate.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/screens/hero/Popup_StatInfo.h"

COMPONENT(Page_Veldan_Costume)
COMPONENT(UI_CostumeItem)

using Tandrel::StringUtil;

namespace {

constexpr std::array resistances = {
    "FireElementResistanceCostumeOwn", "WaterElementResistanceCostumeOwn",
    "ElectricElementResistanceCostumeOwn", "WindElementResistanceCostumeOwn"};
constexpr std::array costumeElements = {AttributeType::Fire, AttributeType::Water,
                                        AttributeType::Wind, AttributeType::Electric,
                                        AttributeType::Neutral};
constexpr const char* firstCostume = "TierCostume000";

// Puts it on, or leads to where it is had.
void CostumeSelect(const BottomMenuEvent& event) {
  const std::string& costume = event.Value();
  if (CostumeModel::isEquip(costume)) return;
  if (InventoryModel::isOwn(costume)) {
    CostumeModel::SetCostume(costume);
    event.onChange();
    BattlePower::Show();
  } else if (const auto way = EnumParse<ShortcutType>(CostumeModel::GetShortcut(costume))) {
    ShortcutModel::Move(*way);
  }
}

void CostumeOwnStatus(const BottomMenuEvent&) {
  if (const auto popup = PopupConnector::Show<Popup_StatInfo>())
    popup->SetData(CostumeModel::GetOwnStatusTotal());
}

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::CostumeSelect, CostumeSelect)
ANSWERS(BottomMenuEvent, BottomEventType::CostumeOwnStatus, CostumeOwnStatus)

void Page_Veldan_Costume::OnCreate() { scroll->onSelect += {this, &Page_Veldan_Costume::OnSelect}; }

BaseMenuPageVeldan& Page_Veldan_Costume::_Show() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  int worn = 0;
  for (const auto& costume : CostumeModel::GetList()) {
    if (CostumeModel::isEquip(costume->name())) worn = static_cast<int>(rows.size());
    rows.push_back(std::make_shared<ScrollData>(costume->name()));
  }
  scroll->Fill(rows);
  scroll->ShowFirst(worn);
  OnClickInfoClose();
  return PageOf::_Show();
}

BaseMenuPageVeldan& Page_Veldan_Costume::_Refresh() {
  scroll->Redraw();
  ShowResistances();
  return *this;
}

void Page_Veldan_Costume::ShowResistances() {
  bool isAny = false;
  for (size_t i = 0; i < infos.size(); ++i) {
    const auto status = StatusConnector::Instance()->statusMap.Get(resistances[i]);
    if (!status) continue;
    isAny |= status->Read() != 0;
    infos[i]->SetText(Format("{0} <color=#50f767>{1}</color>", status->GetTitleString(),
                             Tandrel::NumberDisplay::ToStatusValueString(*status)));
  }
  infoButton->SetActive(isAny);
}

void Page_Veldan_Costume::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(BottomEventType::CostumeSelect, std::static_pointer_cast<ScrollData>(record)->identifier);
}

// --- A costume ---

void UI_CostumeItem::Show() {
  const std::string& costume = record->identifier;
  title->SetText(CostumeModel::GetTitle(costume));
  Wardrobe::DressInCostume(*character, costume);
  tireUpReward->SetActive(CostumeModel::GetUnlockType(costume) == "Tier");
  alarm->SetActive(CostumeModel::GetNew(costume));
  const auto element = std::ranges::find(costumeElements, CostumeModel::GetAttributeType(costume));
  if (element != costumeElements.end())
    attributeIcon->SetSprite(attributes.at(element - costumeElements.begin()));

  const std::array stats = {std::pair{!EquipmentModel::GetOwnStatus(costume).empty(),
                                      &EquipmentModel::GetOwnStatusInfoColorText},
                            std::pair{!EquipmentModel::GetEquipStatus(costume).empty(),
                                      &EquipmentModel::GetEquipStatusInfoColorText}};
  for (size_t i = 0; i < goStat.size(); ++i) {
    const auto& [isThere, textOf] = stats.at(i);
    goStat[i]->SetActive(isThere);
    if (isThere) statValues[i]->SetText(textOf(costume));
  }
  ShowButton(InventoryModel::isOwn(costume), CostumeModel::isEquip(costume));
}

void UI_CostumeItem::ShowButton(bool isOwn, bool isWorn) {
  const bool leadsSomewhere =
      IsBeyondReach() || !CostumeModel::GetShortcut(record->identifier).empty();
  selectFrame->SetActive(isWorn);
  onButton->Owner().SetActive(isOwn || leadsSomewhere);
  onButton->SetButton(isWorn ? ButtonType::Gray : isOwn ? ButtonType::Green : ButtonType::Blue);
  onButton->SetLabel(StringUtil::GetString(isWorn  ? "costume_btn_equip_in"
                                           : isOwn ? "common_btn_equip"
                                                   : "quest_daily_popup_btn_shortcut"));
}

bool UI_CostumeItem::IsBeyondReach() const {
  return record->identifier != firstCostume && !InventoryModel::isOwn(record->identifier) &&
         CostumeModel::GetUnlockType(record->identifier) == "Tier" &&
         !ContentGate::IsOpen(E_Limitation::DungeonTier);
}

void UI_CostumeItem::OnClick() {
  if (IsBeyondReach())
    ToastMessageConnector::Tell("Lock_Costume_Get");
  else
    Select(record);
}
