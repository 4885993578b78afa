#include "shelf/text/TmpAddOn.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"

COMPONENT(TmpAddOn)

void TmpAddOn::OnEnable() {
  const auto text = Owner().Find<Text>();
  if (hasOutline) {
    text->outlineColor = outlineColor;
    text->outlineWidth = outlineSize;
  }
  if (hasUnderlay) {
    text->shadow = {underlayOffsetX, underlayOffsetY};
    text->shadowColor = underlayColor;
  }
}
