#include "game/scenes/SceneLoader.h"

#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"
#include "game/root/GameCourse.h"
#include "game/scenes/LoadingManager.h"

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
  if (NowScene() == SceneType::FieldTest) GameCourse::LeaveHub();
  isSceneLoading = true;
  LoadingManager::Instance().Show(true);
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
  run(&GameCourse::BeginScene);
  co_await NextFrame();
  run(&GameCourse::ShowScene);
  LoadingManager::Instance().Hide();
}
