/*
 * Shows many records with a few row objects that it uses again and again. Each slot joins one row
 * to the index of the record it shows, or to -1 while it is free. When records or the box's size
 * change, ShowRows measures the cell, works out which indices are in view, frees the rows outside
 * them and has Show fill rows for the others. CornerOf counts from the upper left of the whole
 * list, and Stand turns that into a position in the box.
 */
#include "engine/ui/ScrollList.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Wait.h"
#include "engine/system/Numbers.h"

COMPONENT(ScrollList)

ScrollList& ScrollRow::List() const { return *list; }

// A row that no list has made has nobody to tell, and the call does nothing.
void ScrollRow::Select(std::shared_ptr<ScrollRecord> record) {
  if (list) list->onSelect(std::move(record));
}

void ScrollList::OnCreate() {
  ScrollView::OnCreate();
  // Rows stand where the list puts them.
  Box::Of(Owner()).layout = BoxLayout::none;
}

void ScrollList::OnLateUpdate() {
  // Catches a change of the box's size, whatever caused it, as Measure notes the size it last
  // worked with.
  if (Box::Of(Owner()).Size() != measuredFor) ShowRows();
}

// --- Records ---

void ScrollList::Fill(Records value) {
  // Ends a reveal that is under way. With revealed at the largest int each index lies below it, so
  // rows that were still transparent become opaque.
  revealing.Cancel();
  revealed = std::numeric_limits<int>::max();
  ShowRevealed();
  records.clear();
  ScrollTo({});
  Replace(std::move(value));
}

void ScrollList::Add(Record record) {
  records.push_back(std::move(record));
  ShowRows();
}

void ScrollList::Replace(Records value) {
  records = std::move(value);
  // Lets rows travel with their records. If rows 0 and 1 show A and B and the new records are X,
  // A, B, the slots move to 1 and 2, and just X needs another row. A slot whose record is gone
  // gets -1 and is freed by ShowRows.
  for (Slot& slot : slots) {
    if (slot.index < 0) continue;
    slot.index = FindAgain(slot);
    slot.isStale = slot.index >= 0;
  }
  // A range that ShowRows never works out, so that it cannot return early as if nothing had
  // changed.
  shownFrom = 0;
  shownTo = -1;
  // Fewer records may end above what was seen.
  Stop();
  ShowRows();
  // By index, since filling a row may lead back into the list and add slots, which would spoil an
  // iterator.
  for (size_t i = 0; i < slots.size(); ++i)
    if (slots[i].isStale) Show(slots[i], slots[i].index);
}

// Tries the slot's old place first, so that an unchanged list stays as it is. Slots already
// matched are marked stale and hold their index, so two records that count as the same do not
// share one row.
int ScrollList::FindAgain(const Slot& slot) const {
  const auto isThere = [&](int index) {
    return records[static_cast<size_t>(index)]->IsSame(*slot.record) &&
           std::ranges::none_of(
               slots, [&](const Slot& other) { return other.isStale && other.index == index; });
  };
  if (slot.index < Count() && isThere(slot.index)) return slot.index;
  for (int index = 0; index < Count(); ++index)
    if (isThere(index)) return index;
  return -1;
}

Ref<ScrollRow> ScrollList::RowOf(int index) const {
  // The test for index >= 0 keeps free slots, which hold -1, from being taken for a match.
  for (const Slot& slot : slots)
    if (slot.index == index && index >= 0) return slot.row.Get();
  return nullptr;
}

void ScrollList::Redraw() {
  for (int index = shownFrom; index < shownTo; ++index) Redraw(index);
}

void ScrollList::Redraw(int index) {
  // A record out of view has no row and needs none: Show hands it over when its turn comes.
  if (const auto shown = RowOf(index)) shown->SetRecord(records[index]);
}

void ScrollList::ShowFirst(int index) {
  if (records.empty()) return;
  const Vec2 corner = CornerOf(std::clamp(index, 0, Count() - 1));
  const Insets& clear = Box::Of(Owner()).padding;
  // Without the padding, so that index 0 leads to a scroll of 0 and later rows get the same
  // clearance.
  ScrollTo(IsSideways() ? Vec2{corner.x - clear.left, 0} : Vec2{0, corner.y - clear.top});
}

// --- Where rows stand ---

int ScrollList::Columns() const { return std::max(1, Box::Of(Owner()).columns); }

