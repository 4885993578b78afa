#pragma once

#include "engine/core/Component.h"

class Camera;
class Canvas;

// A scene's views by their names: the camera on its field, and the canvas on which its screens
// stand. One to a scene; a later scene's takes the place of an earlier one's.
class CameraManager : public Component {
 public:
  Ref<Camera> main;
  Ref<Canvas> ui;
  FIELDS(main, ui)

  // Empty in scenes without one.
  static Ref<CameraManager> Instance() { return instance; }

 protected:
  void OnCreate() override { instance = this; }

 private:
  static inline Ref<CameraManager> instance;
};
