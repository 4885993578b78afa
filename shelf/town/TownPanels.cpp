#include "shelf/town/TownPanels.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/field/Collider.h"
#include "engine/field/FieldGroup.h"
#include "engine/field/SpriteView.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/fronts/PopupConnector.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/IndicatorNew.h"
#include "tables/common/DB_DataStatus.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/town/DB_FieldBuilding.h"
#include "tables/town/DB_FieldFarm.h"
#include "town/TownModel.h"
#include "town/TownStorageInfo.h"
#include "town/scene/TownManager.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/buttons/LongPressButton.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/text/ChangeText.h"
#include "ui/screens/town/BuildingMarker.h"

COMPONENT(Popup_Farm)
COMPONENT(Popup_Market)
COMPONENT(Popup_MarketInventoryItem)
COMPONENT(TownMarketBehaviour)
COMPONENT(UI_FacilityStatusItem)
COMPONENT(UI_WorldTreeManageItem)

using Tandrel::NumberDisplay;
using Tandrel::StringUtil;

namespace {

std::string StatOf(const DB_FieldFarm& farm) {
  return std::string(DB_DataStatus::GetEntity(farm.status())->statusFinal());
}

std::string StatAt(const std::string& farm, int level) {
  return NumberDisplay::GetString(
      TownModel::GetFarmStatusValue(farm, level),
      StatusConnector::GetStatusDisplayType(StatOf(*TownModel::GetFarmData(farm))));
}

}  // namespace

// --- Panels ---

BasePopup& TownBasePopupPanel::_Show() {
  if (TownManager::Instance && !std::exchange(isOnStack, true))
    TownManager::Instance->OpenPopup(*this);
  return BasePopup::_Show();
}

BasePopup& TownBasePopupPanel::_Hide() {
  if (TownManager::Instance && std::exchange(isOnStack, false))
    TownManager::Instance->ClosePopup(*this);
  return BasePopup::_Hide();
}

BasePopup& TownBasePopupPanel::_Set(const std::string& building) {
  identifier = building;
  return _Refresh();
}

BasePopup& TownBasePopupPanel::_Refresh() {
  if (identifier.empty()) return *this;
  textTitle->SetText(Format(Title(), TownModel::GetLevel(identifier)));
  textDescription->SetText(Description(identifier));
  return *this;
}

void TownBasePopupPanel::OnClickLevelUpBtn() {
  if (TownModel::FieldBuildingLevelUp(identifier)) _Refresh();
}

std::string Popup_Farm::Description(const std::string& farm) const {
  const auto row = TownModel::GetFarmData(farm);
  const int level = TownModel::GetLevel(farm);
  const Price cost = TownModel::GetUpgradeCost(farm);
  const bool isGold = TownStorageInfo::GetProductSellType(row->production()) == "Gold";
  const BigInteger minute =
      isGold ? NumberDisplay::MultiplyWithDouble(TownStorageInfo::GetPrice(row->production()),
                                                 60 / row->outputPerSecond())
             : 0;
  return Format("골드 생산량 : {0}/분\n", NumberDisplay::Divided(minute)) +
         Format("Lv.{0} -> Lv.{1}\n", level, level + 1) +
         Format("레벨업 필요 재화 : 세계코인{0}, 골드{1}", NumberDisplay::Divided(cost.Of("Seed")),
                NumberDisplay::Divided(cost.Of("Gold")));
}

Popup_MarketInventoryItem& Popup_MarketInventoryItem::Set(
    const std::shared_ptr<TownStorageInventoryItem>& item) {
  itemInfo = item;
  imgProduce->SetSprite(
      SpriteResourceModel::GetSprite(TownStorageInfo::GetProductIcon(item->currencyType)));
  goLocked->SetActive(item->isLocked);
  return *this;
}

void Popup_MarketInventoryItem::OnClick() {
  if (!itemInfo || !*Popup_Market::isLockMode) return;
  TownStorageInfo::Instance().SetLock(itemInfo->order, !itemInfo->isLocked);
  goLocked->SetActive(itemInfo->isLocked);
}

