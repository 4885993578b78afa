/*
 * Steers the battle's camera: where its target stands, how much it sees, and the effect that
 * drifts before it. Sizes are asked for as on a 9:16 screen; SetMainCamSize multiplies them by
 * factor, keeps them within the bounds and hands them to Show, at once or through a tween. Show
 * tells the listeners and refits the effect when the view passes defaultSize. The bounds and
 * defaultSize already contain factor, while wantedSize does not, and FitScreen relies on that when
 * the screen changes shape.
 */
#include "battle/field/MainCameraBehaviour.h"

#include <algorithm>
#include <cmath>

#include "battle/field/BackgroundBehaviour.h"
#include "battle/field/BackgroundFX.h"
#include "battle/field/BackgroundSO.h"
#include "engine/content/ContentType.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"
#include "engine/field/Particles.h"
#include "framework/motion/Awesome2DCamera.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"

COMPONENT(MainCameraBehaviour)

using enum BackgroundFXParticleStateType;

namespace {

const Vec3 beastRoom{-0.75f, 0.35f, 0};
constexpr double railSeconds = 0.35;

}  // namespace

float MainCameraBehaviour::AdjustFactor() {
  constexpr float usualAspect = 9.f / 16;
  const Vec2 screen = Screen::Size();
  // 1080 by 1920 gives 1, and 1080 by 2400 gives 1.25. Wider screens stay at 1.
  return std::max(1.f, usualAspect * screen.y / screen.x);
}

void MainCameraBehaviour::OnCreate() {
  factor = AdjustFactor();
  // Multiplied in place, so this may happen only once; later changes go through FitScreen.
  minOrthographicSize *= factor;
  maxOrthographicSize *= factor;
  defaultSize = factor * GameConfig::Instance()->defaultOrthographicSize;
  // Kept without the factor, so that FitScreen can ask for the same size again under a new one.
  wantedSize = main->size / factor;
  if (!awesome2DCamera->target) awesome2DCamera->target = &SceneObject::Create("CameraTarget");
}

void MainCameraBehaviour::OnUpdate() {
  constexpr float tolerance = 0.001f;
  if (std::abs(AdjustFactor() - factor) > tolerance) FitScreen();
}

void MainCameraBehaviour::FitScreen() {
  // The stored sizes hold the old factor, so they take only the ratio: from 1.25 to 1.5 it is 1.2.
  // The factor itself is in the loop too and so becomes the new one.
  const float change = AdjustFactor() / factor;
  for (float* size : {&factor, &minOrthographicSize, &maxOrthographicSize, &defaultSize})
    *size *= change;
  // Only after the loop, since it reads the new factor and bounds. It also ends a zoom that was
  // heading for a size of the old shape.
  SetMainCamSize(wantedSize, true);
  if (backgroundFX) backgroundFX->Owner().SetLocalScale(backgroundSO->fxDefaultScale * factor);
  if (!Tandrel::GameManager::Exists()) return;
  // The ground takes the ratio on top of the scale it has, while the effect above is set afresh
  // from its default.
  if (const auto ground = Tandrel::GameManager::Instance().Background())
    ground->Owner().SetLocalScale(ground->Owner().LocalScale() * change);
}

// --- Where it looks ---

void MainCameraBehaviour::SetMainCamTargetPosition(Vec2 position) {
  awesome2DCamera->target->SetPosition(position);
}

void MainCameraBehaviour::SetMainCamTargetPositionToMove(bool isMove) {
  SetMainCamTargetPosition({isMove ? GameConfig::Instance()->cameraXInMove : 0, 0});
  const auto wanted = isMove ? Moving : Default;
  // Walking or standing does not end a Transition; that takes SetMainCamDefaultSize or a direct
  // call of SetBackgroundFxState.
  if (nowBackgroundStateType != Transition && nowBackgroundStateType != wanted)
    SetBackgroundFxState(wanted);
}

void MainCameraBehaviour::MakeRoomForBeast(bool isBeast) {
  // Asking again for the same state must not start the move anew.
  if (!rail || isBeast == hasRoomForBeast) return;
  hasRoomForBeast = isBeast;
  // He transforms while game time almost stands still.
  Tween::MoveLocal(rail, isBeast ? beastRoom : Vec3(), railSeconds)
      .Ease(Ease::InOutQuad)
      .RealTime();
}

