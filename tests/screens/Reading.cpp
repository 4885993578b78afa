#include "tests/screens/Reading.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <optional>

#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "engine/driver/Driver.h"
#include "engine/system/Format.h"
#include "engine/text/MarkedText.h"
#include "engine/text/PhraseModel.h"
#include "engine/text/Text.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "engine/ui/ScrollView.h"

namespace {

constexpr float smallestSize = 28;
// Letters may touch an edge: their place is a little larger than they are.
constexpr float tolerance = 3;

struct SeenText {
  const SceneObject* object;
  std::string text;
  float size;
  // Around the letters themselves, in canvas units.
  Rect ink;
  bool hasBrokenWord;
  // Such words are legible on any ground, and may hang out of a picture.
  bool isOutlined;
};

Rect Around(const Rect& one, const Rect& other) {
  const float x = std::min(one.x, other.x), y = std::min(one.y, other.y);
  return {x, y, std::max(one.Right(), other.Right()) - x, std::max(one.Top(), other.Top()) - y};
}

// How far the inner one reaches out of the other.
float Excess(const Rect& inner, const Rect& outer, bool alongX = true, bool alongY = true) {
  const float x = std::max(outer.x - inner.x, inner.Right() - outer.Right());
  const float y = std::max(outer.y - inner.y, inner.Top() - outer.Top());
  return std::max(alongX ? x : 0, alongY ? y : 0);
}

Rect InUnits(Box& box, float pixelsPerUnit) {
  const Rect area = box.ScreenArea();
  return {area.x / pixelsPerUnit, area.y / pixelsPerUnit, area.width / pixelsPerUnit,
          area.height / pixelsPerUnit};
}

bool Meet(const Rect& one, const Rect& other) {
  const Rect common = one.Cut(other);
  return common.width > 0 && common.height > 0;
}

float PixelsPerUnit() {
  const Rect room = Screen::SafeArea();
  return std::min(room.width / Canvas::leastSize.x, room.height / Canvas::leastSize.y);
}

bool IsOnScreenCanvas(const SceneObject& object) {
  const auto canvas = object.FindAbove<Canvas>();
  if (!canvas) return false;
  for (const SceneObject* above = &object; above; above = above->Parent())
    if (const auto one = above->Find<Canvas>(); one && one->IsOnField()) return false;
  return true;
}

std::optional<SeenText> Read(Text& text) {
  SceneObject& object = text.Owner();
  const auto box = object.Find<Box>();
  if (!box || text.color.a * object.Alpha() < 0.1f || !IsOnScreenCanvas(object)) return {};
  const MarkedText words(text.GetText());
  const TextLayout layout = TextLayout::In(box->Area(), words, text);
  const Affine toPixels = box->ToPixels();
  const float scale = std::hypot(toPixels.a, toPixels.b) / PixelsPerUnit();
  SeenText reading{&object, words.Plain(), 1000, {}, false, text.outlineWidth > 0};
  bool isEmpty = true;
  for (const TextLayout::Line& line : layout.lines) {
    for (size_t index = line.first; index < line.last; ++index) {
      const char32_t letter = words.pieces[index].letter;
      if (letter <= ' ') continue;
      const TextLayout::Spot& spot = layout.spots[index];
      reading.size = std::min(reading.size, spot.size * scale);
      const Vec2 foot = toPixels * Vec2{line.start.x + spot.left, line.start.y};
      const Vec2 head =
          toPixels * Vec2{line.start.x + spot.left + spot.width, line.start.y + 0.72f * spot.size};
      const float unit = PixelsPerUnit();
      const Rect ink{std::min(foot.x, head.x) / unit, std::min(foot.y, head.y) / unit,
                     std::abs(head.x - foot.x) / unit, std::abs(head.y - foot.y) / unit};
      reading.ink = isEmpty ? ink : Around(reading.ink, ink);
      isEmpty = false;
    }
    const auto isLetter = [&](size_t index) {
      const char32_t letter = words.pieces[index].letter;
      return (letter < 0x80 && std::isalnum(static_cast<int>(letter))) ||
             (letter >= 0xC0 && letter < 0x250) || (letter >= 0xAC00 && letter < 0xD7A4);
    };
    if (line.last < words.pieces.size() && line.last > 0 && isLetter(line.last - 1) &&
        isLetter(line.last))
      reading.hasBrokenWord = true;
    // Where words stand without blanks, lines end with a phrase.
    const auto isWithoutBlanks = [&](size_t index) {
      return PhraseModel::IsWrittenWithoutBlanks(words.pieces[index].letter);
    };
    if (line.last < words.pieces.size() && line.last > 0 && isWithoutBlanks(line.last - 1) &&
        isWithoutBlanks(line.last) && !words.pieces[line.last].beginsPhrase)
      reading.hasBrokenWord = true;
  }
  if (isEmpty) return {};
  return reading;
}

// What is wrong with where it stands; nothing when it is not in sight.
std::optional<std::string> FindCut(const SeenText& reading) {
  const float unit = PixelsPerUnit();
  std::string fault;
  const Rect screen{0, 0, Screen::Size().x / unit, Screen::Size().y / unit};
  if (!Meet(screen, reading.ink)) return {};
  bool hasGround = false;
  for (SceneObject* above = const_cast<SceneObject*>(reading.object); above;
       above = above->Parent()) {
    const auto box = above->Find<Box>();
    if (!box || above->Find<Canvas>()) break;
    const Rect area = InUnits(*box, unit);
    if (const auto mask = above->Find<Mask>()) {
      if (!Meet(area, reading.ink)) return {};
      const auto scroll = above->Find<ScrollView>();
      const bool alongX = !scroll || scroll->direction == ScrollDirection::vertical;
      const bool alongY = !scroll || scroll->direction == ScrollDirection::horizontal;
      if (const float excess = Excess(reading.ink, area, alongX, alongY); excess > tolerance)
        fault += Format(", cut by {0} at {1}", std::lround(excess), above->Name());
      hasGround = true;
    }
    const auto image = above->Find<Image>();
    // Of the lines that wrap, a row or column leaves as many as there are.
    const bool isPlace = above == reading.object;
    const bool isGround = image && image->IsVisible() && !reading.isOutlined && !hasGround;
    hasGround = hasGround || isGround;
    const float excess = isPlace || isGround ? Excess(reading.ink, area, true, isGround) : 0;
    if (excess > tolerance && fault.empty())
      fault += Format(", sticks out by {0} of {1}", std::lround(excess),
                      isPlace ? "its place" : above->Name());
  }
  if (const float excess = Excess(reading.ink, screen); excess > tolerance)
    fault += Format(", off the screen by {0}", std::lround(excess));
  return fault;
}

// Whether both stand on one panel. What lies over it on a ground of its own may well cover it.
bool ShareAPanel(const SceneObject& lower, const SceneObject& upper) {
  for (const SceneObject* above = upper.Parent(); above; above = above->Parent()) {
    if (above->Find<Canvas>()) return false;
    if (lower.StandsUnder(*above)) return true;
    if (const auto image = above->Find<Image>(); image && image->IsVisible()) return false;
  }
  return false;
}

}  // namespace

