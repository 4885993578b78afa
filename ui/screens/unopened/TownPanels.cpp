#include "ui/screens/unopened/TownPanels.h"

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/text/NumberDisplay.h"
#include "framework/text/StringUtil.h"
#include "framework/ui/SpriteResourceModel.h"
#include "game/stats/StatusConnector.h"
#include "tables/common/DB_DataStatus.h"
#include "tables/town/DB_FieldFarm.h"
#include "town/TownModel.h"
#include "ui/kit/buttons/LongPressButton.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/text/ChangeText.h"

COMPONENT(Popup_Farm)
COMPONENT(Popup_Market)
COMPONENT(UI_FacilityStatusItem)
COMPONENT(UI_WorldTreeManageItem)

using Tandrel::NumberDisplay;

BasePopup& TownBasePopupPanel::_Set(const std::string& building) {
  identifier = building;
  return _Refresh();
}

BasePopup& TownBasePopupPanel::_Refresh() {
  const int level = TownModel::GetLevel(identifier);
  textTitle->SetText(Format(Title(), level));
  textDescription->SetText(
      Format("Lv.{0} -> Lv.{1}\n{2}", level, level + 1,
             NumberDisplay::Divided(TownModel::GetUpgradeCost(identifier).gold)));
  return *this;
}

void TownBasePopupPanel::OnClickLevelUpBtn() {
  if (TownModel::FieldBuildingLevelUp(identifier)) _Refresh();
}

UI_FacilityStatusItem& UI_FacilityStatusItem::SetStatus(const std::string& farm) {
  const auto row = TownModel::GetFarmData(farm);
  const std::string stat(DB_DataStatus::GetEntity(row->status())->statusFinal());
  const int level = TownModel::GetLevel(farm);
  const auto amount = [&](int at) {
    return NumberDisplay::GetString(TownModel::GetFarmStatusValue(farm, at),
                                    StatusConnector::GetStatusDisplayType(stat));
  };
  icon->SetSprite(SpriteResourceModel::GetSprite(StatusConnector::GetIcon(stat)));
  label->SetText(StatusConnector::GetStatusLocalName(stat));
  value->SetChange(amount(level),
                   level < TownModel::GetMaxBuildingLevel(farm) ? amount(level + 1) : "");
  return *this;
}

void UI_WorldTreeManageItem::Show() {
  const std::string& building = record->identifier;
  icon->SetSprite(SpriteResourceModel::GetSprite(TownModel::GetBuildingIcon(building)));
  levelAndName->SetText(
      Tandrel::StringUtil::GetString("common_desc_level", TownModel::GetLevel(building)) + " " +
      TownModel::GetTitle(building));
  price->SetPrice(CurrencyType::Gold, TownModel::GetLevel(building) > 0
                                          ? TownModel::GetUpgradeCost(building).gold
                                          : TownModel::GetBuildCost(building).gold);
}

void UI_WorldTreeManageItem::OnClickLevelUP() {
  if (TownModel::GetLevel(record->identifier) > 0 && !TownModel::CanLevelUp(record->identifier))
    return longButton->Stop();
  Select(record);
}
