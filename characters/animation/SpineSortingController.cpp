#include "characters/animation/SpineSortingController.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/field/FieldGroup.h"
#include "game/root/GameManager.h"

COMPONENT(SpineSortingController)

Ref<Drawable> SpineSortingController::RendererOf(const SceneObject& figure) {
  if (const auto group = figure.FindAbove<FieldGroup>()) return group;
  return figure.Find<Drawable>();
}

void SpineSortingController::OnEnable() {
  nowRenderer = RendererOf(Owner());
  oriSortingLayer = std::exchange(nowRenderer->sortingLayer, "FieldObjectTransition");
}

void SpineSortingController::OnUpdate() {
  if (!Tandrel::GameManager::Instance().CanUpdate()) Stop();
}

void SpineSortingController::Stop() {
  if (!nowRenderer) return;
  nowRenderer->sortingLayer = oriSortingLayer;
  nowRenderer = nullptr;
  Destroy();
}
