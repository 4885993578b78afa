#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Cancel.h"
#include "engine/core/Task.h"
#include "engine/ui/ScrollRow.h"
#include "engine/ui/ScrollView.h"

// A list of any length, of which only as many rows exist as can be seen. The gap, padding and
// columns are those of its box; rows without a width share the list's. A row bears the number of
// its record as its name.
//
//   <ScrollList id="mails" row="UI_MailItem" gap="12" padding="20" anchor="fill"/>
class ScrollList : public ScrollView {
 public:
  using Record = std::shared_ptr<ScrollRecord>;
  using Records = std::vector<Record>;

  // A template with a ScrollRow.
  Template row;
  // Given, the list is only as long as its rows, up to this.
  float longest = 0;
  Event<Record> onSelect;
  FIELDS_OF(ScrollView, row, longest, onSelect)

  // Rows exist, and show their records, when these return, also while the list is hidden.
  void Fill(Records records);
  template <class T>
  void Fill(const std::vector<std::shared_ptr<T>>& records) {
    Fill(Records(records.begin(), records.end()));
  }
  void Add(Record record);
  void Clear() { Fill(Records()); }
  // Other records at the same place of the list. Those that are still there keep their rows.
  void Replace(Records records);
  template <class T>
  void Replace(const std::vector<std::shared_ptr<T>>& records) {
    Replace(Records(records.begin(), records.end()));
  }

  const Records& All() const { return records; }
  int Count() const { return static_cast<int>(records.size()); }
  // Empty while it cannot be seen, and from when the row shows another record.
  Ref<ScrollRow> RowOf(int index) const;
  template <class T>
  Ref<T> RowOf(int index) const {
    return RowOf(index).template As<T>();
  }

  // Gives the visible rows, or one, their records again.
  void Redraw();
  void Redraw(int index);
  // Stands still with that row at the top, or as near to it as the list's end allows.
  void ShowFirst(int index);

  // The visible rows appear one after another, so many seconds of real time apart. `onDone` is not
  // called when the list is filled anew meanwhile.
  void Reveal(double interval, Callback<void()> onDone = {});

 protected:
  Vec2 Extent() override;
  void OnMoved() override { ShowRows(); }
  void OnCreate() override;
  void OnLateUpdate() override;
  void OnDestroy() override { revealing.Cancel(); }

 private:
  struct Slot {
    Ref<ScrollRow> row;
    // What it shows and where that stands; -1 while it waits for a record.
    Record record;
    int index = -1;
    // The record has been replaced, and the row has not seen the new one.
    bool isStale = false;
    // Whether its template leaves its breadth to the list.
    bool isFitted = false;
  };

  bool IsSideways() const { return direction == ScrollDirection::horizontal; }
  int Columns() const;
  // Its upper left corner in the content, y down.
  Vec2 CornerOf(int index) const;
  // Finds out how large a cell is, once and whenever the list has another size.
  void Measure();
  void FitRow(const Slot& slot);
  void FitLength();
  // Gives every record that can be seen a row.
  void ShowRows();
  Slot& TakeSlot();
  // Where its record stands among the new ones; -1 if it is gone.
  int FindAgain(const Slot& slot) const;
  void Show(Slot& slot, int index);
  void Free(Slot& slot);
  void Stand(const Slot& slot);
  void ShowRevealed();
  Task<> RevealAll(double interval, Callback<void()> onDone, CancelSource cancel);

  Records records;
  std::vector<Slot> slots;
  // The records that have rows just now; not known where the end is -1.
  int shownFrom = 0;
  int shownTo = 0;
  Vec2 cell;
  // The list's size when the cell was measured.
  Vec2 measuredFor;
  // Records from here on do not show yet.
  int revealed = std::numeric_limits<int>::max();
  CancelSource revealing;
};
