#pragma once

#include <any>
#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Component.h"

// A row of a UI_GridScrollView.
class IGridItem {
 public:
  virtual ~IGridItem() = default;
  virtual void SetData(const std::any& data) = 0;
};

// A short list of which every row exists. Long ones are ScrollLists.
class UI_GridScrollView : public Component {
 public:
  // What the rows stand in; its own object when not set.
  Maybe<SceneObject> scrollRect;
  Template itemPrefab;
  FIELDS(scrollRect, itemPrefab)

  void InsertData(std::any data);
  void ClearAll();
  // Makes all rows anew.
  void RefreshAll();

 private:
  void MakeRow(const std::any& data);
  void ClearRows();

  std::vector<std::any> dataList;
  std::vector<Ref<SceneObject>> items;
};
