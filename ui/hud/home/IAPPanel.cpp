#include "ui/hud/home/IAPPanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Device.h"
#include "game/server/FirebaseManager.h"

COMPONENT(IAPPanel)

BaseNavigationPanel& IAPPanel::_Refresh() {
  const std::string checked = FirebaseManager::Instance().GetRemoteConfig("Commercial_Version");
  Owner().SetActive(checked == Device::AppVersion());
  return *this;
}
