#include "ui/screens/hero/Page_Veldan.h"

#include "engine/content/ContentType.h"
#include "game/fronts/BottomConnector.h"
#include "progression/gacha/ConsumableModel.h"
#include "progression/hero/CostumeModel.h"
#include "ui/hud/menu/MenuAlarms.h"

COMPONENT(Page_Veldan)

bool Page_Veldan::IsCalling(const std::string& page) const { return MenuAlarms::IsCalling(page); }

void Page_Veldan::OnLeave(int tab) {
  if (tab == static_cast<int>(ePageType::Consumable)) ConsumableModel::TurnOffNew();
  if (tab == static_cast<int>(ePageType::Costume)) CostumeModel::TurnOnNew();
  BottomConnector::RefreshAlarm();
}
