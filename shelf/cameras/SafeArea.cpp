/*
 * Turns the screen's safe rectangle into anchors that are fractions of the screen, so the box
 * covers just that part of it.
 */
#include "shelf/cameras/SafeArea.h"

#include "engine/content/ContentType.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Box.h"

COMPONENT(SafeArea)

void SafeArea::Fit() {
  const Rect safe = Screen::SafeArea();
  const Vec2 screen = Screen::Size();
  Box& box = Box::Of(Owner());
  box.anchor = {{safe.x / screen.x, safe.y / screen.y},
                {safe.Right() / screen.x, safe.Top() / screen.y}};
  box.Changed();
}
