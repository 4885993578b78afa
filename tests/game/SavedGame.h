#pragma once

#include <filesystem>
#include <fstream>
#include <optional>
#include <stdexcept>

#include "engine/content/Template.h"
#include "engine/driver/Driver.h"
#include "engine/system/Storage.h"
#include "framework/saved/UserInfoString.h"
#include "framework/time/DateTimeUtil.h"
#include "game/save/UserInfoModel.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/items/CurrencyType.h"
#include "tests/ComesTrue.h"

// The game on the test's own device, to be started and ended again and again:
//
//   SavedGame game;
//   game.State().gold->Add(5, "");
//   game.Restart();
class SavedGame {
 public:
  // With a scene around the root, or nothing but the root.
  explicit SavedGame(const char* scene = "") : scene(scene) { Start(); }
  // Not started yet.
  explicit SavedGame(std::nullopt_t, const char* scene = "") : scene(scene) {}
  virtual ~SavedGame() = default;

  virtual void Start() {
    driver.emplace(scene);
    if (scene.empty()) Template("GameManager").Make();
  }
  // As closing the window does.
  void End() { driver.reset(); }
  void Restart() {
    End();
    Start();
  }
  void Run(double seconds) {
    for (double left = seconds; left > 0; left -= 0.1) driver->Frame(0.1);
  }

  // For what waits until something is on the disk.
  bool PlayUntil(const std::function<bool()>& isSo) {
    return ComesTrue(isSo, [this] { driver->Frame(); });
  }

  // As a device that slept does it.
  void PassDays(double days) {
    driver->Frame(days * 24 * 3600);
    Run(2);
  }

  // The player takes that name, and all that there was to save until now is on the disk.
  void SaveAs(const std::string& name) {
    State().userName->Set(name, "");
    State().SaveAll();
    if (!ComesTrue([&] { return Text().find(name) != std::string::npos; }))
      throw std::runtime_error("nothing is saved");
  }

  Driver& Screen() { return *driver; }

  static UserInfoModel& State() { return UserInfoModel::Instance(); }

  std::string File(const std::string& name = "userInfo.json") const {
    return StorageFolder() + "/" + name;
  }
  std::string Text(const std::string& name = "userInfo.json") const {
    return ReadFile(File(name)).value_or("");
  }
  void Write(const std::string& name, std::string_view text) const {
    std::ofstream(File(name), std::ios::binary) << text;
  }

 protected:
  const std::string scene;
  std::optional<Driver> driver;
};
