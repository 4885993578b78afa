/*
 * Brings two HUD panels in line with the ad and store models when they are refreshed.
 */
#include "ui/hud/ads/AdPanels.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "liveops/ads/AdModel.h"
#include "liveops/store/StoreModel.h"
#include "ui/hud/ads/ADBuffPanel.h"

COMPONENT(ADBuffPanel)
COMPONENT(ADRemove)
COMPONENT(AdvantagePanel)
COMPONENT(BuffADPanel)

BaseNavigationPanel& ADBuffPanel::_Refresh() {
  for (size_t place = 0; place < onIcons.size(); ++place) {
    // Names count from 1 and places from 0: onIcons[0] and offIcons[0] show "AdBuff1".
    const bool isOn = AdModel::IsBuffON("AdBuff" + std::to_string(place + 1));
    onIcons[place]->SetActive(isOn);
    offIcons[place]->SetActive(!isOn);
  }
  return *this;
}

BaseNavigationPanel& ADRemove::_Refresh() {
  Owner().SetActive(!StoreModel::IsAdRemoved());
  return *this;
}
