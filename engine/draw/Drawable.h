#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"

class Painter;

// A component that shows something. On a screen canvas the tree decides who lies in front: children
// before their parents, later siblings before earlier ones. On the field the sorting layer decides,
// then the order within it.
class Drawable : public Component {
 public:
  // Multiplies what is drawn.
  Color color;
  // One of Renderer::SetSortingLayers, back to front; the first when empty.
  std::string sortingLayer;
  int sortingOrder = 0;
  FIELDS(color, sortingLayer, sortingOrder)

  // In the object's own space, where (0, 0) is the point that its position means, in canvas units:
  // on the field 100 of them make a world unit.
  virtual void Draw(Painter& painter) = 0;
  // When all below has been drawn.
  virtual void DrawOver(Painter& painter) { static_cast<void>(painter); }

  Drawable* AsDrawable() final { return this; }
};
