#pragma once

#include <optional>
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
//
//   <Particles sprite="spark" burst="12"/>                                  once, when it is shown
//   <Particles sprite="spark" burst="3" burstTime="0.2" duration="0.5" isLooping="true"/>
class Particles : public Drawable {
 public:
  SpritePtr sprite = nullptr;
  // How many at once, how long after its beginning, and how many a second all the while.
  int burst = 0;
  float burstTime = 0;
  float rate = 0;
  // After this it ends, or begins anew if it loops; for 0 it goes on for ever.
  float duration = 0;
  bool isLooping = false;
  // Begins whenever it becomes active. Others wait for Play.
  bool playsWhenShown = true;
  // Of those in the air; what is more is never born.
  int maxCount = 2000;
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
  // How they are turned at first, in degrees: any way for those that spin, else not at all.
  std::optional<Span> rotation;
  Span spin;
  Color endColor{1, 1, 1, 0};
  // They start within this distance of the object.
  float radius = 0;
  float simulationSpeed = 1;
  bool isRealTime = false;
  bool isGlowing = false;
  // They stay in the world while the object moves on: dust, sparks, the trail of an arrow.
  bool staysBehind = false;
  FIELDS_OF(Drawable, sprite, burst, burstTime, rate, duration, isLooping, playsWhenShown, maxCount,
            lifetime, speed, direction, gravity, wind, size, endScale, rotation, spin, endColor,
            radius, simulationSpeed, isRealTime, isGlowing, staysBehind)

  // Where they stay behind, when the world itself moves: something that scrolls with the ground.
  Ref<SceneObject> ground;

  // From its beginning.
  void Play();
  void Emit(int count);
  int Count() const { return static_cast<int>(particles.size()); }
  void Draw(Painter& painter) override;

 protected:
  void OnEnable() override;
  void OnUpdate() override;
  void OnDisable() override { particles.clear(); }

 private:
  // How many are born in the next moment.
  int Pass(float seconds);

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
  // Since it began; less than nothing while it does not play.
  double time = -1;
  double due = 0;
};
