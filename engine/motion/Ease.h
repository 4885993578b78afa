#pragma once

#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"

// How a movement spreads over its time.
ENUM(Ease, Linear, Spring, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InSine, OutSine, InOutSine, InExpo,
     OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBounce, OutBounce, InOutBounce, InBack,
     OutBack, InOutBack, InElastic, OutElastic, InOutElastic)

// How far a movement is when the part `t` of its time has gone: exactly 0 at 0 and 1 at 1, and
// between them it may run out beyond both. Times outside count as the nearer end.
double Apply(Ease ease, double t);
// The same for a value on its way from `start` to `end`.
double Apply(Ease ease, double start, double end, double t);

// A way of one's own: points (time, progress), each between 0 and 1 in time and in that order,
// joined by a smooth line.
using EasePoints = std::vector<Vec2>;
double Apply(const EasePoints& points, double t);
