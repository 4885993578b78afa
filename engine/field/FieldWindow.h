#pragma once

#include "engine/draw/Drawable.h"

// Shows a stage of its own on a screen canvas: what stands on it is drawn as on the field, with the
// field's units, layers and effects, and no camera sees it.
class FieldWindow : public Drawable {
 public:
  void Draw(Painter& painter) override;

 protected:
  SceneObject& Stage() const { return *stage; }
  void OnCreate() override;
  void OnDestroy() override;

 private:
  Ref<SceneObject> stage;
};
