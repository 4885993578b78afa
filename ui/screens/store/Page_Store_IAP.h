#pragma once

#include <vector>

#include "ui/kit/pages/PageOf.h"

class Box;
class ScrollView;
class Text;
class UI_StorePanel;

// A tab of the store with shelves of goods, one above the other.
class Page_Store_IAP : public PageOf<Page_Store_IAP, BaseMenuPageStore> {
 public:
  Ref<ScrollView> panel;
  std::vector<Ref<UI_StorePanel>> items;
  // What a costume gives: owned, and worn.
  Maybe<SceneObject> tooltipScreen;
  Maybe<Box> tooltip;
  std::vector<Maybe<Text>> stats;
  FIELDS(panel, items, tooltipScreen, tooltip, stats)
  METHODS(OnClickCancellation, OnClickCloseToolTip)

  BaseMenuPageStore& _Refresh() override;
  // At the shelf of that number; any other is how far down.
  BaseMenuPageStore& _Select(int position) override;

 protected:
  void OnCreate() override;

 private:
  void OnEvent(BottomEventDataPtr data, BottomEventType type);
  // How far down it stands, when nothing is scrolled.
  float OffsetOf(const UI_StorePanel& shelf) const;
  void ShowToolTip(const ToolTipEventData& about);
  void OnClickCancellation() { Raise(BottomEventType::Cancellation); }
  void OnClickCloseToolTip();
};