// --- On the land ---

void TownMarketBehaviour::Refresh() {
  TownObjectBaseBehaviour::Refresh();
  textLevelSign->Owner().SetActive(true);
  textLevelSign->SetText(
      Format("{0} Lv.{1}", TownModel::GetTitle(ObjectId()), TownModel::GetLevel(ObjectId())));
}

void TownMarketBehaviour::OnClick(Vec2) {
  if (const auto popup = PopupConnector::Show<Popup_Market>()) popup->_Set(ObjectId());
}

// --- Rows ---

UI_FacilityStatusItem& UI_FacilityStatusItem::SetStatus(const std::string& farm) {
  const std::string stat = StatOf(*TownModel::GetFarmData(farm));
  const int level = TownModel::GetLevel(farm);
  icon->SetSprite(SpriteResourceModel::GetSprite(StatusConnector::GetIcon(stat)));
  label->SetText(StatusConnector::GetStatusLocalName(stat));
  value->SetChange(StatAt(farm, level), level < TownModel::GetMaxBuildingLevel(farm)
                                            ? StatAt(farm, level + 1)
                                            : StringUtil::GetString("common_desc_max_level"));
  return *this;
}

UI_FacilityStatusItem& UI_FacilityStatusItem::SetOutput(const std::string& farm) {
  const auto goods = TownModel::GetFarmData(farm)->production();
  const int level = TownModel::GetLevel(farm);
  icon->SetSprite(SpriteResourceModel::GetSprite(TownStorageInfo::GetProductIcon(goods)));
  label->SetText(TownModel::GetTitle(farm));
  value->SetChange(NumberDisplay::Divided(TownStorageInfo::GetPrice(goods, level)),
                   level < TownModel::GetMaxBuildingLevel(farm)
                       ? NumberDisplay::Divided(TownStorageInfo::GetPrice(goods, level + 1))
                       : StringUtil::GetString("common_desc_max_level"));
  return *this;
}

void UI_WorldTreeManageItem::Show() {
  const std::string& building = record->identifier;
  const auto farm = TownModel::GetFarmData(building);
  const int level = TownModel::GetLevel(building);
  icon->SetSprite(SpriteResourceModel::GetSprite(TownModel::GetBuildingIcon(building)));
  levelAndName->SetText(StringUtil::GetString("common_desc_level", std::max(1, level)) + " " +
                        TownModel::GetTitle(building));
  const bool grows = farm && farm->production() != ProduceType::NONE;
  outputPerSecond->SetText(
      grows ? StringUtil::GetString(
                  "common_desc_effect_next_level_time",
                  NumberDisplay::GetString(1 / farm->outputPerSecond(), E_DisplayType::Float))
            : "");
  info->SetText(farm && !grows
                    ? Format("{0} +{1}", StatusConnector::GetStatusLocalName(StatOf(*farm)),
                             StatAt(building, std::max(1, level)))
                    : "");

  const auto buildingState = TownModel::GetBuildingState(building);
  const bool isClosed = buildingState == TownBuildingState::LevelLessToBuild;
  necessaryCondition->SetText(
      isClosed ? StringUtil::GetString("worldtree_building_list_unlock",
                                       TownModel::GetBuildingData(building)->worldTreeUnlockLevel())
               : "");
  buildOnBtn->Owner().SetActive(level < 1 && !isClosed);
  buildPrice->SetPrice(TownModel::GetBuildCost(building));
  levelUp->Owner().SetActive(level > 0);
  price->SetPrice(TownModel::GetUpgradeCost(building, std::max(1, level)));
  marker->Mark(BuildingMarker(building, "upgrade"));
}

void UI_WorldTreeManageItem::OnClickBuild() {
  if (TownModel::GetBuildingState(record->identifier) == TownBuildingState::EnableToBuild)
    Select(record);
}

void UI_WorldTreeManageItem::OnClickLevelUP() {
  if (!TownModel::CanLevelUp(record->identifier)) return longButton->Stop();
  Select(record);
}
