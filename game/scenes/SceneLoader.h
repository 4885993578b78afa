#pragma once

#include <optional>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"
#include "engine/core/Task.h"
#include "framework/base/Singleton.h"

// The scenes, stored under these names. Battles carry the flag.
ENUM(SceneType, FieldTest = 0, Intro = 1, Battle_Flag = 16, NormalStage = 17, Dungeon = 20,
     WorldBoss = 24, EventDungeon = 27, End = 28)

// Changes the scenes, behind the loading overlay.
class SceneLoader : public Singleton<SceneLoader> {
 public:
  // The scene that is there, or on its way; End for one that is none of the game's.
  static SceneType NowScene();
  static bool IsBattle();

  // Returns at once. A request while a scene is on its way is dropped. onLoaded runs in the new
  // scene, whose objects have started by then.
  static void LoadScene(SceneType type, int loadingNum = 0, Callback<void()> onLoaded = {});
  // Makes sure that there is one.
  static void Set() { Instance(); }

  // Hears how much is loaded, from 0 to 1, until the next scene is there.
  Callback<void(float)> onProgress;
  bool isSceneLoading = false;

 private:
  Task<> Change(SceneType type, Callback<void()> onLoaded);

  // From the moment when the old one begins to go.
  std::optional<SceneType> nextScene;
};
