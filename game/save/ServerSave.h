#pragma once

#include "engine/core/Object.h"
#include "game/save/SaveStore.h"

// The save on the game server. What it held was read while the player signed in.
class ServerSave : public SaveStore, public Object {
 public:
  Found Load(const std::function<bool(const JsonValue& document)>& take) override;
  void Save(Parts parts) override;
  std::vector<SaveType> TakeFailed() override { return std::exchange(failed, {}); }
  // Into a file on the device.
  bool SetAside() override;

 private:
  std::vector<SaveType> failed;
};
