/*
 * Turns the part of time that has gone into progress, by a named ease or by a curve through given
 * points. A family of eases has one function for running in, and Out and InOut mirror it, so a
 * change to the shape shows in all three. Apply settles both ends before it asks a shape, which
 * therefore need not be exact there.
 */
#include "engine/motion/Ease.h"

#include <cmath>
#include <numbers>

namespace {

constexpr double pi = std::numbers::pi;

// The basic shapes as they run in; out and in-out follow from them.
double Sine(double t) { return 1 - std::cos(t * pi / 2); }
// Gives 2^-10, about 0.001, at t = 0; Apply answers 0 there before it gets here.
double Expo(double t) { return std::pow(2, 10 * (t - 1)); }
double Circ(double t) { return 1 - std::sqrt(1 - t * t); }
double Bounce(double t) {
  constexpr double steep = 7.5625, width = 2.75;
  const double back = 1 - t;
  // One parabola with its top of 1 - height at middle / width. Neighbours meet at 0: at back = 1 /
  // width the first gives 1 - 7.5625 / 2.75², and the second 1 - (0.25 + 0.75).
  const auto hop = [&](double middle, double height) {
    const double x = back - middle / width;
    return 1 - (steep * x * x + height);
  };
  if (back < 1 / width) return hop(0, 0);
  if (back < 2 / width) return hop(1.5, 0.75);
  if (back < 2.5 / width) return hop(2.25, 0.9375);
  return hop(2.625, 0.984375);
}
// Below 0 until t is about 0.63, and lowest, about -0.1, near 0.42.
double Back(double t, double overshoot = 1.70158) {
  return t * t * ((overshoot + 1) * t - overshoot);
}
// The shift by period / 4 makes the sine -1 at t = 1, so it arrives at 1 whatever the period.
double Elastic(double t, double period = 0.3) {
  return -std::pow(2, 10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * pi / period);
}
// Needs t within 0 and 1: pow of a negative base with 2.2 is NaN.
double Spring(double t) {
  const double swing = std::sin(t * pi * (0.2 + 2.5 * t * t * t)) * std::pow(1 - t, 2.2) + t;
  return swing * (1 + 1.2 * (1 - t));
}

template <class Shape>
double Out(Shape&& in, double t) {
  // Quadratic at 0.25: 1 - 0.75² = 0.4375.
  return 1 - in(1 - t);
}
template <class Shape>
double InOut(Shape&& in, double t) {
  // Each half is the shape at half its height: quadratic gives 0.125 at 0.25 and 0.875 at 0.75.
  return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

}  // namespace

double Apply(Ease ease, double t) {
  // Put as a negation so that NaN ends here too.
  if (!(t > 0)) return 0;
  if (t >= 1) return 1;
  const auto power = [](int exponent) {
    return [=](double x) {
      double result = x;
      for (int i = 1; i < exponent; ++i) result *= x;
      return result;
    };
  };
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::Spring:
      return Spring(t);
    case Ease::InQuad:
      return power(2)(t);
    case Ease::OutQuad:
      return Out(power(2), t);
    case Ease::InOutQuad:
      return InOut(power(2), t);
    case Ease::InCubic:
      return power(3)(t);
    case Ease::OutCubic:
      return Out(power(3), t);
    case Ease::InOutCubic:
      return InOut(power(3), t);
    case Ease::InQuart:
      return power(4)(t);
    case Ease::OutQuart:
      return Out(power(4), t);
    case Ease::InOutQuart:
      return InOut(power(4), t);
    case Ease::InQuint:
      return power(5)(t);
    case Ease::OutQuint:
      return Out(power(5), t);
    case Ease::InOutQuint:
      return InOut(power(5), t);
    case Ease::InSine:
      return Sine(t);
    case Ease::OutSine:
      return Out(Sine, t);
    case Ease::InOutSine:
      return InOut(Sine, t);
    case Ease::InExpo:
      return Expo(t);
    case Ease::OutExpo:
      return Out(Expo, t);
    case Ease::InOutExpo:
      return InOut(Expo, t);
    case Ease::InCirc:
      return Circ(t);
    case Ease::OutCirc:
      return Out(Circ, t);
    case Ease::InOutCirc:
      return InOut(Circ, t);
    case Ease::InBounce:
      return Bounce(t);
    case Ease::OutBounce:
      return Out(Bounce, t);
    case Ease::InOutBounce:
      return InOut(Bounce, t);
    case Ease::InBack:
      return Back(t);
    case Ease::OutBack:
      // Wrapped, because a function passed on loses its default argument.
      return Out([](double x) { return Back(x); }, t);
    case Ease::InOutBack:
      // InOut halves the dip; with this overshoot it is about 0.2 before and so 0.1 after, as in
      // InBack.
      return InOut([](double x) { return Back(x, 1.70158 * 1.525); }, t);
    case Ease::InElastic:
      return Elastic(t);
    case Ease::OutElastic:
      return Out([](double x) { return Elastic(x); }, t);
    case Ease::InOutElastic:
      return InOut([](double x) { return Elastic(x, 0.45); }, t);
  }
  return t;
}

double Apply(Ease ease, double start, double end, double t) {
  const double progress = Apply(ease, t);
  // The end is returned itself, since start + (end - start) can miss it by rounding.
  return progress == 1 ? end : start + (end - start) * progress;
}

double Apply(const EasePoints& points, double t) {
  if (points.empty()) return t;
  if (!(t > points.front().x)) return points.front().y;
  for (size_t i = 1; i < points.size(); ++i) {
    const Vec2 from = points[i - 1], to = points[i];
    // Also passes over two points at the same time, which make a jump, so width and the slopes'
    // divisors are above 0 for points in order.
    if (t >= to.x) continue;
    // As steep at a point as the line between its neighbours.
    const auto slope = [&](size_t at) {
      const Vec2 before = points[at > 0 ? at - 1 : at];
      const Vec2 after = points[std::min(at + 1, points.size() - 1)];
      return double(after.y - before.y) / (after.x - before.x);
    };
    const double width = to.x - from.x, x = (t - from.x) / width;
    const double x2 = x * x, x3 = x2 * x;
    // A cubic Hermite curve. The slope terms vanish at x = 0 and 1, so it meets both points; width
    // turns a slope over t into one over x.
    return (2 * x3 - 3 * x2 + 1) * from.y + (x3 - 2 * x2 + x) * width * slope(i - 1) +
           (3 * x2 - 2 * x3) * to.y + (x3 - x2) * width * slope(i);
  }
  return points.back().y;
}
