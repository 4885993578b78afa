/*
 * Looks for the Text beside it when enabled, unless it already has one.
 */
#include "shelf/hud/UI_AdCount.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"

COMPONENT(UI_AdCount)

void UI_AdCount::Show() {
  if (!text) text = Owner().Find<Text>();
}