Vec2 ScrollList::CornerOf(int index) const {
  const Box& box = Box::Of(Owner());
  const auto line = static_cast<float>(index / Columns());
  const auto column = static_cast<float>(index % Columns());
  return {box.padding.left + (cell.x + box.gap) * (IsSideways() ? line : column),
          box.padding.top + (cell.y + box.gap) * (IsSideways() ? column : line)};
}

Vec2 ScrollList::Extent() {
  if (records.empty()) return {};
  const Box& box = Box::Of(Owner());
  const Vec2 last = CornerOf(Count() - 1);
  return {last.x + cell.x + box.padding.right, last.y + cell.y + box.padding.bottom};
}

void ScrollList::Measure() {
  Box& box = Box::Of(Owner());
  const Vec2 size = box.Size();
  // A cell of {0, 0} means that nothing was measured yet. After that only another box size calls
  // for new work.
  if (cell != Vec2() && size == measuredFor) return;
  measuredFor = size;
  // Even the first measurement needs a real row, as its length comes from the row's own layout.
  if (slots.empty()) TakeSlot();

  const auto columns = static_cast<float>(Columns());
  const Insets& clear = box.padding;
  const float breadth =
      IsSideways() ? size.y - clear.top - clear.bottom : size.x - clear.left - clear.right;
  // Each column takes an equal share after the gaps: with a breadth of 620, a gap of 10 and 3
  // columns it is 630 / 3 - 10 = 200.
  const float share = std::max(1.f, (breadth + box.gap) / columns - box.gap);
  cell = IsSideways() ? Vec2{0, share} : Vec2{share, 0};
  for (const Slot& slot : slots) FitRow(slot);
  // Rows are all alike: the first one tells how long they are.
  const Vec2 first = Box::Of(slots.front().row->Owner()).Size();
  (IsSideways() ? cell.x : cell.y) = std::max(1.f, IsSideways() ? first.x : first.y);
  for (const Slot& slot : slots) Stand(slot);
}

void ScrollList::FitRow(const Slot& slot) {
  // A row that came with a breadth of its own keeps it, and Stand centres it in the cell.
  if (!slot.isFitted) return;
  Box& box = Box::Of(slot.row->Owner());
  (IsSideways() ? box.height : box.width) = IsSideways() ? cell.y : cell.x;
  box.Changed();
}

// Makes the list as long as its rows, up to longest: with longest 500, rows of 300 make it 300 and
// rows of 900 make it 500. A longest of 0 leaves the length alone.
void ScrollList::FitLength() {
  if (!longest) return;
  Box& box = Box::Of(Owner());
  std::optional<float>& length = IsSideways() ? box.width : box.height;
  const float fitting = std::min(longest, IsSideways() ? Extent().x : Extent().y);
  // Without this each ShowRows would report the box as changed again.
  if (length == fitting) return;
  length = fitting;
  box.Changed();
  if (!records.empty()) Measure();
}

void ScrollList::Stand(const Slot& slot) {
  if (slot.index < 0) return;
  const Rect area = Box::Of(Owner()).Area();
  const Vec2 corner = CornerOf(slot.index) - Scrolled();
  SceneObject& object = slot.row->Owner();
  Box& box = Box::Of(object);
  // What the cell has left over is split evenly: a row 160 wide in a cell of 200 begins 20 further
  // in.
  const Vec2 size = box.Size(), spare = (cell - size) * 0.5f;
  object.SetLocalPosition({area.x + corner.x + spare.x + box.pivot.x * size.x,
                           area.Top() - corner.y - spare.y - (1 - box.pivot.y) * size.y, 0});
}

