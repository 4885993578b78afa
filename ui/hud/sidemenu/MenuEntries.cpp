#include "ui/hud/sidemenu/MenuEntries.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/server/FirebaseManager.h"
#include "liveops/events/GameEventModel.h"
#include "liveops/quests/QuestModel.h"
#include "liveops/store/StoreModel.h"

COMPONENT(MenuMailBox)
COMPONENT(MenuRepeatQuest)
COMPONENT(MenuAttendance)
COMPONENT(MenuCurrencyInfo)
COMPONENT(MenuOffline)
COMPONENT(MenuOption)
COMPONENT(MenuButton)

bool MenuMailBox::HasMail() { return FirebaseManager::Instance().isMailAlarm; }
bool MenuRepeatQuest::HasReward() { return QuestModel::CheckDailyQuestGetAvailableReward(); }
bool MenuAttendance::HasGift() {
  const auto board = GameEventModel::GetAttendanceInfo(GameEventModel::everlasting);
  return board && board->CheckAlarm();
}

BaseNavigationPanelItem& MenuAttendance::_Refresh() {
  const auto board = GameEventModel::GetAttendanceInfo(GameEventModel::everlasting);
  Owner().SetActive(board && board->isOn());
  return MenuEntry::_Refresh();
}

bool MenuButton::IsCalling() const {
  return MenuMailBox::HasMail() || MenuRepeatQuest::HasReward() ||
         StoreModel::CanFirstPurchaseReward() || MenuAttendance::HasGift();
}

void MenuEntry::OnCreate() {
  FirebaseManager::Instance().onMailChanged += {this, &MenuEntry::_Refresh};
}

BaseNavigationPanelItem& MenuEntry::_Refresh() {
  if (alarm) alarm->SetActive(IsCalling());
  return *this;
}

BaseNavigationPanelItem& MenuEntry::_SetEvent(NavigationCallback value) {
  onEvent = std::move(value);
  return *this;
}
