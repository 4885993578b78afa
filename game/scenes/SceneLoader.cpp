#include "game/scenes/SceneLoader.h"

#include "battle/pools/PoolSpawner.h"
#include "battle/spawners/UI_EffectSpawner.h"
#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"
#include "game/root/GameManager.h"
#include "game/scenes/LoadingManager.h"
#include "services/quests/QuestSystemSO.h"
#include "town/TownBattle.h"
#include "town/TownManager.h"
#include "ui/hud/NavigationConnector.h"

COMPONENT(SceneLoader)

SceneType SceneLoader::NowScene() {
  if (Exists() && Instance().nextScene) return *Instance().nextScene;
  return EnumParse<SceneType>(Scenes::Current()).value_or(SceneType::End);
}

bool SceneLoader::IsBattle() {
  const SceneType now = NowScene();
  return now != SceneType::End &&
         (static_cast<int>(now) & static_cast<int>(SceneType::Battle_Flag)) != 0;
}

void SceneLoader::LoadScene(SceneType type, int, Callback<void()> onLoaded) {
  if (!Instance().isSceneLoading) Instance().Change(type, std::move(onLoaded)).Forget();
}

Task<> SceneLoader::Change(SceneType type, Callback<void()> onLoaded) {
  const bool leavesHub = NowScene() == SceneType::FieldTest;
  if (leavesHub && TownManager::Battle) TownManager::Battle->StopBattle();
  isSceneLoading = true;
  LoadingManager::Instance().Show(true);
  // The hub's panels, before the next scene has any.
  if (leavesHub) NavigationConnector::HideAll();
  co_await NextFrame();

  nextScene = type;
  Scenes::Load(EnumName(type));
  while (Scenes::IsLoading()) {
    onProgress(0);
    co_await NextFrame();
  }
  Time::SetScale(1);
  onProgress = {};
  nextScene.reset();
  isSceneLoading = false;

  // Whatever fails in the new scene, the player gets to see it.
  const auto run = [](auto&& step) {
    Guard(step, [] { return "what follows a change of scenes"; });
  };
  run([&] { onLoaded(); });
  for (const auto& spawner : Scenes::FindAllActive<PoolSpawner>()) run([&] { spawner->Init(); });
  if (Tandrel::GameManager::Exists())
    run([] { Tandrel::GameManager::Instance().questSystem->waitRefresh = true; });
  co_await NextFrame();
  if (Tandrel::GameManager::Exists())
    run([] {
      if (const auto spawner = Tandrel::GameManager::Instance().UiEffectSpawner()) spawner->Init();
    });
  LoadingManager::Instance().Hide();
}
