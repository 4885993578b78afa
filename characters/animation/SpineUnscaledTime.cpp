#include "characters/animation/SpineUnscaledTime.h"

#include "characters/animation/SpineSortingController.h"
#include "characters/hero/McBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Skeleton.h"

COMPONENT(SpineUnscaledTime)

void SpineUnscaledTime::OnEnable() {
  skeletonAnimation = Owner().Find<Skeleton>();
  skeletonAnimation->isRealTime = true;
  nowRenderer = SpineSortingController::RendererOf(Owner());
  nowRenderer->sortingLayer = "FieldObjectTransition";
  if (McBehaviour::mc) McBehaviour::mc->EnemySpineSorting(true);
}

void SpineUnscaledTime::Stop(bool skillEnd) {
  if (!nowRenderer) return;
  ForceStop();
  if (skillEnd && McBehaviour::mc) McBehaviour::mc->EnemySpineSorting(false);
  nowRenderer->sortingLayer = "FieldObject";
  nowRenderer = nullptr;
  Destroy();
}

void SpineUnscaledTime::ForceStop() {
  if (skeletonAnimation) skeletonAnimation->isRealTime = false;
}
