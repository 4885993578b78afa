#pragma once

#include <functional>
#include <string>

#include "engine/core/Ref.h"
#include "engine/driver/Driver.h"

namespace Tandrel {
class IndicatorNew;
}

// Plays as the game tells him, and knows nothing else: taps where the arrow points, claims what is
// done, fights, and closes what has nothing more to say. With a finger, patiently.
class Follower {
 public:
  explicit Follower(Driver& game, bool isAloud = false) : game(game), isAloud(isAloud) {}

  // Until that is so, or as many seconds have passed. Tells where the guide has left him; empty
  // when it never did.
  std::string Follow(const std::function<bool()>& isThere, double seconds);

 private:
  void Wait(double seconds);
  bool Tap(const char* name);
  // The next thing to do.
  void Act();
  void Fight();
  // The arrow that he sees, on whatever lies uppermost.
  Ref<Tandrel::IndicatorNew> Arrow() const;
  void FollowArrow(Tandrel::IndicatorNew& arrow);

  Driver& game;
  const bool isAloud;
  // What he does, for the report.
  std::string deed;
  // A defeat told him so, and no arrow has led him back to the road since.
  bool isToRest = false;
};
