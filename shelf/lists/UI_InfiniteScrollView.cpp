#include "shelf/lists/UI_InfiniteScrollView.h"

#include "engine/content/ContentType.h"
#include "engine/system/Random.h"
#include "ui/kit/lists/ScrollData.h"

COMPONENT(UI_InfiniteScrollView)

void UI_InfiniteScrollView::InsertData(std::shared_ptr<ScrollData> data) {
  scroll->Add(std::move(data));
  ++insertCount;
}

void UI_InfiniteScrollView::Clear() {
  removeCount += scroll->Count();
  scroll->Clear();
}

void UI_InfiniteScrollView::Remove() {
  if (scroll->Count() == 0) return;
  ScrollList::Records records = scroll->All();
  records.erase(records.begin() + GetDataIndexByRandom());
  scroll->Replace(std::move(records));
  ++removeCount;
}

void UI_InfiniteScrollView::UpdateData() {
  if (scroll->Count() > 0) scroll->Redraw(GetDataIndexByRandom());
}

int UI_InfiniteScrollView::GetDataIndexByRandom() const { return Random::Int(scroll->Count()); }
