#pragma once

#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Ref.h"

class SceneObject;

// How large a row of cards is, and how far apart they stand, on screens of a shape: tall ones have
// room for larger cards. In templates from the widest to the tallest:
//
//   <fits aspect="0.56" scale="0.8" spacing="40.6"/>
//   <fits aspect="0" scale="1" spacing="40.6"/>
struct GridFit {
  // The least width / height.
  float aspect = 0;
  float scale = 1;
  float spacing = 0;
  FIELDS(aspect, scale, spacing)

  static void Apply(const std::vector<GridFit>& fits, const Ref<SceneObject>& grid);
};