void ScrollList::ShowRows() {
  int from = 0, to = 0;
  if (!records.empty()) Measure();
  FitLength();
  if (!records.empty()) {
    const Box& box = Box::Of(Owner());
    // A gap may make rows overlap, but not lie all on one place.
    const float step = std::max(1.f, box.gap + (IsSideways() ? cell.x : cell.y));
    const float start =
        IsSideways() ? Scrolled().x - box.padding.left : Scrolled().y - box.padding.top;
    const float end = start + (IsSideways() ? measuredFor.x : measuredFor.y);
    const auto firstOf = [&](float line) {
      // Multiplied in 64 bits, as a far line times the columns may not fit an int, and then held
      // between 0 and the count.
      return static_cast<int>(std::clamp<int64_t>(int64_t{ToInt32(line)} * Columns(), 0, Count()));
    };
    from = firstOf(std::floor((start + box.gap) / step));
    to = std::max(from, firstOf(std::ceil(end / step)));
  }
  if (from == shownFrom && to == shownTo) return;
  shownFrom = from;
  shownTo = to;

  // Rows that leave the range are freed before new ones are taken, so that scrolling reuses them.
  // hasRow keeps an index from getting a second row.
  std::vector<bool> hasRow(static_cast<size_t>(to - from));
  for (Slot& slot : slots) {
    if (slot.index >= from && slot.index < to)
      hasRow[static_cast<size_t>(slot.index - from)] = true;
    else
      Free(slot);
  }
  for (int index = from; index < to; ++index)
    if (!hasRow[static_cast<size_t>(index - from)]) Show(TakeSlot(), index);
}

ScrollList::Slot& ScrollList::TakeSlot() {
  for (Slot& slot : slots)
    if (slot.index < 0) return slot;
  SceneObject& object = row.MakeInactive(&Owner());
  const auto made = object.Find<ScrollRow>();
  if (!made) {
    // The object would otherwise stay behind below the list, with no slot that knows it.
    object.Destroy();
    throw std::runtime_error("the outermost object of " + row.Name() + " is no ScrollRow");
  }
  // A list may itself stand in a row that goes from record to record.
  made->list = Ref<ScrollList>::Lasting(this);
  Box& box = Box::Of(object);
  Slot slot;
  slot.row = made;
  // Has to be noted before FitRow sets that side, after which a fitted row looks like one with its
  // own breadth.
  slot.isFitted = !(IsSideways() ? box.height : box.width);
  // Tied to one point, so that the row does not stretch with the list and Stand alone places it.
  box.anchor = {{0, 1}, {0, 1}};
  box.Changed();
  slots.push_back(slot);
  if (cell != Vec2()) FitRow(slot);
  return slots.back();
}

void ScrollList::Free(Slot& slot) {
  slot.record = nullptr;
  slot.index = -1;
  slot.isStale = false;
  SceneObject& object = slot.row->Owner();
  // ShowRows also passes slots that are already free or were never shown; their use must not end
  // twice.
  if (!object.IsInUse()) return;
  object.SetActive(false);
  object.EndUse();
}

void ScrollList::Show(Slot& slot, int index) {
  slot.record = records[static_cast<size_t>(index)];
  slot.index = index;
  slot.isStale = false;
  // A copy, because SetRecord may lead to new slots, after which the reference slot may no longer
  // hold.
  const Ref<ScrollRow> shown = slot.row;
  SceneObject& object = shown->Owner();
  object.SetName(std::to_string(index));
  Stand(slot);
  // Set before the row becomes active, so that a row still to be revealed does not flash up.
  // Outside a reveal the alpha is left alone.
  if (revealed != std::numeric_limits<int>::max()) object.SetAlpha(index < revealed ? 1 : 0);
  if (!object.IsInUse()) object.BeginUse();
  object.SetActive(true);
  // One row that fails leaves the others standing.
  Guard([&] { shown->SetRecord(records[static_cast<size_t>(index)]); },
        [&] { return TypeName(typeid(*shown)) + "::SetRecord"; });
}

// --- Appearing one after another ---

void ScrollList::Reveal(double interval, Callback<void()> onDone) {
  revealing.Cancel();
  RevealAll(interval, std::move(onDone), revealing.Renew()).Forget();
}

void ScrollList::ShowRevealed() {
  for (const Slot& slot : slots) slot.row->Owner().SetAlpha(slot.index < revealed ? 1 : 0);
}

Task<> ScrollList::RevealAll(double interval, Callback<void()> onDone, CancelSource cancel) {
  // Starts at the first row in view, and reads shownTo anew at each step. With indices 4 to 6 in
  // view and an interval of 0.1, row 4 appears at once, 5 and 6 follow at 0.1 and 0.2, and onDone
  // comes at 0.3.
  for (revealed = shownFrom; revealed < shownTo;) {
    ++revealed;
    ShowRevealed();
    co_await DelayReal(interval, cancel);
  }
  // Ends the reveal before onDone is called, so that rows filled from there on are not hidden.
  revealed = std::numeric_limits<int>::max();
  ShowRevealed();
  onDone();
}
