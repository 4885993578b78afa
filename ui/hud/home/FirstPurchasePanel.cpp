#include "ui/hud/home/FirstPurchasePanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/NavigationConnector.h"
#include "liveops/store/StoreModel.h"

COMPONENT(FirstPurchasePanel)

BaseNavigationPanel& FirstPurchasePanel::_Refresh() {
  Owner().SetActive(StoreModel::IsOpenFirstPurchase());
  if (alarm) alarm->SetActive(StoreModel::CanFirstPurchaseReward());
  // Its button calls with it.
  NavigationConnector::Refresh(NavigationPanel::MenuPanel);
  return *this;
}
