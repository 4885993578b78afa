#include "engine/text/Text.h"

#include <cmath>
#include <unordered_set>
#include <utility>
#include <vector>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "engine/text/Font.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/MarkedText.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextPicture.h"
#include "engine/text/TextStyles.h"

COMPONENT(Text)

namespace {

// So long must a text keep its scale to get letters drawn for just that one. Until then those for
// its usual size do: a popup that grows open must not draw its letters anew in each frame.
constexpr int steadyFramesWanted = 15;

// Turns words about their middle that a mirrored object would show the wrong way round.
Affine Unmirror(const Affine& space, Vec2 middle) {
  const Vec2 flip = space.a < 0 ? Vec2{-1, 1} : Vec2{1, -1};
  return Affine::Move(middle) * Affine::Scale(flip) * Affine::Move({-middle.x, -middle.y});
}

struct Texts {
  Text::Translator translator;
  std::unordered_set<Text*> withKeys;
  // Those that changed since any text was drawn. They are made together, so that all their new
  // letters go to the screen's memory at once: each time takes half a millisecond.
  std::unordered_set<Text*> changed;
  // Those whose letters become finer or coarser with the next frame, likewise together.
  std::unordered_set<Text*> scaled;
};
Texts& All() {
  static Texts texts;
  return texts;
}

}  // namespace

Text::Text() : picture(std::make_unique<TextPicture>()) {}
Text::~Text() = default;

void Text::OnCreate() {
  if (!key.empty()) SetKey(key);
}

void Text::OnEnable() { All().changed.insert(this); }

void Text::OnDestroy() {
  All().withKeys.erase(this);
  All().changed.erase(this);
  All().scaled.erase(this);
}

void Text::SetText(std::string value) {
  if (!key.empty()) SetKey({});
  Show(std::move(value));
}

void Text::SetKey(std::string value) {
  key = std::move(value);
  if (key.empty()) {
    All().withKeys.erase(this);
  } else {
    All().withKeys.insert(this);
    Translate();
  }
}

void Text::SetStyle(std::string_view name) {
  if (!FromText(name, style)) Log::Error("there is no text style \"" + std::string(name) + "\"");
}

bool FromText(std::string_view name, StyleName& style) {
  const NamedTextStyle* found = TextStyles::Find(name);
  if (!found) return false;
  style.name = name;
  if (style.text) style.text->Wear(*found);
  return true;
}

void Text::Wear(const NamedTextStyle& look) {
  TextStyle worn = look;
  worn.align = align;
  worn.valign = valign;
  worn.wrap = wrap;
  static_cast<TextStyle&>(*this) = worn;
  color = look.color;
  if (!answer) return;
  answer.reset();
  if (Ref<Box> own = FindBox()) own->Changed();
}

void Text::Translate() {
  if (!All().translator) return;
  if (std::optional<std::string> translated = All().translator(key)) Show(std::move(*translated));
}

void Text::Show(std::string value) {
  if (value == text) return;
  text = std::move(value);
  words = nullptr;
  picture->Forget();
  if (IsActive()) All().changed.insert(this);
  // A number that changes but stays as wide leaves the layout around it alone.
  if (!answer) return;
  const Answer before = *answer;
  if (WantedSize(before.width) == before.size) return;
  answer.reset();
  if (Ref<Box> own = FindBox()) own->Changed();
}

Text::Translator Text::SetTranslator(Translator translator) {
  std::swap(All().translator, translator);
  RetranslateAll();
  return translator;
}

bool Text::IsKey(const std::string& key) {
  return !All().translator || All().translator(key) != "";
}

void Text::RetranslateAll() {
  const std::vector<Text*> texts(All().withKeys.begin(), All().withKeys.end());
  for (Text* one : texts) one->Translate();
}

void Text::MakeChanged(float onField) {
  for (Text* one : std::exchange(All().changed, {})) {
    if (!one->IsActive() || one->text.empty()) continue;
    const float known = one->picture->Shown().resolution;
    const float wanted = std::exchange(one->wanted, 0);
    const float usual = one->FindBox() ? Sprites::Resolution() : onField;
    one->MakePicture(wanted ? wanted : known ? known : usual);
  }
}

