/*
 * Sets the camera's size when the resolution differs from the last one handled. The one at
 * creation counts as handled, so the camera keeps its own size until the first change.
 */
#include "shelf/cameras/ScaleCamera.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"

COMPONENT(ScaleCamera)

void ScaleCamera::OnCreate() { newRes = Screen::Size(); }

void ScaleCamera::OnUpdate() {
  const Vec2 screen = Screen::Size();
  const Ref<Camera> camera = Owner().Find<Camera>();
  // The resolution is remembered only past this point, so a missing camera is looked for again in
  // the next frame.
  if (screen == newRes || screen.x <= 0 || !camera) return;
  newRes = screen;
  float height = static_cast<float>(targetSize);
  if (landscape) {
    // For a target of 960 on 1920 x 1080 this gives 540, and the size becomes 540 / 100 * 0.5 =
    // 2.7.
    newHeight = static_cast<int>(std::nearbyint(height / screen.x * screen.y));
    height = static_cast<float>(newHeight);
  }
  camera->size = height / pixelsToUnits * 0.5f;
}
