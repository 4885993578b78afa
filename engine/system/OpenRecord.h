#pragma once

#include <vector>

#include "engine/system/JsonValue.h"

// The base of saved records that lose nothing: keys that none of their fields is for are written
// again after the fields. Another version of the game may know them.
struct OpenRecord {
  std::vector<JsonValue::Member> unknownFields;
};
