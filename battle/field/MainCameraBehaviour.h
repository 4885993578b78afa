#pragma once

#include "engine/core/Component.h"
#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/motion/Tween.h"

class Awesome2DCamera;
class BackgroundFX;
class BackgroundSO;
class Camera;
class SceneObject;

ENUM(BackgroundFXParticleStateType, Default = 0, Moving = 1, Transition = 2)

// The eye of a battle. It looks ahead while the party walks, draws back for big things, and shows
// more of the field on tall screens. Its object glides after a target; the camera, below it,
// shakes.
class MainCameraBehaviour : public Component {
 public:
  Ref<Awesome2DCamera> awesome2DCamera;
  Ref<Camera> main;
  // Carries the camera to the left and up.
  Maybe<SceneObject> rail;
  float minOrthographicSize = 3.5f;
  float maxOrthographicSize = 6.57f;
  float orthographicTweenDuration = 0.3f;
  FIELDS(awesome2DCamera, main, rail, minOrthographicSize, maxOrthographicSize,
         orthographicTweenDuration)

  // With the new size.
  Event<float> onCameraOrhtographicSizeChanged;
  // While a boss is there, the view stays as it is.
  bool isBossOrth = false;

  void SetBackground(Ref<BackgroundSO> background);
  void SetBackgroundFxState(BackgroundFXParticleStateType state);

  void SetMainCamTargetPosition(Vec2 position);
  void SetMainCamTargetPositionToMove(bool isMove);

  // The whole line-up moves to the right and down: great wings and tails reach far behind the hero,
  // and horns up to the boards.
  void MakeRoomForBeast(bool isBeast);

  void SetMcMoveOrthographicSize(bool isMove);
  void SetMainCamDefaultSize();
  // Half the height of the view on a 9:16 screen, within its bounds.
  void SetMainCamSize(float targetSize, bool isImmediateAction);
  void KillTween() { zoom.Kill(); }

  // What a taller screen than 9:16 multiplies all sizes by.
  static float AdjustFactor();
  float adjustFactor() const { return factor; }
  float defaultOrthographicSize() const { return defaultSize; }

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  // The window has another shape now.
  void FitScreen();
  void Show(double size);
  // Fits the effect before the camera to the zoom.
  void FitBackgroundFx(bool isBig);

  float factor = 1;
  float defaultSize = 0;
  // As last asked for.
  float wantedSize = 0;
  Tween zoom;
  Ref<BackgroundSO> backgroundSO;
  Ref<BackgroundFX> backgroundFX;
  bool isBackgroundFXBig = false;
  bool hasRoomForBeast = false;
  BackgroundFXParticleStateType nowBackgroundStateType = BackgroundFXParticleStateType::Default;
};
