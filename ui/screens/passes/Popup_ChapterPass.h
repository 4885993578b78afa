#pragma once

#include <memory>
#include <vector>

#include "tables/layer/RowPtr.h"
#include "ui/kit/popup/FoldingPopup.h"

class DB_StoreStagePass;
class ScrollList;
class ScrollRecord;
class StorePrice;
class Text;
namespace Tandrel {
class ItemBox;
class TabPanel;
}  // namespace Tandrel

// The passes of the chapters: a road of steps, with what each brings to everybody on its left, and
// on its right what it brings besides to whoever has bought the pass. A tap on anything that waits
// takes all that does in that chapter.
class Popup_ChapterPass : public FoldingPopupOf<Popup_ChapterPass> {
 public:
  // As many chapters as a page has.
  Ref<Tandrel::TabPanel> tabPanel;
  Ref<SceneObject> prevButton;
  Ref<SceneObject> nextButton;
  // Of the chapter's land.
  Ref<Text> place;
  Ref<ScrollList> scroll;
  // What the pass brings in all.
  std::vector<Ref<Tandrel::ItemBox>> boxes;
  Ref<StorePrice> button;
  FIELDS_OF(FoldingPopupOf, tabPanel, prevButton, nextButton, place, scroll, boxes, button)
  METHODS_OF(BasePopup, OnClickBuy, OnClickPrev, OnClickNext)

  // With the chapter that the player is in.
  static void Open();

  // One of the shown page.
  Popup_ChapterPass& Select(int tab);
  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  int ChaptersOnPage() const;
  void LoadData();
  void SetPage();
  void OnTab(int tab);
  void OnSelect(const std::shared_ptr<ScrollRecord>& tapped);
  void OnClickBuy();
  void OnClickPrev();
  void OnClickNext();

  // The pass itself, above its steps.
  RowPtr<DB_StoreStagePass> pass;
  // The shown chapter, from 0, and the page of tabs, which may be another.
  int num = 0;
  int nowPage = 0;
};
