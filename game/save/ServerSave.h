#pragma once

#include "game/save/SaveStore.h"

// The save on the game server. What it held was read while the player signed in.
class ServerSave : public SaveStore {
 public:
  Found Load(const std::function<bool(const JsonValue& document)>& take) override;
  void Save(Parts parts) override;
  // What the server refused; all else is sent until it arrives.
  std::vector<SaveType> TakeFailed() override;
  bool IsStored() const override;
  SaveFault Fault() const override;
  // Into a file on the device.
  bool SetAside() override;
  static std::string AsidePath();
};
