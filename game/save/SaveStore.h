#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "game/save/SaveType.h"

class JsonValue;

// Why the last save could not be stored: the server cannot be reached, or this device takes nothing
// more, for its disk is full or nobody may write there.
enum class SaveFault { None, Server, Device };

// Where the player's state lies between two runs of the game.
class SaveStore {
 public:
  virtual ~SaveStore() = default;

  enum class Found {
    Nothing,     // there never was a save: a new player
    Newest,      // as it was saved last
    Older,       // the newest could not be read, but the one before it
    Unreadable,  // something is there, and nobody can read it
  };
  // Hands over what is stored, the newest first, until `take` returns that it could use it.
  virtual Found Load(const std::function<bool(const JsonValue& document)>& take) = 0;

  // Each part with its JSON text.
  using Parts = std::vector<std::pair<SaveType, std::string>>;
  // Stores these parts and leaves the others as they are: all of them, or none. Returns at once;
  // the work goes on behind it.
  virtual void Save(Parts parts) = 0;
  // The parts that could not be stored since this was last asked. They have to be saved again.
  virtual std::vector<SaveType> TakeFailed() = 0;
  // Whether all that it was given is stored.
  virtual bool IsStored() const = 0;
  virtual SaveFault Fault() const { return SaveFault::None; }

  // Puts what could not be read where nobody writes over it, so that a new player can begin. False
  // when that is impossible.
  virtual bool SetAside() = 0;
};
