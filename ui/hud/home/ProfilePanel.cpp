#include "ui/hud/home/ProfilePanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoString.h"
#include "framework/text/ShownName.h"
#include "game/save/parts/SavedMain.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "progression/hero/CostumeModel.h"
#include "ui/kit/items/UserBox.h"

COMPONENT(ProfilePanel)

BaseNavigationPanel& ProfilePanel::_Refresh() {
  box->Set().SetIcon(CostumeModel::GetProfileIcon()).SetFrame(CostumeModel::GetProfileFrame());
  userName->SetText(ShownName(SavedMain::Instance().userName->Value()));
  power->SetText(Tandrel::NumberDisplay::Divided(StatusConnector::Instance()->GetBattlePower()));
  return *this;
}

BaseNavigationPanel& ProfilePanel::_Hide() {
  Owner().SetActive(false);
  return *this;
}