void Text::SetLanguage(std::string_view code) {
  Font::SetLanguage(code);
  GlyphAtlas::Forget();
}

const MarkedText& Text::Words() const {
  if (!words) words = std::make_unique<MarkedText>(text);
  return *words;
}

std::string Text::PlainText() const { return Words().Plain(); }

Ref<Box> Text::FindBox() {
  if (!box) box = Owner().Find<Box>();
  return box;
}

Rect Text::Place() {
  const Ref<Box> own = FindBox();
  return own ? own->Area() : Rect();
}

Vec2 Text::WantedSize(float width) {
  answer = {width, TextLayout(Words(), *this, width).size};
  return answer->size;
}

Rect Text::Covered() {
  const TextLayout layout = TextLayout::In(Place(), Words(), *this);
  if (text.empty()) return {};
  const auto& last = layout.lines.back();
  float left = last.start.x, right = left;
  for (const TextLayout::Line& line : layout.lines) {
    left = std::min(left, line.start.x);
    right = std::max(right, line.start.x + line.width);
  }
  const float foot = last.start.y - last.size * Font::lineFoot;
  return {left, foot, right - left, layout.size.y};
}

std::string Text::LinkAt(Vec2 point) {
  const MarkedText& shown = Words();
  if (shown.links.empty()) return {};
  const TextLayout layout = TextLayout::In(Place(), shown, *this);
  for (const TextLayout::Line& line : layout.lines)
    for (size_t index = line.first; index < line.last; ++index)
      if (shown.pieces[index].link && layout.Area(line, index).Contains(point))
        return shown.links[shown.pieces[index].link - 1];
  return {};
}

float Text::UsualResolution(const Affine& space) {
  const Affine own = Owner().Transform();
  return std::hypot(space.a, space.b) / std::hypot(own.a, own.b);
}

float Text::Resolution(const Affine& space) {
  const float known = picture->Shown().resolution;
  const float scale = std::hypot(space.a, space.b);
  float best = known;
  if (scale != lastScale) {
    lastScale = scale;
    steadyFrames = 0;
    const float usual = UsualResolution(space);
    // Rounding errors are no reason to draw anew.
    if (std::abs(usual - known) >= 0.002f * usual) best = usual;
  } else if (steadyFrames < steadyFramesWanted && ++steadyFrames == steadyFramesWanted) {
    best = scale;
  }
  if (best == known || !lastSpace) return best;
  // Others are likely to want the same now.
  wanted = best;
  All().scaled.insert(this);
  return known;
}

void Text::MakePicture(float resolution) {
  // Fading needs no new picture.
  const TextPicture::Look look{*this, {color.r, color.g, color.b, 1}, Place(), resolution};
  if (!picture->Shows(look)) picture->Make(Words(), look);
}

void Text::Draw(Painter& painter) {
  const Affine given = painter.Transform();
  const float size = given.a * given.d - given.b * given.c;
  if (text.empty() || size == 0) return;
  painter.Push(size < 0 ? Unmirror(given, Place().Center()) : Affine());
  DrawUpright(painter);
  painter.Pop();
}

void Text::DrawUpright(Painter& painter) {
  const Affine space = painter.Transform();
  // A frame has passed since it asked for other letters.
  if (wanted) All().changed.merge(All().scaled);
  if (!All().changed.empty())
    MakeChanged(FindBox() ? Sprites::Resolution() : UsualResolution(space));
  MakePicture(Resolution(space));
  const bool isAtRest = !lastSpace || space == *lastSpace;
  lastSpace = space;
  // Letters lie over their rims and shadows, which must not show through them.
  const bool isComposed = outlineWidth > 0 || shadow != Vec2();
  isComposed ? painter.PushWhole(color.a) : painter.PushTint({1, 1, 1, color.a});
  picture->Draw(painter, isAtRest);
  isComposed ? painter.PopWhole() : painter.PopTint();
}
