#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/TextValue.h"
#include "engine/motion/Ease.h"

// One number for both directions, or one for each.
struct Stretch : Vec2 {
  Stretch() : Vec2{1, 1} {}
  Stretch(Vec2 both) : Vec2(both) {}
};
bool FromText(std::string_view text, Stretch& value);

// Splits "0.2 1.1 OutQuad" into its moment and the rest.
bool ReadMoment(std::string_view text, float& time, std::string_view& rest);

// Up to four numbers that change over time; Track gives them their meaning.
class TrackLine {
 public:
  using Numbers = std::array<float, 4>;

  bool IsEmpty() const { return keys.empty(); }
  // The moment of the last key.
  float End() const { return keys.empty() ? 0 : keys.back().time; }
  // What repeats runs smoothly over its end into its start, if it ends as it starts.
  void Repeat() { Smooth(true); }

 protected:
  struct Key {
    float time = 0;
    Numbers value{};
    // How it gets here from the key before; smoothly when not given.
    std::optional<Ease> ease;
    Numbers slope{};
  };

  Numbers Sample(double time) const;
  // Takes keys that stand in the order of time.
  bool Take(std::vector<Key> newKeys);

 private:
  void Smooth(bool repeats);

  std::vector<Key> keys;
};

// A value over time. Content writes its keys, each a moment in seconds, the value and, if it
// likes, the ease that leads there:
//
//   scale="0 0.6, 0.2 1.1 OutQuad, 0.3 1"
//
// Without eases it runs smoothly through its keys and never beyond them.
template <class T>
class Track : public TrackLine {
 public:
  T At(double time) const {
    const Numbers now = Sample(time);
    if constexpr (std::same_as<T, float>)
      return now[0];
    else if constexpr (std::same_as<T, Color>)
      return {now[0], now[1], now[2], now[3]};
    else
      return T(Vec2{now[0], now[1]});
  }

  friend bool FromText(std::string_view text, Track& track) {
    std::vector<Key> keys;
    for (const auto piece : SplitList(text)) {
      Key key;
      std::string_view rest;
      T value{};
      if (!ReadMoment(piece, key.time, rest)) return false;
      if (!FromText(rest, value)) {
        const size_t blank = std::min(rest.find_last_of(' '), rest.size());
        key.ease = EnumParse<Ease>(Trim(rest.substr(blank)));
        if (!key.ease || !FromText(rest.substr(0, blank), value)) return false;
      }
      if constexpr (std::same_as<T, float>)
        key.value = {value};
      else if constexpr (std::same_as<T, Color>)
        key.value = {value.r, value.g, value.b, value.a};
      else
        key.value = {value.x, value.y};
      keys.push_back(key);
    }
    return track.Take(std::move(keys));
  }
};

// A value that changes at once at its moments: active="0 true, 0.5 false".
template <class T>
class Steps {
 public:
  bool IsEmpty() const { return keys.empty(); }
  float End() const { return keys.empty() ? 0 : keys.back().first; }
  const T& At(double time) const {
    size_t i = keys.size() - 1;
    while (i > 0 && time < keys[i].first) --i;
    return keys[i].second;
  }

  friend bool FromText(std::string_view text, Steps& steps) {
    std::vector<std::pair<float, T>> keys;
    for (const auto piece : SplitList(text)) {
      std::pair<float, T> key{};
      std::string_view rest;
      if (!ReadMoment(piece, key.first, rest) || !FromText(rest, key.second)) return false;
      if (!keys.empty() && key.first <= keys.back().first) return false;
      keys.push_back(std::move(key));
    }
    steps.keys = std::move(keys);
    return true;
  }

 private:
  std::vector<std::pair<float, T>> keys;
};
