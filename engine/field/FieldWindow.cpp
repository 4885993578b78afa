#include "engine/field/FieldWindow.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"

COMPONENT(FieldWindow)

namespace {

// Beyond all that a camera may look at.
const Vec3 outOfSight{0, -10000, 0};

}  // namespace

void FieldWindow::OnCreate() {
  stage = &SceneObject::Create(Owner().Name() + " stage");
  stage->SetPosition(outOfSight);
}

void FieldWindow::OnDestroy() {
  if (stage) stage->Destroy();
}

void FieldWindow::Draw(Painter& painter) {
  painter.PushTint(color);
  if (stage) Renderer::DrawStage(*stage, painter);
  painter.PopTint();
}
