#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

struct UI_ObjectContainerItem {
  // Of the object, somewhere below the container.
  std::string name;
  float defaultDuration = 0;
  FIELDS(name, defaultDuration)
};

// Shows one of several things for a while.
class UI_ObjectContainer : public Component {
 public:
  std::vector<UI_ObjectContainerItem> items;
  FIELDS(items)

  static constexpr float usual = -1;

  // In seconds of game time; for good when 0 or less. An earlier, shorter call still ends it.
  void Show(const std::string& name, float duration = usual);
};
