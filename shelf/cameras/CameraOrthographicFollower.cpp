/*
 * Listens to the main camera's size while enabled, and moves its object up or down by the
 * difference from the default size.
 */
#include "shelf/cameras/CameraOrthographicFollower.h"

#include "battle/field/MainCameraBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/field/Camera.h"

COMPONENT(CameraOrthographicFollower)

void CameraOrthographicFollower::OnEnable() {
  // Looked up at the first enabling only, and kept from then on.
  if (!mainCameraBehaviour)
    mainCameraBehaviour = Camera::Main()->Owner().FindAbove<MainCameraBehaviour>();
  mainCameraBehaviour->onCameraOrhtographicSizeChanged.Rebind(
      {this, &CameraOrthographicFollower::Follow});
}

void CameraOrthographicFollower::OnDisable() {
  if (mainCameraBehaviour)
    mainCameraBehaviour->onCameraOrhtographicSizeChanged -=
        {this, &CameraOrthographicFollower::Follow};
}

void CameraOrthographicFollower::Follow(float size) {
  // With a default of 5, a size of 7 gives 2 and a size of 4 gives -1. The height is set, not
  // added to, so repeated calls do not add up.
  const float rise = size - mainCameraBehaviour->defaultOrthographicSize();
  Owner().SetLocalPosition({0, rise, Owner().LocalPosition().z});
}
