#pragma once

#include <memory>

#include "engine/core/Component.h"
#include "engine/ui/ScrollList.h"

struct ScrollData;

// Puts a list through its paces: adds records, takes some away and redraws them.
class UI_InfiniteScrollView : public Component {
 public:
  Ref<ScrollList> scroll;
  FIELDS(scroll)

  int insertCount = 0;
  int removeCount = 0;

  void InsertData(std::shared_ptr<ScrollData> data);
  void Clear();
  // One of them, whichever chance picks.
  void Remove();
  void UpdateData();
  void UpdateAllData() { scroll->Redraw(); }
  void MoveToFirstData() { scroll->ShowFirst(0); }
  void MoveToLastData() { scroll->ShowFirst(scroll->Count() - 1); }

 private:
  int GetDataIndexByRandom() const;
};
