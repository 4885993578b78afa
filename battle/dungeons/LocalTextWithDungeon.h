#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "tables/dungeons/DungeonType.h"

class Text;

struct DungeonTypeAndKey {
  // A text key.
  std::string identifier;
  DungeonType dungeonType = DungeonType::None;
  FIELDS(identifier, dungeonType)
};

// Beside a text: what it says depends on the dungeon that is fought.
class LocalTextWithDungeon : public Component {
 public:
  // For all that the array does not name, whose names come in the place of "{0}"; nothing when
  // blank.
  std::string defaultIdentifier;
  std::vector<DungeonTypeAndKey> array;
  FIELDS(defaultIdentifier, array)

 protected:
  void OnEnable() override;

 private:
  std::string FindIdentifier() const;

  Ref<Text> label;
};
