#include "ui/screens/town/Popup_TownManage.h"

#include <algorithm>
#include <memory>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollList.h"
#include "game/items/CurrencyModel.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/IndicatorNew.h"
#include "progression/growth/TrainingModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/growth/DB_TrainingView.h"
#include "tables/items/CurrencyType.h"
#include "tables/town/DB_FieldBuilding.h"
#include "tables/town/DB_FieldFarm.h"
#include "town/TownModel.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/tabs/TabPanel.h"
#include "ui/screens/town/BuildingMarker.h"
#include "ui/screens/trainings/UI_StatItem.h"

COMPONENT(Popup_TownManage)
COMPONENT(UI_ConstructureManageItem)

using Tandrel::StringUtil;

namespace {

// First what is still to be built.
std::vector<std::shared_ptr<ScrollData>> Buildings() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const auto& building : TownModel::GetBuildingList())
    rows.push_back(std::make_shared<ScrollData>(building->name()));
  std::ranges::stable_partition(
      rows, [](const auto& row) { return TownModel::GetLevel(row->identifier) < 1; });
  return rows;
}

std::vector<std::shared_ptr<ScrollData>> TownTrainings() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const auto& training : TrainingModel::GetDataList(TrainingType::Field))
    rows.push_back(std::make_shared<ScrollData>(training->name()));
  return rows;
}

}  // namespace

void Popup_TownManage::OnCreate() {
  buildings->onSelect += {this, &Popup_TownManage::OnBuild};
  trainings->onSelect += {this, &Popup_TownManage::OnTrain};
  CurrencyModel::Subscribe(CurrencyType::Gold, {this, &Popup_TownManage::OnMoney});
  CurrencyModel::Subscribe(CurrencyType::Seed, {this, &Popup_TownManage::OnMoney});
}

BasePopup& Popup_TownManage::_Show() {
  tabPanel->Set().SetClick({this, &Popup_TownManage::OnClickTab});
  Select(0);
  return BasePopup::_Show();
}

Popup_TownManage& Popup_TownManage::Select(int tab) {
  tabPanel->Select(tab);
  buildings->Owner().SetActive(tab == 0);
  trainings->Owner().SetActive(tab == 1);
  _Refresh();
  return *this;
}

BasePopup& Popup_TownManage::_Refresh() {
  buildings->Replace(Buildings());
  trainings->Replace(TownTrainings());
  SetAlarm();
  return *this;
}

void Popup_TownManage::SetAlarm() {
  tabPanel->SetAlarm(0, TownModel::CanBuildAnyFarm());
  tabPanel->SetAlarm(1, TrainingModel::IsLevelUpCheckListType(TrainingType::Field));
}

void Popup_TownManage::OnBuild(const std::shared_ptr<ScrollRecord>& record) {
  Raise(PopupEventType::FieldBuilingLevelUp,
        std::static_pointer_cast<ScrollData>(record)->identifier);
}

void Popup_TownManage::OnTrain(const std::shared_ptr<ScrollRecord>& record) {
  const auto wish = std::static_pointer_cast<CharacteristicScrollData>(record);
  Raise(PopupEventType::FieldTrainningLevelUp, wish->identifier, wish->value);
}

void UI_ConstructureManageItem::Show() {
  const std::string& building = record->identifier;
  const auto row = TownModel::GetBuildingData(building);
  const auto farm = TownModel::GetFarmData(building);
  const int level = TownModel::GetLevel(building);
  const bool isClosed =
      TownModel::GetBuildingState(building) == TownBuildingState::LevelLessToBuild;
  icon->SetSprite(SpriteResourceModel::GetSprite(TownModel::GetBuildingIcon(building)));
  icon->isGrey = isClosed;
  std::string name = TownModel::GetTitle(building);
  if (farm && level > 0) name = StringUtil::GetString("common_desc_level", level) + " " + name;
  levelAndName->SetText(name);
  lebel->SetText(isClosed ? StringUtil::GetString("worldtree_building_list_unlock",
                                                  row->worldTreeUnlockLevel())
                          : StringUtil::GetString(farm ? std::string(farm->buildingRoleString())
                                                       : "town_role_" + building));
  builComplete->SetActive(level > 0);
  button->Owner().SetActive(level < 1 && !isClosed);
  if (button->Owner().IsActiveSelf()) price->SetPrice(TownModel::GetBuildCost(building));
  marker->Mark(level < 1 ? BuildingMarker(building, "upgrade") : "");
}
