#pragma once

#include <vector>

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

// Two numbers: each particle takes one in between.
struct Span {
  float from = 0;
  float to = 0;
};
bool FromText(std::string_view text, Span& span);

// Small pictures that fly off, fade and are gone. In canvas units and seconds.
class Particles : public Drawable {
 public:
  SpritePtr sprite = nullptr;
  // How many at once whenever it becomes active, and how many a second after that.
  int burst = 0;
  float rate = 0;
  Span lifetime{0.5f, 1};
  Span speed{100, 200};
  // Directions in degrees, 0 to the right.
  Span direction{0, 360};
  Vec2 gravity;
  // Carries all of them along, whatever their own speed.
  Vec2 wind;
  // Of their longer side.
  Span size{20, 30};
  // What is left of the size at the end of a life.
  float endScale = 0;
  Span spin;
  Color endColor{1, 1, 1, 0};
  // They start within this distance of the object.
  float radius = 0;
  float simulationSpeed = 1;
  bool isRealTime = false;
  bool isGlowing = false;
  // They stay in the world while the object moves on: dust, sparks, the trail of an arrow.
  bool staysBehind = false;
  FIELDS_OF(Drawable, sprite, burst, rate, lifetime, speed, direction, gravity, wind, size,
            endScale, spin, endColor, radius, simulationSpeed, isRealTime, isGlowing, staysBehind)

  // Where they stay behind, when the world itself moves: something that scrolls with the ground.
  Ref<SceneObject> ground;

  void Emit(int count);
  int Count() const { return static_cast<int>(particles.size()); }
  void Draw(Painter& painter) override;

 protected:
  void OnEnable() override;
  void OnUpdate() override;
  void OnDisable() override { particles.clear(); }

 private:
  // From the object's space now to the one in which its particles stay.
  Affine ToGround() const;

  struct Particle {
    // From the object's space, as it was when this one left it, to where it stays.
    Affine home;
    Vec2 position;
    Vec2 velocity;
    float size;
    float angle;
    float spin;
    float age;
    float lifetime;
  };
  std::vector<Particle> particles;
  double due = 0;
};
