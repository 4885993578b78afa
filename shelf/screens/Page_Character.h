/*
 * Declares the hero's pages as pairs: a thin page built on BoardPage, and the board inside it that
 * does the work. Boards whose rows can be tapped share ListBoard, which owns the scroll and leaves
 * two things to its heirs: filling it, and answering a tap. The training rows need more than an
 * identifier, so they have a record type of their own.
 */
#pragma once

#include <string>

#include "engine/system/BigInteger.h"
#include "shelf/items/TileList.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/pages/BoardPage.h"
#include "ui/kit/pages/TabPage.h"
#include "ui/screens/promotions/TierBoard.h"

class Image;
class PriceText;
class Skeleton;
class Text;

// Another page of the hero, with less on it than Page_Veldan.
class Page_Character : public TabPage {
 public:
  // Counts from 0 at Info to 4 at Costume, so End is 5, the number of real pages.
  enum class ePage { None = -1, Info, Training, Growth, Tier, Costume, End };

 protected:
  // Says no to every name it is asked about.
  bool IsCalling(const std::string&) const override { return false; }
};

// He himself.
class Page_Character_Info : public PageOf<Page_Character_Info, BaseMenuPageVeldan> {
 public:
  Ref<Skeleton> character;
  FIELDS(character)

  BaseMenuPageVeldan& _Refresh() override;
};

class UI_Page_Character_Skill : public TileList {
 public:
  FIELDS_OF(TileList)

  void Refresh();
};
class Page_Character_Skill : public BoardPage<UI_Page_Character_Skill, BaseMenuPageVeldan> {
 public:
  FIELDS_OF(BoardPage)
};

class Page_Character_TierUp : public BoardPage<TierBoard, BaseMenuPageVeldan> {
 public:
  FIELDS_OF(BoardPage)
};

// A list from which he chooses.
class ListBoard : public MenuBoard {
 public:
  // Must be set before OnCreate runs, which subscribes to its onSelect.
  Ref<ScrollList> scroll;
  FIELDS(scroll)

 protected:
  void OnCreate() override;
  // Gets the identifier of the tapped record, the same string that the heir's Refresh put there.
  virtual void OnSelect(const std::string& identifier) = 0;
};

// Costumes as the table has them.
class UI_Page_Character_Costume : public ListBoard {
 public:
  FIELDS_OF(ListBoard)

  void Refresh();

 private:
  void OnSelect(const std::string& identifier) override;
};
class Page_Character_Costume : public BoardPage<UI_Page_Character_Costume, BaseMenuPageVeldan> {
 public:
  FIELDS_OF(BoardPage)
};

// A training, and what its next level costs.
struct TrainingData : ScrollData {
  // Filled by UI_Page_Character_Growth::Refresh, not by the row.
  BigInteger levelUpPrice;
};

class UI_Page_Character_Growth : public ListBoard {
 public:
  FIELDS_OF(ListBoard)

  void Refresh();

 private:
  void OnSelect(const std::string& identifier) override;
};
class Page_Character_Growth : public BoardPage<UI_Page_Character_Growth, BaseMenuPageVeldan> {
 public:
  FIELDS_OF(BoardPage)
};

// Draws one TrainingData; a plain ScrollData would not do, since Show reads levelUpPrice. A click
// hands the record to Select.
class Page_Chararcter_Training_Item : public RowOf<TrainingData> {
 public:
  Ref<Image> icon;
  Ref<Text> level;
  Ref<Text> title;
  Ref<Text> stat;
  Ref<PriceText> price;
  FIELDS(icon, level, title, stat, price)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick() { Select(record); }
};
