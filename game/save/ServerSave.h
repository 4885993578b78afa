#pragma once

#include "game/save/SaveStore.h"

// The save on the game server. What it held was read while the player signed in.
class ServerSave : public SaveStore {
 public:
  Found Load(const std::function<bool(const JsonValue& document)>& take) override;
  void Save(Parts parts) override;
  // None: what is on its way is sent until it arrives.
  std::vector<SaveType> TakeFailed() override { return {}; }
  bool IsStored() const override;
  bool IsRefused() const override;
  // Into a file on the device.
  bool SetAside() override;
};
