/*
 * Turns keys in text into curves and reads values from them. Take stores keys only in strictly
 * rising time and has Smooth give each a slope; Sample relies on both.
 */
#include "engine/motion/Track.h"

bool FromText(std::string_view text, Stretch& value) {
  float both;
  if (FromText(text, both)) {
    value = Stretch(Vec2{both, both});
    return true;
  }
  // The cast picks the reader for Vec2; without it this function would call itself forever.
  return FromText(text, static_cast<Vec2&>(value));
}

bool ReadMoment(std::string_view text, float& time, std::string_view& rest) {
  // Without a blank the whole text is the moment and the rest is empty.
  const size_t blank = std::min(text.find(' '), text.size());
  if (!FromText(text.substr(0, blank), time) || time < 0) return false;
  rest = Trim(text.substr(blank));
  return true;
}

bool TrackLine::Take(std::vector<Key> newKeys) {
  const auto isLate = [](const Key& a, const Key& b) { return a.time >= b.time; };
  // Equal times are refused too, since slopes divide by the difference. The old keys then stay.
  if (std::adjacent_find(newKeys.begin(), newKeys.end(), isLate) != newKeys.end()) return false;
  keys = std::move(newKeys);
  Smooth(false);
  return true;
}

void TrackLine::Smooth(bool repeats) {
  const size_t count = keys.size();
  if (count < 2) return;
  repeats = repeats && keys.front().value == keys.back().value;
  for (size_t part = 0; part < 4; ++part) {
    const auto steepness = [&](size_t to) {
      return (keys[to].value[part] - keys[to - 1].value[part]) /
             (keys[to].time - keys[to - 1].time);
    };
    for (size_t i = 0; i < count; ++i) {
      const bool isEnd = i == 0 || i + 1 == count;
      float slope = 0;
      if (!isEnd || repeats) {
        // At the ends the last and the first piece count as neighbours.
        const float before = steepness(i == 0 ? count - 1 : i);
        const float after = steepness(i + 1 == count ? 1 : i + 1);
        // Flat at each turning point, and gentle where a steep piece meets a flat one: that keeps
        // the line between its keys.
        if (before * after > 0) slope = 2 * before * after / (before + after);
      }
      // Steepness 1 and 3 give 1.5, never more than twice the gentler.
      keys[i].slope[part] = slope;
    }
  }
}

TrackLine::Numbers TrackLine::Sample(double time) const {
  // Zeros, even for a scale, so ask IsEmpty first.
  if (keys.empty()) return {};
  if (time <= keys.front().time) return keys.front().value;
  if (time >= keys.back().time) return keys.back().value;
  size_t next = 1;
  while (time >= keys[next].time) ++next;
  const Key &from = keys[next - 1], &to = keys[next];
  const float width = to.time - from.time;
  const float t = static_cast<float>(time - from.time) / width;
  Numbers now;
  // The ease belongs to the key ahead; slopes then play no part.
  if (to.ease) {
    const float progress = static_cast<float>(Apply(*to.ease, t));
    for (size_t i = 0; i < 4; ++i) now[i] = Lerp(from.value[i], to.value[i], progress);
    return now;
  }
  const float t2 = t * t, t3 = t2 * t;
  // Slopes are per second but t runs from 0 to 1, hence the width.
  const float rise = 3 * t2 - 2 * t3, out = (t3 - 2 * t2 + t) * width, in = (t3 - t2) * width;
  for (size_t i = 0; i < 4; ++i)
    now[i] = Lerp(from.value[i], to.value[i], rise) + out * from.slope[i] + in * to.slope[i];
  return now;
}
