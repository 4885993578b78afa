/*
 * Holds a value between min and max and shows it by a fill and a knob, both optional. Taps and
 * drags go through Follow, which turns the pointer's place into a value for SetValue, the same
 * entrance the code uses. SetValue moves the knob and reports real changes only, while the fill is
 * worked out anew in Draw, because it depends on the current sizes.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/content/ContentType.h"

COMPONENT(Slider)

void Slider::OnCreate() {
  const auto add = [&](const char* name, SpritePtr picture) -> Image& {
    Image& image = SceneObject::Create(name, &Owner()).Add<Image>();
    image.SetSprite(picture);
    return image;
  };
  if (fillSprite) {
    filled = &add("filled", fillSprite);
    Box& box = Box::Of(filled->Owner());
    box.anchor = {{0, 0}, {1, 1}};
    // As much smaller than the track as it was drawn.
    if (sprite) {
      // A track 40 high with a fill 28 high leaves 6 on each side.
      const float edge = std::max(0.f, (sprite->Size().y - fillSprite->Size().y) / 2);
      box.margin = {edge, edge, edge, edge};
    }
  }
  if (knob) handle = &Box::Of(add("knob", knob).Owner());
  // Set directly, so bringing the initial value into range does not call onChange.
  value = Allowed(value);
  Show();
}

float Slider::Allowed(float wanted) const {
  // The result of a division by zero, say.
  if (std::isnan(wanted)) return min;
  if (isWhole) wanted = std::round(wanted);
  // std::clamp needs its upper bound not to be below the lower one; with max below min the result
  // is min.
  return std::clamp(wanted, min, std::max(min, max));
}

void Slider::SetValue(float wanted) {
  // Limited before it is compared, so pushing further at an end reports nothing.
  wanted = Allowed(wanted);
  if (wanted == value) return;
  value = wanted;
  Show();
  onChange(value);
}

void Slider::Show() {
  if (!handle) return;
  handle->anchor = {{Fraction(), 0.5f}, {Fraction(), 0.5f}};
  handle->Changed();
}

void Slider::Draw(Painter& painter) {
  if (filled) {
    // Up to the middle of the knob.
    const float length = Box::Of(filled->Owner()).Size().x;
    // With a length of 200 and a knob 40 wide the edge is 0.1, so the fill runs from 0.1 to 0.9.
    const float edge = handle && length > 0 ? handle->Size().x / 2 / length : 0;
    filled->fill = edge + Fraction() * (1 - 2 * edge);
  }
  Image::Draw(painter);
}

bool Slider::TakesDrag(Vec2 way) { return interactable && std::abs(way.x) > std::abs(way.y); }

void Slider::Follow(const PointerEvent& event) {
  if (!interactable) return;
  Box& box = Box::Of(Owner());
  const Rect area = box.Area();
  // The middle of the knob runs between its places at both ends.
  const float edge = handle ? handle->Size().x / 2 : 0;
  const float length = area.width - 2 * edge;
  // A track no wider than its knob has no way to go, and the division below would fail.
  if (length <= 0) return;
  const Vec2 point = box.ToPixels().Inverse() * event.position;
  // With an area 240 wide and a knob of 40, a point 120 from the left gives (120 - 20) / 200, the
  // middle of the range.
  SetValue(min + (max - min) * std::clamp((point.x - area.x - edge) / length, 0.f, 1.f));
}
