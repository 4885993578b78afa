#include "startup/ContentCheck.h"

#include <algorithm>

#include "engine/content/Assets.h"
#include "engine/core/AssetFolder.h"
#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/driver/Driver.h"
#include "engine/sound/AudioClip.h"
#include "engine/system/JsonValue.h"
#include "engine/system/Storage.h"
#include "game/save/SavedState.h"
#include "tables/layer/Tables.h"

std::vector<std::string> CheckContent() {
  // What is read before its own check comes tells its faults here, and never again.
  const LogCapture log;
  const Driver game;
  std::vector<std::string> faults = Tables::Check();
  const auto add = [&](const std::string& fault) {
    if (std::ranges::find(faults, fault) == faults.end()) faults.push_back(fault);
  };
  std::ranges::for_each(Assets::Check(), add);
  Sprites::Check();
  AudioClip::Check();
  const std::string save = AssetFolder() + "/saves/userInfo.json";
  try {
    SavedState().Read(JsonValue::Parse(ReadFile(save).value_or("")));
  } catch (const std::exception& failure) {
    add(save + ": " + failure.what());
  }
  for (const LogCapture::Line& line : log.Lines())
    if (line.level == LogLevel::Error) add(line.text);
  return faults;
}
