/*
 * Reads the name of the engine's current scene as a SceneType, or End when it matches none.
 */
#include "startup/scenes/SceneLoader.h"

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"

SceneType SceneLoader::NowScene() {
  return EnumParse<SceneType>(Scenes::Current()).value_or(SceneType::End);
}

void SceneLoader::LoadScene(SceneType, int, Callback<void()>) { NotBuiltYet("changing scenes"); }