std::string PathOf(const SceneObject& object) {
  const SceneObject* parent = object.Parent();
  return (parent && !parent->Find<Canvas>() ? PathOf(*parent) + "/" : "") + object.Name();
}

std::vector<std::string> FindUnreadable() {
  std::vector<std::string> faults;
  std::vector<SeenText> seen;
  for (const Ref<Text>& text : Scenes::FindAllActive<Text>()) {
    const auto reading = Read(*text);
    if (!reading) continue;
    std::optional<std::string> fault = FindCut(*reading);
    if (!fault) continue;
    if (reading->size < smallestSize - 0.1f)
      *fault += Format(", {0} units small", std::lround(reading->size));
    if (reading->hasBrokenWord) *fault += ", breaks within a word";
    for (const SeenText& before : seen) {
      const Rect common = before.ink.Cut(reading->ink);
      if (std::min(common.width, common.height) > tolerance && before.text != reading->text &&
          ShareAPanel(*before.object, *reading->object))
        *fault += ", lies over \"" + before.text + "\"";
    }
    seen.push_back(*reading);
    if (!fault->empty())
      faults.push_back(PathOf(*reading->object) + " \"" + reading->text + "\"" + fault->substr(1));
  }
  return faults;
}

std::vector<std::string> FindUnreadable(Driver& game) {
  constexpr double moment = 0.8;  // seconds
  std::vector<std::string> faults = FindUnreadable();
  if (faults.empty()) return faults;
  game.Run(moment);
  const std::vector<std::string> stay = FindUnreadable();
  std::erase_if(faults, [&](const std::string& fault) {
    return std::ranges::find(stay, fault) == stay.end();
  });
  return faults;
}
