#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

// The scenes, stored under these names. Battles carry the flag.
ENUM(SceneType, FieldTest = 0, Intro = 1, Battle_Flag = 16, NormalStage = 17, Dungeon = 20,
     WorldBoss = 24, EventDungeon = 27, End = 28)

class SceneLoader {
 public:
  // The scene that is there, or on its way; End for one that is none of the game's.
  static SceneType NowScene();
  static bool IsBattle() {
    return static_cast<int>(NowScene()) & static_cast<int>(SceneType::Battle_Flag) &&
           NowScene() != SceneType::End;
  }
  static void LoadScene(SceneType type, int loadingNum = 0, Callback<void()> onLoaded = {});
};
