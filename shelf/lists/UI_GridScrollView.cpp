#include "shelf/lists/UI_GridScrollView.h"

#include <utility>

#include "engine/content/ContentType.h"

COMPONENT(UI_GridScrollView)

void UI_GridScrollView::InsertData(std::any data) {
  MakeRow(dataList.emplace_back(std::move(data)));
}

void UI_GridScrollView::ClearAll() {
  ClearRows();
  dataList.clear();
}

void UI_GridScrollView::RefreshAll() {
  ClearRows();
  for (const std::any& data : dataList) MakeRow(data);
}

void UI_GridScrollView::MakeRow(const std::any& data) {
  SceneObject& row = itemPrefab.Make(scrollRect ? scrollRect.Get() : &Owner());
  items.emplace_back(&row);
  row.Find<IGridItem>()->SetData(data);
}

void UI_GridScrollView::ClearRows() {
  for (const auto& row : std::exchange(items, {}))
    if (row) row->DestroyNow();
}
