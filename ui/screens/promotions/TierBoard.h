#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/pages/BoardPage.h"

class ButtonSet;
class ScrollList;
class Skeleton;
class Text;

// All promotions of the hero; it opens at the next one.
class TierBoard : public MenuBoard {
 public:
  Ref<ScrollList> scroll;
  FIELDS(scroll)
  METHODS(OnClickInfo)

  void ShowFromStart();
  void Refresh();

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickInfo() { Raise(BottomEventType::HelpPopupOpen, "Help_Charactertier"); }
};

// Among the studies, and as a tab of the hero.
class Page_Inventory_TierUp : public BoardPage<TierBoard, BaseMenuPageInventory> {
 public:
  FIELDS_OF(BoardPage)
};
class Page_Veldan_TierUp : public BoardPage<TierBoard, BaseMenuPageVeldan> {
 public:
  FIELDS_OF(BoardPage)
};

class UI_TierUpItem : public RowOf<ScrollData> {
 public:
  Ref<Text> title;
  // In the costume that it rewards.
  Ref<Skeleton> character;
  std::vector<Ref<Text>> statTitles;
  std::vector<Ref<Text>> statValues;
  Ref<ButtonSet> button;
  // What is missing.
  Ref<SceneObject> block;
  Ref<Text> blockLabel;
  FIELDS(title, character, statTitles, statValues, button, block, blockLabel)
  METHODS(OnClick)

 private:
  void Show() override;
  void ShowStats();
  void OnClick();
};
