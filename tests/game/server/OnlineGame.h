#pragma once

#include <gtest/gtest.h>

#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "game/server/FirebaseManager.h"
#include "tests/game/SavedGame.h"

// The game of a player who has signed in: as a guest, unless this device knows him already.
class OnlineGame : public SavedGame {
 public:
  explicit OnlineGame(const char* scene = "") : SavedGame(std::nullopt, scene) { Start(); }
  explicit OnlineGame(std::nullopt_t, const char* scene = "") : SavedGame(std::nullopt, scene) {}

  void Start() override {
    driver.emplace();
    SignIn(*driver);
    if (scene.empty()) {
      Template("GameManager").Make();
    } else {
      Scenes::Load(scene);
      driver->Frame();
      driver->Frame();
    }
  }

  // As the title does it.
  static void SignIn(Driver& driver) {
    const Completion<> isDone;
    const auto enter = [](FirebaseManager& server, Completion<> done) -> Task<> {
      co_await server.InitFirebase();
      if (server.GetUserId().empty()) co_await server.LoginAsGuestAsync({}, {});
      int chosen = FirebaseManager::maxServerCount;
      for (int index = chosen; index > 0; --index) {
        if (co_await server.GetUserDatabaseAsync(index) != DatabaseFetchResult::Success) continue;
        chosen = index;
        break;
      }
      server.SetMyDatabase(chosen);
      done.Set(true);
    };
    enter(FirebaseManager::Instance(), isDone).Forget();
    ASSERT_TRUE(driver.RunUntil([&] { return isDone.IsSet(); })) << "nobody signs in";
  }
};
