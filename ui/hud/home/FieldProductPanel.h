#pragma once

#include <memory>
#include <vector>

#include "ui/kit/panels/PanelOf.h"

class BigInteger;
class Image;
class Text;
struct TownStorageInventoryItem;

// One of the farms' goods, with its price. A tap sells it.
class UI_FieldProductItem : public Component {
 public:
  Ref<Image> icon;
  Ref<Text> count;
  FIELDS(icon, count)
  METHODS(OnClick)

  Callback<void()> onEvent;

  void Set(const TownStorageInventoryItem& item);

 private:
  void OnClick() { onEvent(); }
};

// The oldest goods in the store that can be sold, as many as there is room for.
class FieldProductPanel : public PanelOf<FieldProductPanel> {
 public:
  std::vector<Ref<UI_FieldProductItem>> itemList;
  FIELDS(itemList)

  BaseNavigationPanel& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnClick(size_t line);
  void OnSold(const std::shared_ptr<TownStorageInventoryItem>& item, const BigInteger& price);

  std::vector<std::shared_ptr<TownStorageInventoryItem>> shown;
};
