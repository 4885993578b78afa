#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

// Small values that everything drawn or placed is made of. Y points up, on the field and on the
// screen canvas alike; angles are in degrees, counter-clockwise.

constexpr float radiansPerDegree = 0.017453292519943295f;

struct Vec2 {
  float x = 0;
  float y = 0;

  friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
  friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
  Vec2& operator+=(Vec2 other) { return *this = *this + other; }
  Vec2& operator-=(Vec2 other) { return *this = *this - other; }
  bool operator==(const Vec2&) const = default;

  float Length() const { return std::hypot(x, y); }
};

struct Vec3 {
  float x = 0;
  float y = 0;
  float z = 0;

  Vec3() = default;
  Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  Vec3(Vec2 flat, float z = 0) : x(flat.x), y(flat.y), z(z) {}

  Vec2 Flat() const { return {x, y}; }
  float Length() const { return std::hypot(x, y, z); }

  friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend Vec3 operator*(Vec3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
  Vec3& operator+=(Vec3 other) { return *this = *this + other; }
  Vec3& operator-=(Vec3 other) { return *this = *this - other; }
  bool operator==(const Vec3&) const = default;
};

inline float Lerp(float from, float to, float t) { return from + (to - from) * t; }
inline Vec2 Lerp(Vec2 from, Vec2 to, float t) { return from + (to - from) * t; }
inline Vec3 Lerp(Vec3 from, Vec3 to, float t) { return from + (to - from) * t; }

struct Color {
  float r = 1;
  float g = 1;
  float b = 1;
  float a = 1;

  static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
    return {static_cast<float>((rgb >> 16) & 255) / 255, static_cast<float>((rgb >> 8) & 255) / 255,
            static_cast<float>(rgb & 255) / 255, alpha};
  }
  friend Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
  bool operator==(const Color&) const = default;
};

inline Color Lerp(Color from, Color to, float t) {
  return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t),
          Lerp(from.a, to.a, t)};
}

// (x, y) is the lower left corner.
struct Rect {
  float x = 0;
  float y = 0;
  float width = 0;
  float height = 0;

  float Right() const { return x + width; }
  float Top() const { return y + height; }
  Vec2 Size() const { return {width, height}; }
  Vec2 Center() const { return {x + width / 2, y + height / 2}; }
  bool Contains(Vec2 point) const {
    return point.x >= x && point.x < Right() && point.y >= y && point.y < Top();
  }
  // What both cover; a size of 0 where they do not meet.
  Rect Cut(const Rect& other) const {
    const float left = std::max(x, other.x), bottom = std::max(y, other.y);
    return {left, bottom, std::max(0.f, std::min(Right(), other.Right()) - left),
            std::max(0.f, std::min(Top(), other.Top()) - bottom)};
  }
  bool operator==(const Rect&) const = default;
};

// Distances from the four edges.
struct Insets {
  float left = 0, top = 0, right = 0, bottom = 0;
  bool operator==(const Insets&) const = default;
};

// A flat transform: x' = a x + c y + tx, y' = b x + d y + ty.
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  static Affine Move(Vec2 by) { return {1, 0, 0, 1, by.x, by.y}; }
  static Affine Scale(Vec2 by) { return {by.x, 0, 0, by.y, 0, 0}; }
  static Affine Rotate(float degrees) {
    const float angle = degrees * radiansPerDegree;
    const float cosine = std::cos(angle), sine = std::sin(angle);
    return {cosine, sine, -sine, cosine, 0, 0};
  }

  Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  // The right one acts first.
  Affine operator*(const Affine& o) const {
    return {a * o.a + c * o.b, b * o.a + d * o.b,        a * o.c + c * o.d,
            b * o.c + d * o.d, a * o.tx + c * o.ty + tx, b * o.tx + d * o.ty + ty};
  }
  // Of a transform that squeezes everything flat: the identity, so that callers need no test.
  Affine Inverse() const {
    const float det = a * d - b * c;
    if (det == 0) return {};
    const float k = 1 / det;
    return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
  }
  bool operator==(const Affine&) const = default;
};
