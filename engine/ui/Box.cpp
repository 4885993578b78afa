#include "engine/ui/Box.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"

COMPONENT(Box)

namespace {

constexpr std::array<std::pair<std::string_view, Anchor>, 16> anchorNames{{
    {"center", {{0.5f, 0.5f}, {0.5f, 0.5f}}},
    {"top", {{0.5f, 1}, {0.5f, 1}}},
    {"bottom", {{0.5f, 0}, {0.5f, 0}}},
    {"left", {{0, 0.5f}, {0, 0.5f}}},
    {"right", {{1, 0.5f}, {1, 0.5f}}},
    {"top-left", {{0, 1}, {0, 1}}},
    {"top-right", {{1, 1}, {1, 1}}},
    {"bottom-left", {{0, 0}, {0, 0}}},
    {"bottom-right", {{1, 0}, {1, 0}}},
    {"fill", {{0, 0}, {1, 1}}},
    {"fill-top", {{0, 1}, {1, 1}}},
    {"fill-bottom", {{0, 0}, {1, 0}}},
    {"fill-left", {{0, 0}, {0, 1}}},
    {"fill-right", {{1, 0}, {1, 1}}},
    {"fill-x", {{0, 0.5f}, {1, 0.5f}}},
    {"fill-y", {{0.5f, 0}, {0.5f, 1}}},
}};

// Goes up with every change to any box, so that boxes asked again and again need not look up the
// tree each time.
uint64_t changes = 1;
Vec2 screenSize;
Rect safeArea;

uint64_t CurrentChange() {
  if (Screen::Size() != screenSize || Screen::SafeArea() != safeArea) {
    screenSize = Screen::Size();
    safeArea = Screen::SafeArea();
    ++changes;
  }
  return changes;
}

// Only boxes place objects.
Box* BoxOf(const SceneObject& object) { return static_cast<Box*>(object.GetPlacer()); }

// What they take of a width and of a height.
Vec2 Total(const Insets& insets) {
  return {insets.left + insets.right, insets.top + insets.bottom};
}

Rect Inside(const Rect& area, const Insets& insets) {
  const Vec2 left = area.Size() - Total(insets);
  return {area.x + insets.left, area.y + insets.bottom, std::max(0.f, left.x),
          std::max(0.f, left.y)};
}

// Where something begins that takes so much of a room.
float Lead(BoxAlign align, float room, float taken) {
  if (align == BoxAlign::center) return (room - taken) / 2;
  return align == BoxAlign::end ? room - taken : 0;
}

// One axis of a hanging box: where it begins and how long it is.
struct Span {
  float start;
  float length;
};
Span HangAlong(float from, float to, Span room, float before, float after,
               std::optional<float> given, float wanted) {
  const float start = room.start + from * room.length, end = room.start + to * room.length;
  if (from == to) {
    const float length = given.value_or(wanted);
    return {start - from * length + before * (1 - from) - after * from, length};
  }
  const float free = std::max(0.f, end - start - before - after);
  const float length = given.value_or(free);
  return {start + before + (free - length) / 2, length};
}

}  // namespace

bool FromText(std::string_view text, Anchor& anchor) {
  text = Trim(text);
  for (const auto& [name, value] : anchorNames)
    if (name == text) return anchor = value, true;
  Rect corners;
  if (!FromText(text, corners)) return false;
  anchor = {{corners.x, corners.y}, {corners.width, corners.height}};
  return true;
}

Box& Box::Of(SceneObject& object) {
  Box* box = BoxOf(object);
  return box ? *box : object.Add<Box>();
}

void Box::OnAttach() {
  const Vec3 stood = Owner().LocalPosition();
  Owner().SetPlacer(this);
  if (stood != Vec3()) MoveTo(stood);
  for (SceneObject* child : Owner().Children())
    if (!child->GetPlacer()) Adopt(*child);
  Changed();
}

void Box::OnDestroy() {
  if (Owner().GetPlacer() == this) Owner().SetPlacer(nullptr);
}

void Box::Adopt(SceneObject& child) { child.Add<Box>(); }

Box* Box::Above() const {
  const SceneObject* parent = Owner().Parent();
  return parent ? BoxOf(*parent) : nullptr;
}

