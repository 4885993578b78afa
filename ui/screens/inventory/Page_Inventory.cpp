#include "ui/screens/inventory/Page_Inventory.h"

#include "engine/content/ContentType.h"
#include "game/fronts/BottomConnector.h"
#include "game/items/InventorySystemSO.h"
#include "ui/hud/menu/MenuAlarms.h"

COMPONENT(Page_Inventory)

bool Page_Inventory::IsCalling(const std::string& page) const {
  return MenuAlarms::IsCalling(page);
}

// Who has been there knows what is finished.
void Page_Inventory::OnLeave(int tab) {
  if (tab == static_cast<int>(ePageType::Study))
    InventorySystemSO::Instance()->isResearchAlarm = false;
  BottomConnector::RefreshAlarm();
}