// --- How much it sees ---

void MainCameraBehaviour::SetMcMoveOrthographicSize(bool isMove) {
  const auto& config = *GameConfig::Instance();
  SetMainCamSize(isMove ? config.runCameraOrhthographicSize : config.defaultOrthographicSize,
                 false);
}

void MainCameraBehaviour::SetMainCamDefaultSize() {
  // While a boss holds the view, a Transition is not ended here either.
  if (isBossOrth) return;
  if (nowBackgroundStateType == Transition) SetBackgroundFxState(Default);
  SetMainCamSize(GameConfig::Instance()->defaultOrthographicSize, false);
}

void MainCameraBehaviour::SetMainCamSize(float targetSize, bool isImmediateAction) {
  wantedSize = targetSize;
  // The bounds hold the factor, so it goes in before the clamp. With factor 1 and a maximum of
  // 6.57, a wish for 8 ends at 6.57, but wantedSize keeps the 8.
  const float size = std::clamp(factor * targetSize, minOrthographicSize, maxOrthographicSize);
  // A zoom still running would go on writing its own sizes over this one.
  zoom.Kill();
  if (isImmediateAction) return Show(size);
  zoom =
      Tween::Value(main->size, size, orthographicTweenDuration, {this, &MainCameraBehaviour::Show})
          .Ease(Ease::OutQuad);
}

void MainCameraBehaviour::Show(double size) {
  main->size = static_cast<float>(size);
  onCameraOrhtographicSizeChanged(main->size);
  const bool isBig = main->size > defaultSize;
  // Only when the view passes defaultSize, not for every frame of a zoom.
  if (isBig != isBackgroundFXBig) FitBackgroundFx(isBig);
}

// --- What drifts before it ---

void MainCameraBehaviour::SetBackground(Ref<BackgroundSO> background) {
  backgroundSO = std::move(background);
  if (backgroundFX) backgroundFX->Owner().Destroy();
  // Cleared before the return below, so that a place without an effect leaves no reference to the
  // destroyed one.
  backgroundFX = nullptr;
  if (!backgroundSO->cameraFXPrefab) return;
  SceneObject& effect = backgroundSO->cameraFXPrefab.Make(&main->Owner());
  effect.SetLocalPosition(backgroundSO->fxDefaultPosition);
  effect.SetLocalScale(backgroundSO->fxDefaultScale * factor);
  backgroundFX = effect.Find<BackgroundFX>();
  // The new effect knows neither state nor zoom yet, and Show would not refit it until the view
  // next passes defaultSize.
  SetBackgroundFxState(nowBackgroundStateType);
  FitBackgroundFx(isBackgroundFXBig);
}

void MainCameraBehaviour::SetBackgroundFxState(BackgroundFXParticleStateType state) {
  // Remembered even without an effect, so that SetBackground can give it to the next one.
  nowBackgroundStateType = state;
  if (!backgroundFX || !backgroundFX->particleSystemForOrth) return;
  backgroundFX->particleSystemForOrth->simulationSpeed =
      state == Moving       ? backgroundSO->speedInMoving
      : state == Transition ? backgroundSO->speedInTransition
                            : backgroundSO->speedInIdle;
}

void MainCameraBehaviour::FitBackgroundFx(bool isBig) {
  isBackgroundFXBig = isBig;
  if (!backgroundFX) return;
  if (backgroundSO->hasScaleChangeByOrth && backgroundFX->transformForGradient)
    backgroundFX->transformForGradient->SetLocalScale(isBig ? backgroundSO->scaleInBig
                                                            : backgroundSO->scaleInSmall);
  // The pair of lifeTime values goes into the particles' wind; their lifetime stays as it is.
  if (backgroundSO->hasLifeTimeChangeByOrth && backgroundFX->particleSystemForOrth)
    backgroundFX->particleSystemForOrth->wind =
        isBig ? backgroundSO->lifeTimeInBig : backgroundSO->lifeTimeInSmall;
}
