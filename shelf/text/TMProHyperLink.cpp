/*
 * Turns a tap into the link under it.
 */
#include "shelf/text/TMProHyperLink.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"

COMPONENT(TMProHyperLink)

void TMProHyperLink::OnClick(const PointerEvent& event) {
  // From screen pixels into the box's own coordinates.
  const Vec2 point = Box::Of(Owner()).ToPixels().Inverse() * event.position;
  const std::string link = Owner().Find<Text>()->LinkAt(point);
  // A tap beside the links tells nobody.
  if (!link.empty()) OnClickLink(link);
}
