/*
 * Checks the names that a place refers to when it loads, dresses a Scenery in its sky, landmarks
 * and light, and picks the place for a stage. CreateInstance remembers the ground it made, and
 * background() reuses that one until Release forgets it.
 */
#include "battle/field/BackgroundSO.h"

#include <algorithm>

#include "battle/field/BackgroundBehaviour.h"
#include "battle/field/Scenery.h"
#include "engine/content/ContentType.h"

DATA_ASSET(BackgroundSO)

namespace {

constexpr int stagesInOneLight = 10;
// What landmarks stand in place of.
constexpr const char* landmarkParts[] = {"mid", "near"};

}  // namespace

void BackgroundSO::OnLoad() {
  for (const auto& name : later)
    if (ClassOf(name) != "BackgroundSO") Fault("there is no place \"" + name + "\"");
  if (!sky.empty() && !Scenery::HasPart(sky, "sky")) Fault("no picture has a sky \"" + sky + "\"");
  for (const char* part : landmarkParts)
    if (!landmarks.empty() && !Scenery::HasPart(landmarks, part))
      Fault("there are no landmarks \"" + landmarks + "#" + part + "\"");
}

Ref<BackgroundBehaviour> BackgroundSO::CreateInstance(const Template& prefab) {
  gameobject = &prefab.Make<BackgroundBehaviour>();
  return gameobject;
}

SpritePtr BackgroundSO::background() {
  return (gameobject ? gameobject : CreateInstance(GetPrefab()))->defaultSprite;
}

bool BackgroundSO::Release() {
  gameobject = nullptr;
  return true;
}

void BackgroundSO::Dress(Scenery& scenery) const {
  if (!sky.empty()) scenery.Borrow("sky", sky);
  if (!landmarks.empty())
    for (const char* part : landmarkParts) scenery.Borrow(part, landmarks);
  scenery.SetLight(scenery.light * light);
}

const std::string& BackgroundSO::NameAt(int stage) const {
  // Stages 1 to 10 give 0 and so this place itself, 11 to 20 the first of later, 21 to 30 the
  // second. Past the end of the list the last one stays, and with an empty list it is always this
  // place.
  const int change = std::min((stage - 1) / stagesInOneLight, static_cast<int>(later.size()));
  return change > 0 ? later[static_cast<size_t>(change) - 1] : Name();
}
