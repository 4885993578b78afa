/*
 * Draw begins a mask, or a clip without a shape; DrawOver ends the same one, even if shape changes
 * in between.
 */
#include "engine/ui/Mask.h"

#include "engine/content/ContentType.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Box.h"

COMPONENT(Mask)

void Mask::OnAttach() { Box::Of(Owner()); }

void Mask::Draw(Painter& painter) {
  drawnShape = shape;
  if (drawnShape)
    painter.PushMask();
  else
    painter.PushClip(Box::Of(Owner()).Area());
}

void Mask::DrawOver(Painter& painter) {
  if (drawnShape)
    painter.PopMask(*drawnShape, Box::Of(Owner()).Area());
  else
    painter.PopClip();
}
