#include "ui/hud/home/LevelUpAlarmPanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/common/SpriteResourceModel.h"
#include "town/TownModel.h"

COMPONENT(LevelUpAlarmPanel)

namespace {

constexpr double lookEvery = 0.25;

}  // namespace

void LevelUpAlarmPanel::OnUpdate() {
  if (Time::Real() < nextLook) return;
  nextLook = Time::Real() + lookEvery;
  _Refresh();
}

BaseNavigationPanel& LevelUpAlarmPanel::_Refresh() {
  const auto farms = TownModel::GetLevelUpEnableFarmList();
  item->SetActive(!farms.empty());
  if (farms.empty()) return *this;
  farm = farms.front();
  icon->SetSprite(SpriteResourceModel::GetSprite(TownModel::GetBuildingIcon(farm)));
  level->SetText(Tandrel::StringUtil::GetString("common_desc_level", TownModel::GetLevel(farm)));
  count->SetText("<sprite name=\"Gold\">" +
                 Tandrel::NumberDisplay::Divided(TownModel::GetUpgradeCost(farm).Of("Gold")));
  return *this;
}

void LevelUpAlarmPanel::OnClick() {
  auto data = std::make_shared<NavigationEventData>();
  data->value = farm;
  Raise(NavigationEventType::BuildingLevelUp, data);
  _Refresh();
}
