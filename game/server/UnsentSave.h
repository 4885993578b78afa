#pragma once

#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/core/Fields.h"
#include "engine/system/JsonValue.h"

// Another device has gone on from the same save while this one could not send what was done here.
// The player chooses: neither is thrown away unasked.
struct SavesDiffer {
  const JsonValue& here;
  const JsonValue& there;
  Callback<void(bool isHere)> onChoice;
};

// A player's whole save on this device, for as long as a server elsewhere lacks any of it. Whatever
// ends the game before it has arrived, the next start goes on from here.
class UnsentSave {
 public:
  explicit UnsentSave(const std::string& userID);

  // As it was to be written: where to, by which writer, and all parts.
  struct Content {
    int server = 0;
    int64_t writer = 0;
    JsonValue parts;
    FIELDS(server, writer, parts)
  };
  // Server 0 when there is nothing.
  Content Read() const;
  bool Keep(std::string_view content) const;
  void Drop() const;
  // What the player has not chosen lies beside it from now on, should he have tapped the wrong one.
  void Leave(std::string_view save) const;
  // Nothing is left of either.
  void Erase() const;

 private:
  std::string path;
};
