#include "game/root/GameManager.h"

#include "battle/WorldBossInfo.h"
#include "battle/spawners/UI_EffectSpawner.h"
#include "battle/stages/DungeonModel.h"
#include "characters/hero/McSkillModel.h"
#include "engine/Engine.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "framework/saved/UserInfoDateTimeOffset.h"
#include "framework/time/ScheduleSystem.h"
#include "game/cheats/CheatSO.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventorySystemSO.h"
#include "game/root/GameConfig.h"
#include "game/root/IBattle.h"
#include "game/save/UserInfoModel.h"
#include "game/server/FirebaseManager.h"
#include "game/settings/GameSetting.h"
#include "game/stats/StatusConnector.h"
#include "progression/gear/AlarmManager.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/offline/AfkModel.h"
#include "progression/stones/SpiritStoneLoaderSO.h"
#include "services/AdvertisementSystem.h"
#include "services/GameEventSystem.h"
#include "services/MailSystem.h"
#include "services/StoreModel.h"
#include "services/quests/QuestSystemSO.h"
#include "startup/IntroScene.h"
#include "town/TownManager.h"
#include "ui/hud/BattlePower.h"
#include "ui/hud/NavigationConnector.h"
#include "ui/hud/menu/BottomConnector.h"
#include "ui/kit/popup/PopupConnector.h"
#include "ui/kit/standard/Popup_Alarm.h"
#include "ui/screens/saves/SaveNotice.h"

COMPONENT(Tandrel::GameManager)

namespace Tandrel {

namespace {

constexpr double secondsBetweenBanners = 0.3;
const Duration mailInterval = Duration::OfMinutes(5);
const Duration mailExpiry = Duration::OfDays(15);

}  // namespace

void GameManager::OnCreate() {
  if (instance) {
    Owner().Destroy();
    return;
  }
  instance = this;
  Owner().KeepAcrossScenes();
  try {
    StartUp();
  } catch (...) {
    // Half a game would be played for hours and save nothing.
    Engine::Quit();
    throw;
  }
}

void GameManager::StartUp() {
  FirebaseManager::Instance().InitFirebase();
  isUserInfoPlanned = *IntroScene::num == 1;

  gameConfig->Set();
  // Whatever the state holds is found here: without it the state must not be loaded.
  inventorySystem->Set();
  userInfo->Init();

  statusConnector->Set();
  inventorySystem->SetAfterUserInfo();
  requirementSystem->Set();
  StoreModel::SubscribeRequirement();
  advertisementSystem->SetInfo();
  statusConnector->Calculate();

  mailSystem = std::make_unique<MailSystem>(mailInterval, mailExpiry);
  worldBossInfo = std::make_unique<WorldBossInfo>();
  Screen::SetFrameRate(60);
  Screen::SetCanSleep(false);
  // The first banner tells what has changed since now.
  statusConnector->SetBattlePower();
  SceneLoader::Set();
  alarmManager = std::make_unique<AlarmManager>();
}

void GameManager::OnStart() {
  SaveNotice::ShowIfNeeded();
  questSystem->Set();
  gameEventSystem = std::make_unique<GameEventSystem>();
  gameEventSystem->Set();
  StartDaily();
  auto& schedule = Orvik::ScheduleSystem::Instance();
  schedule.AddScheduleForHour({this, &GameManager::HourlyRefresh});
  schedule.AddScheduleForDay({this, &GameManager::DailyRefresh});
}

void GameManager::OnUpdate() {
  if (nowBattle) nowBattle->UpdateBattle();
  if (std::exchange(isNextFrame, false)) questSystem->RefreshIndisReal();
  if (std::exchange(questSystem->waitRefresh, false)) isNextFrame = true;
  if (Input::WasPressed(Key::Back)) GoBack();
}

void GameManager::OnPause(bool isPaused) {
  // Whoever leaves the game may never come back to it: the device ends it without a word.
  if (IsRoot() && isPaused) userInfo->SaveAll();
}

void GameManager::OnQuit() {
  if (IsRoot()) userInfo->SaveAll();
}

void GameManager::OnDestroy() {
  if (alarmManager) alarmManager->Dispose();
}

bool GameManager::isDevBuild() const { return gameConfig->isDevBuild; }

Ref<BackgroundBehaviour> GameManager::Background() const {
  return nowBattle ? nowBattle->Background() : nullptr;
}
Ref<::EnemySpawner> GameManager::EnemySpawner() const {
  return nowBattle ? nowBattle->EnemySpawner() : nullptr;
}
Ref<::CharacterSpawner> GameManager::CharacterSpawner() const {
  return nowBattle ? nowBattle->CharacterSpawner() : nullptr;
}
Ref<UI_EffectSpawner> GameManager::UiEffectSpawner() const {
  if (isBattleScene()) return nowBattle ? nowBattle->UIEffectSpawner() : nullptr;
  return TownManager::Instance ? TownManager::Instance->UIEffectSpawner : nullptr;
}
bool GameManager::CanUpdate() const { return nowBattle && nowBattle->IsGameOn(); }

void GameManager::ChangeBattle(IBattle& battle) {
  if (nowBattle) nowBattle->EndBattle();
  nowBattle = &battle;
  battle.ReadyBattle();
}

void GameManager::ReadyBattlePower(float autoShow) {
  if (Time::Game() - battlePowerReadyTime < secondsBetweenBanners) return;
  battlePowerReadyTime = Time::Game();
  if (autoShow > 0)
    Orvik::ScheduleSystem::Instance().AddScheduleInGame(Time::Game() + autoShow,
                                                        {this, &GameManager::ShowBattlePower});
}

void GameManager::ShowBattlePower() { BattlePower::Show(); }

void GameManager::SetStatusRefresh() { EquipmentModel::SetStatus(*userInfo, *statusConnector); }

void GameManager::StartDaily() {
  if (UserInfoModel::isToday()) return;
  questSystem->InitDailyQuest();
  DungeonModel::DailyRefresh();
  StoreModel::DailyRefresh();
  FinishDay();
}

void GameManager::DailyRefresh() {
  if (UserInfoModel::isToday()) return;
  questSystem->SetDailyQuest();
  DungeonModel::DailyRefresh();
  StoreModel::DailyRefresh();
  gameEventSystem->DailyRefresh();
  FinishDay();
}

void GameManager::FinishDay() {
  userInfo->dailyRefreshDate->Set(DateTimeUtil::Now(), "Refresh");
  RequirementItemSO::Get(E_Requirement::DailyConnect)->LogValue(1);
  userInfo->SaveToServer(SaveType::Core, SavePriority::High);
}

void GameManager::HourlyRefresh() { gameEventSystem->RefreshEvent(); }

void GameManager::GoBack() {
  if (PopupConnector::IsOpen()) {
    PopupConnector::Hide();
  } else if (BottomConnector::IsOpen()) {
    BottomConnector::Hide();
  } else if (NavigationConnector::IsOpen()) {
    NavigationConnector::Hide();
  } else if (const auto popup = PopupConnector::Show<Popup_Alarm>()) {
    popup->SetTitle("popup_title_game_exit")
        .SetInfo("popup_desc_game_exit")
        .SetButtonConfirm("common_btn_comfirm")
        .SetButtonCancel("common_btn_cancel")
        .SetEvent({this, [](GameManager& self, const PopupEventDataPtr&, PopupEventType answer) {
                     if (answer != PopupEventType::Confirm) return;
                     self.userInfo->SaveAll();
                     Engine::Quit();
                   }});
  }
}

}  // namespace Tandrel
