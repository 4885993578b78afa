/*
 * Runs an endless fight in the engine and tallies it. Each frame the hunter may add a wolf and
 * shoot at a random one; the arrow lands, hurts its wolf and returns to its pool, and a dead wolf
 * fades and does likewise. Arrows and delayed tasks carry the birth number they began with, which
 * shows when one use of a body meets the next. Components write to the tally through their hunt
 * pointer, so the WolfHunt must outlive the frames that run them.
 */
#pragma once

#include <string>

#include "engine/core/Pool.h"
#include "engine/core/Wait.h"
#include "engine/motion/Tween.h"
#include "engine/system/Random.h"

// A small battle that never ends: wolves come, bite and die, and arrows fly that were shot at them.
// Wolves and arrows are used again and again, as the game's own are.
class WolfHunt {
 public:
  class Wolf;

  struct Tally {
    int shots = 0;
    int hits = 0;
    int kills = 0;
    // What concerned one use of a wolf or an arrow and met the next one.
    int mistakes = 0;
    double damageTaken = 0;

    std::string ToString() const {
      return std::to_string(shots) + " shots, " + std::to_string(hits) + " hits, " +
             std::to_string(kills) + " kills, " + std::to_string(damageTaken) + " damage";
    }
  };
  Tally tally;

  explicit WolfHunt(int pack);

 private:
  class Arrow;
  class Hunter;

  int pack;
  std::vector<Ref<Wolf>> wolves;
  Pool<Wolf> kennel{&Make<Wolf>};
  Pool<Arrow> quiver{&Make<Arrow>};

  template <class T>
  static Ref<T> Make() {
    // Stays switched off until Take() switches it on.
    SceneObject& object = SceneObject::Create("");
    object.SetActive(false);
    return &object.Add<T>();
  }
  template <class T>
  T& Take(Pool<T>& pool, Vec3 place) {
    T& one = pool.Get();
    // Set before the object is switched on, because a wolf starts its life in OnEnable.
    one.hunt = this;
    one.Owner().SetPosition(place);
    one.Owner().SetActive(true);
    return one;
  }
};

class WolfHunt::Wolf : public Component {
 public:
  WolfHunt* hunt = nullptr;
  // Which wolf it is that lives in this body now.
  int birth = 0;

  bool IsDead() const { return health <= 0; }

  void BeHit(int whom) {
    Hurt(whom, Random::Float(5, 15));
    // A wolf that survives the blow burns for four ticks of 3, one every 0.4 seconds: 12 in all.
    if (!IsDead()) Burn(whom).Forget();
  }

 protected:
  void OnEnable() override {
    ++birth;
    health = 100;
    Owner().SetAlpha(1);
    BiteOnAndOn(birth).Forget();
  }
  void OnUpdate() override {
    Vec3 place = Owner().Position();
    if (IsDead() || place.x <= 1) return;
    place.x -= static_cast<float>(2 * Time::Delta());
    Owner().SetPosition(place);
  }

 private:
  void Hurt(int whom, double damage) {
    if (whom != birth) ++hunt->tally.mistakes;
    // A dead wolf takes no more damage, so each death is counted and faded once, however many
    // burns still run.
    if (IsDead()) return;
    health -= damage;
    if (!IsDead()) return;
    ++hunt->tally.kills;
    Tween::Fade(this, 0, 0.3).OnComplete({this, &Wolf::GoHome});
  }
  Task<> Burn(int whom) {
    for (int i = 0; i < 4; ++i) {
      co_await Delay(0.4);
      Hurt(whom, 3);
    }
  }
  Task<> BiteOnAndOn(int whom) {
    while (true) {
      co_await Delay(0.8);
      // This loop has no end of its own; if it ran on into the body's next use, the numbers would
      // differ here.
      if (whom != birth) ++hunt->tally.mistakes;
      if (!IsDead() && Owner().Position().x <= 1) hunt->tally.damageTaken += Random::Float(1, 2);
    }
  }
  void GoHome() {
    // Off the list first, so that the hunter cannot choose a wolf that is back in the kennel.
    // Until the fade ends, a dead one can still be shot at.
    std::erase(hunt->wolves, Ref<Wolf>(this));
    Owner().SetActive(false);
    hunt->kennel.Release(*this);
  }

  double health = 0;
};

class WolfHunt::Arrow : public Component {
 public:
  WolfHunt* hunt = nullptr;

  void FlyTo(Wolf& wolf) {
    target = &wolf;
    birth = wolf.birth;
    Whistle().Forget();
    // A wolf at x = 10 is reached in 0.2 + 0.5 = 0.7 seconds.
    Tween::Move(this, wolf.Owner().Position(), 0.2 + wolf.Owner().Position().x * 0.05)
        .OnComplete({this, &Arrow::Land});
  }

 private:
  // Cut short by whatever it hits.
  Task<> Whistle() {
    // The longest flight, from x = 20, takes 1.2 seconds, so getting past this delay means that
    // the task outlived its arrow's flight.
    co_await Delay(10);
    ++hunt->tally.mistakes;
  }
  void Land() {
    if (target) {
      ++hunt->tally.hits;
      target->BeHit(birth);
    }
    Owner().SetActive(false);
    hunt->quiver.Release(*this);
  }

  Ref<Wolf> target;
  int birth = 0;
};

class WolfHunt::Hunter : public Component {
 public:
  WolfHunt* hunt = nullptr;

 protected:
  void OnUpdate() override {
    auto& wolves = hunt->wolves;
    // Refilled before the shot, so with a pack of at least one there is a wolf to draw.
    if (static_cast<int>(wolves.size()) < hunt->pack)
      wolves.push_back(&hunt->Take(hunt->kennel, {Random::Float(8, 20), Random::Float(-2, 2)}));
    if (Time::Game() < nextShot) return;
    nextShot = Time::Game() + 0.15;
    ++hunt->tally.shots;
    Wolf& wolf = *wolves[Random::Int(static_cast<int>(wolves.size()))];
    hunt->Take(hunt->quiver, {0, 1}).FlyTo(wolf);
  }

 private:
  double nextShot = 0;
};

inline WolfHunt::WolfHunt(int pack) : pack(pack) {
  SceneObject::Create("hunter").Add<Hunter>().hunt = this;
}
