#pragma once

#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/content/Template.h"
#include "engine/core/Math.h"
#include "engine/draw/Sprite.h"

class BackgroundBehaviour;
class Scenery;

// One of the places where battles are fought; stages know it by its name.
class BackgroundSO : public DataAsset {
 public:
  // What sets of places know it by.
  std::string identifier;
  // A BackgroundBehaviour, and where it stands.
  Template reference;
  Vec3 defaultPosition;
  Vec3 defaultScale{1, 1, 1};

  // Its Scenery in another light, under another picture's sky, or with another picture's groups
  // mid and near.
  Color light;
  std::string sky;
  std::string landmarks;
  // What it turns into after every ten stages of its chapter.
  std::vector<std::string> later;

  // A BackgroundFX, under the camera.
  Template cameraFXPrefab;
  Vec3 fxDefaultPosition;
  Vec3 fxDefaultScale{1, 1, 1};
  // How fast it runs while the party stands, walks, or transforms.
  float speedInIdle = 2;
  float speedInMoving = 5;
  float speedInTransition = 9;
  // What the zoom changes about it: its size, and how it drifts.
  bool hasScaleChangeByOrth = false;
  Vec3 scaleInBig{1.75f, 1.85f, 1.75f};
  Vec3 scaleInSmall{1.38f, 1.46f, 1.38f};
  bool hasLifeTimeChangeByOrth = false;
  Vec2 lifeTimeInBig;
  Vec2 lifeTimeInSmall;
  FIELDS(identifier, reference, defaultPosition, defaultScale, light, sky, landmarks, later,
         cameraFXPrefab, fxDefaultPosition, fxDefaultScale, speedInIdle, speedInMoving,
         speedInTransition, hasScaleChangeByOrth, scaleInBig, scaleInSmall, hasLifeTimeChangeByOrth,
         lifeTimeInBig, lifeTimeInSmall)

  const Template& GetPrefab() const { return reference; }
  // Its ground, for whoever shows the place by itself; battles make their own.
  Ref<BackgroundBehaviour> CreateInstance(const Template& prefab);
  // The picture of that ground, which is made if there is none.
  SpritePtr background();
  // Forgets the ground, which belongs to its scene.
  bool Release();

  void Dress(Scenery& scenery) const;
  // The place of a stage, by its number in the chapter; 1 is the first.
  const std::string& NameAt(int stage) const;

 protected:
  void OnLoad() override;

 private:
  Ref<BackgroundBehaviour> gameobject;
};
