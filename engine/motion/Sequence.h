#pragma once

#include "engine/motion/Tween.h"

// Tweens and calls one after the other. What holds for the whole of it comes last:
//
//   Sequence()
//       .Then(Tween::Scale(icon, 1.3, 0.1))
//       .With(Tween::Fade(glow, 1, 0.1))
//       .Wait(0.2)
//       .Call({this, &UICurrency::Count})
//       .RealTime();
//
// All run by the sequence's clock, and each begins exactly when the one before ends, between two
// frames if need be.
class Sequence : public Tween {
 public:
  Sequence();

  // After all that was added so far.
  Sequence& Then(Tween tween);
  // Beside the last one that Then, Wait or Call added.
  Sequence& With(Tween tween);
  Sequence& Wait(double seconds);
  Sequence& Call(Callback<void()> callback);
};
