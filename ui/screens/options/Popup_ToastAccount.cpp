#include "ui/screens/options/Popup_ToastAccount.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/server/SystemManager.h"
#include "ui/screens/account/AccountSheet.h"

COMPONENT(Popup_ToastAccount)

BasePopup& Popup_ToastAccount::_Show() {
  use->SetKey(AccountSheet::Use());
  google->SetActive(!SystemManager::isApple());
  apple->SetActive(SystemManager::isApple());
  return BasePopup::_Show();
}
