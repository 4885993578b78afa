/*
 * Works out where boxes stand and how large they are, and only when somebody asks. Changed marks a
 * box and those above it as stale and raises a global counter; a question such as Size or Area
 * calls Settle, which first settles the box above and then arranges the children of this one.
 * Sizes flow up through Wanted and ContentIn, which keep their answers, and rectangles flow down
 * through Put. Place finally tells the object its position.
 */
#include "engine/ui/Box.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/draw/Screen.h"
#include "engine/ui/BoxArranger.h"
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

// No box reports a new window size or safe area, so they are compared here and count as a change
// to all.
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

// Insets larger than the area leave a size of 0, not a negative one.
Rect Inside(const Rect& area, const Insets& insets) {
  const Vec2 left = area.Size() - Total(insets);
  return {area.x + insets.left, area.y + insets.bottom, std::max(0.f, left.x),
          std::max(0.f, left.y)};
}

// One axis of a hanging box: where it begins and how long it is.
struct Span {
  float start;
  float length;
};
// At a point, the margin counts on the side that touches: hung at the right of a room 800 wide, a
// length of 100 with 10 after it starts at 690. When stretched, a given length is centred in what
// the margins leave: 300 in 800 with 20 on either side starts at 250.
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
  // The rectangle only carries the four numbers; its width and height are the second corner, not a
  // size.
  anchor = {{corners.x, corners.y}, {corners.width, corners.height}};
  return true;
}

Box& Box::Of(SceneObject& object) {
  Box* box = BoxOf(object);
  return box ? *box : object.Add<Box>();
}

void Box::OnAttach() {
  // Read before this box becomes the placer. A position other than zero is kept as a move by
  // MoveTo.
  const Vec3 stood = Owner().LocalPosition();
  Owner().SetPlacer(this);
  if (stood != Vec3()) MoveTo(stood);
  for (SceneObject* child : Owner().Children())
    if (!child->GetPlacer()) Adopt(*child);
  Changed();
}

void Box::OnDestroy() {
  // Another placer may have taken over, and that one must stay.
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

// Goes up box by box, adding each object's own transform, until a canvas that is not nested ends
// the chain.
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
  // A turned box can have its extremes at any corner, so all four are compared.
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
  // No room is ever asked for as -1, so both kept answers are void.
  freeWish.room = wish.room = -1;
  for (Box* above = Above(); above; above = above->Above()) {
    // Cleared before the check below, as even a box of fixed size has to arrange its children
    // anew.
    above->isArranged = false;
    // A box of fixed size is no other for what stands in it.
    if (above->width && above->height) break;
    above->freeWish.room = above->wish.room = -1;
  }
}

void Box::MoveTo(Vec3 position) {
  // Place is telling the object its position, which must not count as a move.
  if (isPlacing) return;
  place.z = position.z;
  if (!hasPlace) {
    // There is no home yet to measure from; Put turns this into x and y.
    moved = position.Flat();
    return;
  }
  Settle();
  // The difference goes into the offset, so that the move outlasts the next layout: from 100 to
  // 130 adds 30 to x. No layout is needed, as no size changes.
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

// Shifts the children directly. Arrange adds the same scroll to the room, so a later layout puts
// them in the same places.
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
    freeWish.room = wish.room = -1;
    const Vec2 wanted = Wanted(0);
    // With nothing above, the pivot is the origin, and only x and y move the box from there.
    Put({-pivot.x * wanted.x, -pivot.y * wanted.y, wanted.x, wanted.y});
  }
  settledAt = change;
  if (!isArranged) Arrange();
}

void Box::Put(const Rect& area) {
  hasPlace = true;
  // Children are placed relative to the pivot, so a mere move needs no new layout below.
  if (area.Size() != size) {
    size = area.Size();
    isArranged = false;
  }
  const Vec2 home{area.x + pivot.x * size.x, area.y + pivot.y * size.y};
  // The wish from before the first layout becomes an offset: a home at 100 and a move to 130 give
  // an x of 30.
  if (moved) {
    x = moved->x - home.x;
    y = moved->y - home.y;
    moved.reset();
  }
  place.x = home.x + x;
  place.y = home.y + y;
}

std::vector<Box*> Box::Arranged() const {
  std::vector<Box*> items;
  for (const SceneObject* child : Owner().Children())
    if (Box* box = BoxOf(*child); box && !box->isFree && child->IsActiveSelf())
      items.push_back(box);
  return items;
}

// The room for the children is the area without the padding, grown where it may overflow and moved
// by the scroll. The arranger fills it with the layout's items; all others hang by their anchors,
// the free ones in the whole unscrolled area. Inactive ones get a place too, so that questions
// about them have an answer.
void Box::Arrange() {
  isArranged = true;
  const Rect area{-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
  Rect room = Inside(area, padding);
  const auto items = layout == BoxLayout::none ? std::vector<Box*>() : Arranged();
  BoxArranger arranger(*this, items);

  if (overflowsX || overflowsY) {
    // A limit of 0 lets the content grow as it likes along that axis.
    const Vec2 limit{overflowsX ? 0 : room.width, overflowsY ? 0 : room.height};
    Vec2 taken;
    if (!items.empty()) {
      taken = arranger.Share(limit);
    } else {
      for (Box* box : Arranged()) {
        const Vec2 wanted = box->Wanted(limit.x);
        taken = {std::max(taken.x, wanted.x), std::max(taken.y, wanted.y)};
      }
    }
    // Its beginning stays at the left and at the top.
    if (overflowsX) room.width = std::max(room.width, taken.x);
    if (overflowsY && taken.y > room.height) {
      // With y up, growing downwards lowers the start: 1000 in a room of 400 at 0 begins at -600,
      // and the top stays at 400.
      room.y -= taken.y - room.height;
      room.height = taken.y;
    }
  }
  content = room.Size() + Total(padding);
  room.x += scroll.x;
  room.y += scroll.y;

  if (!items.empty()) arranger.Place(room);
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
    // Asked with the width it will get: anchored from 0 to 1 in 800, with margins of 20, that is
    // 760.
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

// --- Sizes from the content ---

Vec2 Box::Wanted(float room) {
  if (width && height) return {*width, *height};
  // A given width is passed on as the room, so that the height fits text wrapped in it.
  const Vec2 inner = ContentIn(width.value_or(room));
  return {width.value_or(inner.x), height.value_or(inner.y)};
}

Vec2 Box::ContentIn(float room) {
  // Two answers are kept because layouts ask for both the free size and the one in a width; a
  // single one would be overwritten each time.
  Wish& known = room > 0 ? wish : freeWish;
  if (known.room != room) known = {room, WantedContent(room)};
  return known.size;
}

// The layout's items decide first, then the first component with a size to tell, whose answer is
// taken as it is, and last the largest child with its margin.
Vec2 Box::WantedContent(float room) {
  const Vec2 clear = Total(padding);
  // At least 1, as 0 would mean no limit: a room of 30 with 40 of padding asks for 1.
  const float inner = room > 0 ? std::max(1.f, room - clear.x) : 0;
  const std::vector<Box*> items = Arranged();
  if (layout != BoxLayout::none && !items.empty())
    return BoxArranger(*this, items).Share({inner, 0}) + clear;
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
