#pragma once

#include "engine/core/Component.h"

class GameConfig;
class UserInfoModel;

namespace Tandrel {

// The game's root: it comes with the hub scene, outlives every scene after that, and holds what
// there is one of in the whole game.
class GameManager : public Component {
 public:
  // Before the hub scene has made it, asking ends the callback that asks.
  static GameManager& Instance() { return *instance; }
  static bool Exists() { return static_cast<bool>(instance); }

  // Keeps the whole state in a file on the device instead of on the game server.
  bool isLocalData = false;
  // Plays with a prepared state, of which nothing is saved.
  bool isUserInfoPlanned = false;
  Ref<UserInfoModel> userInfo;
  Ref<GameConfig> gameConfig;
  FIELDS(isLocalData, userInfo, gameConfig)

  bool isDevBuild() const;

  // Shows the player what a change did to his battle power, so many seconds from now.
  void ReadyBattlePower(float autoShow);

 protected:
  void OnCreate() override;
  void OnPause(bool isPaused) override;
  void OnQuit() override;

 private:
  bool IsRoot() const { return instance.Get() == this; }

  static inline Ref<GameManager> instance;
};

}  // namespace Tandrel
