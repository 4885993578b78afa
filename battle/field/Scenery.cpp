#include "battle/field/Scenery.h"

#include <algorithm>

#include "battle/field/FarScenery.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/SvgPicture.h"
#include "engine/field/SpriteView.h"

COMPONENT(Scenery)

namespace {

struct Part {
  const char* name;
  // Of the way that the ground makes.
  float share;
  bool isTiled = true;
};
// Not every place has a sun or a moon; none has two.
constexpr Part parts[] = {{"sky", 0},     {"sun", 0, false}, {"far", 0.12f},
                          {"mid", 0.35f}, {"near", 0.7f},    {"ground", 1}};
// As many pictures lie side by side, so that the widest screen sees no end.
constexpr float repeats = 3;

}  // namespace

bool FromText(std::string_view text, PlacePicture& picture) {
  picture.name = text;
  bool isWhole = true;
  // The log tells of each that is missing.
  for (const Part& part : parts)
    if (part.isTiled && !Scenery::HasPart(picture.name, part.name)) isWhole = false;
  return isWhole;
}

bool Scenery::HasPart(const std::string& drawing, std::string_view part) {
  SpritePtr sprite;
  if (!FromText(drawing + "#" + std::string(part), sprite)) return false;
  // Without a pivot of its own it would hang by its middle.
  const bool isWhole = sprite->Repeats() && sprite->Pivot() != Vec2{0.5f, 0.5f};
  if (!isWhole)
    Log::Error("sprite " + sprite->Name() +
               ": a part of a place has data-pivot=\"540 1100\" and data-repeat=\"true\"");
  return isWhole;
}

void Scenery::OnCreate() {
  int order = 0;
  const auto drawn = Sprites::Joints(picture.name);
  for (const auto& [name, share, isTiled] : parts) {
    if (!isTiled && std::ranges::find(drawn, name, &DrawnPart::name) == drawn.end()) continue;
    SceneObject& object = SceneObject::Create(name, &Owner());
    SpriteView& view = object.Add<SpriteView>();
    view.sortingLayer = "Background";
    view.sortingOrder = order++;
    if (!FromText(picture.name + "#" + name, view.sprite)) continue;
    view.color = light;
    if (!isTiled) continue;
    const Vec2 size = view.sprite->Size();
    view.size = Vec2{size.x * repeats, size.y};
    view.isTiled = true;
    // One of them in the middle.
    view.offset.x = (repeats - 1) / 2;
    if (share > 0) object.Add<FarScenery>().share = share;
  }
}

void Scenery::Borrow(std::string_view part, const std::string& from) {
  if (SceneObject* object = Owner().FindChild(part))
    FromText(from + "#" + std::string(part), object->Find<SpriteView>()->sprite);
}

void Scenery::SetLight(const Color& value) {
  light = value;
  for (const Part& part : parts)
    if (SceneObject* object = Owner().FindChild(part.name))
      object->Find<SpriteView>()->color = light;
}
