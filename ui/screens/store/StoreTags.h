#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Text;

// What speaks for a product: that it is new, or what it is worth.
class StoreTags : public Component {
 public:
  // "new", "hot", "best" and "limited".
  std::vector<Ref<SceneObject>> tags;
  Ref<SceneObject> sale;
  Ref<Text> saleValue;
  FIELDS(tags, sale, saleValue)

  void Set(const std::string& product);
};
