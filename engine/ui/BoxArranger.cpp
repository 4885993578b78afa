/*
 * Shares out a room among the items of a row, column or grid and puts them there. Share writes a
 * size into each item's share and returns what all of them take together, so it serves for
 * measuring alone too; a side of 0 sets no limit. Place runs it again for the final room and then
 * turns the shares into rectangles. The shares last only until the next call of Share on the same
 * items.
 */
#include "engine/ui/BoxArranger.h"

#include <algorithm>

namespace {

// Where something begins that takes so much of a room.
float Lead(BoxAlign align, float room, float taken) {
  // What is too large gets a negative start at the centre and sticks out evenly: 100 in 60 begins
  // at -20.
  if (align == BoxAlign::center) return (room - taken) / 2;
  return align == BoxAlign::end ? room - taken : 0;
}

}  // namespace

Vec2 BoxArranger::Share(Vec2 room) {
  if (above.layout == BoxLayout::row) return ShareRow(room);
  return above.layout == BoxLayout::column ? ShareColumn(room) : ShareGrid(room);
}

Vec2 BoxArranger::ShareRow(Vec2 room) {
  // Needs at least one item, since size() - 1 of none would wrap round; Box asks only when there
  // are some.
  Vec2 taken{above.gap * static_cast<float>(items.size() - 1), 0};
  float growth = 0;
  for (Box* item : items) {
    item->share = item->Wanted(0);
    taken.x += item->share.x + Total(item->margin).x;
    growth += item->grow;
  }
  if (room.x > 0 && growth > 0) {
    // In a room of 500 with 300 taken, grow values of 1 and 3 add 50 and 150. Values that add up
    // to less than 1 leave some space over: a lone 0.5 takes half. A negative spare shrinks the
    // items instead.
    const float spare = (room.x - taken.x) / std::max(1.f, growth);
    for (Box* item : items) {
      if (item->grow <= 0) continue;
      const float before = item->share.x;
      item->share.x = std::max(0.f, before + spare * item->grow);
      // Counts what was really added, as an item cannot shrink below 0.
      taken.x += item->share.x - before;
      // Another width may wrap the content differently, so the height is asked for again, with at
      // least 1 because 0 means no limit.
      if (!item->height) item->share.y = item->ContentIn(std::max(1.f, item->share.x)).y;
    }
  }
  for (Box* item : items) {
    const float clear = Total(item->margin).y;
    const bool stretches =
        above.align == BoxAlign::stretch || item->anchor.min.y != item->anchor.max.y;
    // While only measuring, the height has no limit and there is nothing to stretch to.
    if (room.y > 0 && stretches && !item->height) item->share.y = std::max(0.f, room.y - clear);
    taken.y = std::max(taken.y, item->share.y + clear);
  }
  return taken;
}

Vec2 BoxArranger::ShareColumn(Vec2 room) {
  Vec2 taken{0, above.gap * static_cast<float>(items.size() - 1)};
  float growth = 0;
  for (Box* item : items) {
    const Vec2 clear = Total(item->margin);
    // The width is settled before the heights are added up, because wrapped text grows taller in a
    // narrow column.
    const float across = room.x > 0 ? std::max(1.f, room.x - clear.x) : 0;
    item->share = item->Wanted(across);
    const bool stretches =
        above.align == BoxAlign::stretch || item->anchor.min.x != item->anchor.max.x;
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

size_t BoxArranger::Columns() const {
  const auto count = static_cast<size_t>(std::max(1, above.columns));
  // A few in a grid at the centre stand at the centre themselves.
  const bool gathers = above.justify == BoxAlign::center && above.align != BoxAlign::stretch;
  // Two items in four columns make a grid of two, which can then be centred as a whole. It is at
  // least 1, as widths are divided by it.
  return gathers ? std::clamp<size_t>(items.size(), 1, count) : count;
}

Vec2 BoxArranger::ShareGrid(Vec2 room) {
  const size_t count = Columns();
  const float gaps = above.gap * static_cast<float>(count - 1);
  const bool stretches = above.align == BoxAlign::stretch && room.x > 0;
  // Three columns with gaps of 10 in a room of 500 get 160 each.
  const float given = std::max(0.f, room.x - gaps) / static_cast<float>(count);
  float cell = stretches ? given : 0;
  float height = 0, rowHeight = 0;
  for (size_t i = 0; i < items.size(); ++i) {
    Box& item = *items[i];
    item.share = item.Wanted(stretches ? given : 0);
    if (stretches && !item.width) item.share.x = given;
    // All columns are as wide as the widest item, even where that is more than the even part.
    cell = std::max(cell, item.share.x);
    // A new row begins: the one before it is added, with a gap from the second row on. The last
    // row is added on return.
    if (i % count == 0) {
      height += rowHeight + (i > 0 ? above.gap : 0);
      rowHeight = 0;
    }
    rowHeight = std::max(rowHeight, item.share.y);
  }
  return {cell * static_cast<float>(count) + gaps, height + rowHeight};
}

void BoxArranger::Place(const Rect& room) {
  // Earlier measuring may have left shares for another width, so they are worked out anew.
  const Vec2 taken = Share(room.Size());
  if (above.layout == BoxLayout::grid)
    PlaceGrid(room, taken);
  else
    PlaceLine(room, taken);
}

void BoxArranger::PlaceLine(const Rect& room, Vec2 taken) {
  const bool isRow = above.layout == BoxLayout::row;
  const float length = isRow ? room.width : room.height, used = isRow ? taken.x : taken.y;
  float step = above.gap;
  // Three items that take 300 of 400 get 50 more in each of their two gaps; if they take too much,
  // the gaps stay as they are.
  if (above.justify == BoxAlign::stretch && items.size() > 1)
    step += std::max(0.f, length - used) / static_cast<float>(items.size() - 1);
  float at = Lead(above.justify, length, used);
  for (Box* item : items) {
    const Insets& clear = item->margin;
    const Vec2 mine = item->share, full = mine + Total(clear);
    const float across =
        isRow ? Lead(above.align, room.height, full.y) : Lead(above.align, room.width, full.x);
    const float left = room.x + (isRow ? at : across) + clear.left;
    // Rows and columns are measured down from the top while y points up, and Put wants the lower
    // edge, hence the height taken off below.
    const float top = room.Top() - (isRow ? across : at) - clear.top;
    item->Put({left, top - mine.y, mine.x, mine.y});
    at += (isRow ? full.x : full.y) + step;
  }
}

void BoxArranger::PlaceGrid(const Rect& room, Vec2 taken) {
  const size_t count = Columns();
  // Gets the cell width back from the total of ShareGrid: 500 with three columns and gaps of 10
  // gives 160.
  const float cell =
      (taken.x - above.gap * static_cast<float>(count - 1)) / static_cast<float>(count);
  const float left = room.x + Lead(above.justify, room.width, taken.x);
  float top = room.Top();
  for (size_t first = 0; first < items.size(); first += count) {
    const size_t end = std::min(items.size(), first + count);
    float rowHeight = 0;
    // Each row is as tall as its tallest item, and the others are aligned within that height.
    for (size_t i = first; i < end; ++i) rowHeight = std::max(rowHeight, items[i]->share.y);
    for (size_t i = first; i < end; ++i) {
      const Vec2 mine = items[i]->share;
      items[i]->Put({left + static_cast<float>(i - first) * (cell + above.gap) +
                         Lead(above.align, cell, mine.x),
                     top - Lead(above.align, rowHeight, mine.y) - mine.y, mine.x, mine.y});
    }
    top -= rowHeight + above.gap;
  }
}
