#pragma once

#include <string>

#include "engine/core/Component.h"

class Drawable;

// Lifts a unit in front of the darkness of a transformation, until it is stopped, the battle is
// over or the unit is gone.
class SpineSortingController : public Component {
 public:
  void Stop();

  // What decides where a figure lies on the field: the group that it belongs to, or the figure.
  static Ref<Drawable> RendererOf(const SceneObject& figure);

 protected:
  void OnEnable() override;
  void OnUpdate() override;
  void OnDisable() override { Stop(); }

 private:
  Ref<Drawable> nowRenderer;
  std::string oriSortingLayer;
};
