/*
 * Scales a box in proportion until it covers its parent.
 */
#include "shelf/cameras/RectTransformFitter.h"

#include <algorithm>

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(RectTransformFitter)

void RectTransformFitter::OnEnable() {
  if (!rectTransform) rectTransform = &Box::Of(Owner());
  SceneObject* parent = rectTransform->Owner().Parent();
  if (!parent) return;
  const Vec2 size = rectTransform->Size(), room = Box::Of(*parent).Size();
  // An empty side would mean a division by zero below.
  if (size.x <= 0 || size.y <= 0) return;
  // The larger ratio wins: 100 by 50 in 300 by 200 becomes 400 by 200 and juts out sideways.
  rectTransform->SetSize(size * std::max(room.x / size.x, room.y / size.y));
}

}  // namespace Orvik