// --- Questions ---

Vec2 Box::Size() {
  Settle();
  return size;
}

void Box::SetSize(Vec2 value) {
  if (width == value.x && height == value.y) return;
  width = value.x;
  height = value.y;
  Changed();
}

Rect Box::Area() {
  Settle();
  return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

Affine Box::ToPixels() {
  if (const auto canvas = Owner().Find<Canvas>(); canvas && !canvas->IsNested())
    return canvas->ToPixels();
  if (Box* above = Above()) return above->ToPixels() * Owner().LocalTransform();
  return Canvas::FieldToPixels(Owner());
}

Rect Box::ScreenArea() {
  const Rect area = Area();
  const Affine transform = ToPixels();
  Vec2 low = transform * Vec2{area.x, area.y}, high = low;
  for (const Vec2 corner :
       {Vec2{area.Right(), area.y}, Vec2{area.x, area.Top()}, Vec2{area.Right(), area.Top()}}) {
    const Vec2 pixel = transform * corner;
    low = {std::min(low.x, pixel.x), std::min(low.y, pixel.y)};
    high = {std::max(high.x, pixel.x), std::max(high.y, pixel.y)};
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// --- Changes ---

void Box::Changed() {
  ++changes;
  isArranged = false;
  freeWish.room = wish.room = -1;
  for (Box* above = Above(); above; above = above->Above()) {
    above->isArranged = false;
    // A box of fixed size is no other for what stands in it.
    if (above->width && above->height) break;
    above->freeWish.room = above->wish.room = -1;
  }
}

void Box::MoveTo(Vec3 position) {
  if (isPlacing) return;
  place.z = position.z;
  if (!hasPlace) {
    moved = position.Flat();
    return;
  }
  Settle();
  x += position.x - place.x;
  y += position.y - place.y;
  place = told = position;
}

void Box::Place() {
  Settle();
  if (place == told) return;
  told = place;
  isPlacing = true;
  Owner().SetLocalPosition(place);
  isPlacing = false;
}

// --- Scrolling ---

void Box::LetOverflow(bool alongX, bool alongY) {
  if (overflowsX == alongX && overflowsY == alongY) return;
  overflowsX = alongX;
  overflowsY = alongY;
  Changed();
}

void Box::SetScroll(Vec2 offset) {
  Settle();
  const Vec2 by = offset - scroll;
  if (by == Vec2()) return;
  scroll = offset;
  for (SceneObject* child : Owner().Children())
    if (Box* box = BoxOf(*child); box && !box->isFree) {
      box->place.x += by.x;
      box->place.y += by.y;
    }
}

Vec2 Box::ContentSize() {
  Settle();
  return content;
}

// --- Layout ---

void Box::Settle() {
  const uint64_t change = CurrentChange();
  if (settledAt == change) return;
  if (Box* above = Above()) {
    above->Settle();
  } else {
    // What it asks about its content may be the size of the screen.
    freeWish.room = -1;
    const Vec2 wanted = Wanted(0);
    Put({-pivot.x * wanted.x, -pivot.y * wanted.y, wanted.x, wanted.y});
  }
  settledAt = change;
  if (!isArranged) Arrange();
}

void Box::Put(const Rect& area) {
  hasPlace = true;
  if (area.Size() != size) {
    size = area.Size();
    isArranged = false;
  }
  const Vec2 home{area.x + pivot.x * size.x, area.y + pivot.y * size.y};
  if (moved) {
    x = moved->x - home.x;
    y = moved->y - home.y;
    moved.reset();
  }
  place.x = home.x + x;
  place.y = home.y + y;
}

Box::Items Box::Arranged() const {
  Items items;
  for (const SceneObject* child : Owner().Children())
    if (Box* box = BoxOf(*child); box && !box->isFree && child->IsActiveSelf())
      items.push_back(box);
  return items;
}

void Box::Arrange() {
  isArranged = true;
  const Rect area{-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
  Rect room = Inside(area, padding);
  const Items items = layout == BoxLayout::none ? Items() : Arranged();

  Vec2 taken;
  if (overflowsX || overflowsY) {
    const Vec2 limit{overflowsX ? 0 : room.width, overflowsY ? 0 : room.height};
    if (!items.empty()) {
      taken = Share(items, limit);
    } else {
      for (Box* box : Arranged()) {
        const Vec2 wanted = box->Wanted(limit.x);
        taken = {std::max(taken.x, wanted.x), std::max(taken.y, wanted.y)};
      }
    }
    // Its beginning stays at the left and at the top.
    if (overflowsX) room.width = std::max(room.width, taken.x);
    if (overflowsY && taken.y > room.height) {
      room.y -= taken.y - room.height;
      room.height = taken.y;
    }
  }
  content = room.Size() + Total(padding);
  room.x += scroll.x;
  room.y += scroll.y;

  if (!items.empty()) {
    taken = Share(items, room.Size());
    if (layout == BoxLayout::grid)
      PlaceGrid(items, room, taken);
    else
      PlaceLine(items, room, taken);
  }
  for (SceneObject* child : Owner().Children()) {
    Box* box = BoxOf(*child);
    if (!box) continue;
    if (layout == BoxLayout::none || box->isFree || !child->IsActiveSelf())
      Hang(*box, box->isFree ? area : room);
  }
}

void Box::Hang(Box& child, const Rect& room) {
  const Anchor& hook = child.anchor;
  const Insets& clear = child.margin;
  Vec2 wanted;
  if (!child.width || !child.height) {
    // What stretches across wraps its text in the width that it gets.
    const bool isAcross = !child.width && hook.min.x != hook.max.x;
    wanted = child.Wanted(
        isAcross ? std::max(0.f, (hook.max.x - hook.min.x) * room.width - clear.left - clear.right)
                 : 0);
  }
  const Span across = HangAlong(hook.min.x, hook.max.x, {room.x, room.width}, clear.left,
                                clear.right, child.width, wanted.x);
  const Span up = HangAlong(hook.min.y, hook.max.y, {room.y, room.height}, clear.bottom, clear.top,
                            child.height, wanted.y);
  child.Put({across.start, up.start, across.length, up.length});
}

void Box::PlaceLine(const Items& items, const Rect& room, Vec2 taken) {
  const bool isRow = layout == BoxLayout::row;
  const float length = isRow ? room.width : room.height, used = isRow ? taken.x : taken.y;
  float step = gap;
  if (justify == BoxAlign::stretch && items.size() > 1)
    step += std::max(0.f, length - used) / static_cast<float>(items.size() - 1);
  float at = Lead(justify, length, used);
  for (Box* item : items) {
    const Insets& clear = item->margin;
    const Vec2 mine = item->share, full = mine + Total(clear);
    const float across = isRow ? Lead(align, room.height, full.y) : Lead(align, room.width, full.x);
    const float left = room.x + (isRow ? at : across) + clear.left;
    const float top = room.Top() - (isRow ? across : at) - clear.top;
    item->Put({left, top - mine.y, mine.x, mine.y});
    at += (isRow ? full.x : full.y) + step;
  }
}

void Box::PlaceGrid(const Items& items, const Rect& room, Vec2 taken) {
  const auto count = static_cast<size_t>(std::max(1, columns));
  const float cell = (taken.x - gap * static_cast<float>(count - 1)) / static_cast<float>(count);
  const float left = room.x + Lead(justify, room.width, taken.x);
  float top = room.Top();
  for (size_t first = 0; first < items.size(); first += count) {
    const size_t end = std::min(items.size(), first + count);
    float rowHeight = 0;
    for (size_t i = first; i < end; ++i) rowHeight = std::max(rowHeight, items[i]->share.y);
    for (size_t i = first; i < end; ++i) {
      const Vec2 mine = items[i]->share;
      items[i]->Put(
          {left + static_cast<float>(i - first) * (cell + gap) + Lead(align, cell, mine.x),
           top - Lead(align, rowHeight, mine.y) - mine.y, mine.x, mine.y});
    }
    top -= rowHeight + gap;
  }
}

// --- Sizes from the content ---

Vec2 Box::Wanted(float room) {
  if (width && height) return {*width, *height};
  Wish& known = room > 0 ? wish : freeWish;
  if (known.room != room) {
    const Vec2 inner = WantedContent(width.value_or(room));
    known = {room, {width.value_or(inner.x), height.value_or(inner.y)}};
  }
  return known.size;
}

Vec2 Box::WantedContent(float room) {
  const Vec2 clear = Total(padding);
  const float inner = room > 0 ? std::max(1.f, room - clear.x) : 0;
  const Items items = Arranged();
  if (layout != BoxLayout::none && !items.empty()) return Share(items, {inner, 0}) + clear;
  for (Component* component : Owner().Components())
    if (auto* measured = dynamic_cast<Measured*>(component))
      if (const Vec2 wanted = measured->WantedSize(room); wanted != Vec2()) return wanted;
  Vec2 largest;
  for (Box* item : items) {
    const Vec2 wanted = item->Wanted(inner) + Total(item->margin);
    largest = {std::max(largest.x, wanted.x), std::max(largest.y, wanted.y)};
  }
  return largest + clear;
}

Vec2 Box::Share(const Items& items, Vec2 room) {
  if (layout == BoxLayout::row) return ShareRow(items, room);
  return layout == BoxLayout::column ? ShareColumn(items, room) : ShareGrid(items, room);
}

Vec2 Box::ShareRow(const Items& items, Vec2 room) {
  Vec2 taken{gap * static_cast<float>(items.size() - 1), 0};
  float growth = 0;
  for (Box* item : items) {
    item->share = item->Wanted(0);
    taken.x += item->share.x + Total(item->margin).x;
    growth += item->grow;
  }
  if (room.x > 0 && growth > 0) {
    const float spare = (room.x - taken.x) / std::max(1.f, growth);
    for (Box* item : items) {
      if (item->grow <= 0) continue;
      const float before = item->share.x;
      item->share.x = std::max(0.f, before + spare * item->grow);
      taken.x += item->share.x - before;
      if (!item->height) item->share.y = item->Wanted(std::max(1.f, item->share.x)).y;
    }
  }
  for (Box* item : items) {
    const float clear = Total(item->margin).y;
    const bool stretches = align == BoxAlign::stretch || item->anchor.min.y != item->anchor.max.y;
    if (room.y > 0 && stretches && !item->height) item->share.y = std::max(0.f, room.y - clear);
    taken.y = std::max(taken.y, item->share.y + clear);
  }
  return taken;
}

Vec2 Box::ShareColumn(const Items& items, Vec2 room) {
  Vec2 taken{0, gap * static_cast<float>(items.size() - 1)};
  float growth = 0;
  for (Box* item : items) {
    const Vec2 clear = Total(item->margin);
    const float across = room.x > 0 ? std::max(1.f, room.x - clear.x) : 0;
    item->share = item->Wanted(across);
    const bool stretches = align == BoxAlign::stretch || item->anchor.min.x != item->anchor.max.x;
    if (across > 0 && stretches && !item->width) item->share.x = across;
    taken.x = std::max(taken.x, item->share.x + clear.x);
    taken.y += item->share.y + clear.y;
    growth += item->grow;
  }
  if (room.y > 0 && growth > 0) {
    const float spare = (room.y - taken.y) / std::max(1.f, growth);
    for (Box* item : items) {
      const float before = item->share.y;
      item->share.y = std::max(0.f, before + spare * item->grow);
      taken.y += item->share.y - before;
    }
  }
  return taken;
}

Vec2 Box::ShareGrid(const Items& items, Vec2 room) {
  const auto count = static_cast<size_t>(std::max(1, columns));
  const float gaps = gap * static_cast<float>(count - 1);
  const bool stretches = align == BoxAlign::stretch && room.x > 0;
  const float given = std::max(0.f, room.x - gaps) / static_cast<float>(count);
  float cell = stretches ? given : 0;
  float height = 0, rowHeight = 0;
  for (size_t i = 0; i < items.size(); ++i) {
    Box& item = *items[i];
    item.share = item.Wanted(stretches ? given : 0);
    if (stretches && !item.width) item.share.x = given;
    cell = std::max(cell, item.share.x);
    if (i % count == 0) {
      height += rowHeight + (i > 0 ? gap : 0);
      rowHeight = 0;
    }
    rowHeight = std::max(rowHeight, item.share.y);
  }
  return {cell * static_cast<float>(count) + gaps, height + rowHeight};
}
