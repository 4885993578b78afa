#pragma once

#include "engine/content/Assets.h"
#include "engine/core/AssetFolder.h"
#include "engine/system/Storage.h"

// Brings the templates and data of what stands on the shelf, which the game itself does not find,
// for as long as the run lasts.
struct Shelf {
  Shelf() {
    for (const char* folder : {"templates", "data"})
      for (const auto& [name, path] : ListFiles(AssetFolder() + "/../shelf/" + folder, {".xml"}))
        Assets::Define(folder, name, *ReadFile(path));
  }
};
