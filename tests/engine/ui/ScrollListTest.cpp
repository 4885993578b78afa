#include "engine/content/ContentType.h"
#include "engine/core/PerRun.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollList.h"
#include "tests/engine/ui/UiTest.h"

namespace {

struct NumberRecord : ScrollRecord {
  explicit NumberRecord(int number) : number(number) {}
  int number;
};

class NumberRow : public ScrollRow {
 public:
  int number = -1;
  int draws = 0;
  METHODS(OnClickRow)

  void SetRecord(std::shared_ptr<ScrollRecord> record) override {
    number = dynamic_cast<NumberRecord&>(*record).number;
    ++draws;
  }
  void OnClickRow() { Select(std::make_shared<NumberRecord>(number * 100)); }
};
COMPONENT(NumberRow)

class ScrollListTest : public UiTest {
 protected:
  ScrollListTest() {
    Assets::Define("templates", "NumberRow",
                   "<NumberRow height='90'><Button name='button' anchor='fill' "
                   "onClick='OnClickRow'/></NumberRow>");
  }

  static std::vector<std::shared_ptr<NumberRecord>> Numbers(int from, int count) {
    std::vector<std::shared_ptr<NumberRecord>> records;
    for (int i = 0; i < count; ++i) records.push_back(std::make_shared<NumberRecord>(from + i));
    return records;
  }
  // The numbers of the rows that can be seen, from the top, as the player reads them.
  static std::string Seen(const ScrollList& list) {
    std::vector<std::pair<Vec2, int>> rows;
    for (const auto& row : list.Owner().FindAllBelow<NumberRow>())
      if (row->Owner().IsActiveSelf() && row->Owner().Alpha() > 0)
        rows.push_back({MiddleOf(row->Owner()), row->number});
    std::sort(rows.begin(), rows.end(), [](const auto& a, const auto& b) {
      return a.first.y != b.first.y ? a.first.y > b.first.y : a.first.x < b.first.x;
    });
    std::string seen;
    for (const auto& [place, number] : rows) seen += ToText(number) + " ";
    return seen;
  }
};

TEST_F(ScrollListTest, AHiddenListHasItsRowsAsSoonAsItIsFilled) {
  auto& list = Make<ScrollList>(
      "<ScrollList row='NumberRow' gap='10' padding='5' width='400' height='300' active='false'/>");
  list.Fill(Numbers(0, 1000));
  EXPECT_EQ(Seen(list), "0 1 2 ");
  EXPECT_EQ(Box::Of(list.RowOf(1)->Owner()).ScreenArea(), (Rect{345, 915, 390, 90}));
  EXPECT_EQ(list.Farthest().y, 1000 * 100 + 0 - 300);

  list.ShowFirst(500);
  EXPECT_EQ(Seen(list), "500 501 502 ");
  list.ShowFirst(999);
  EXPECT_EQ(Seen(list), "997 998 999 ");
  EXPECT_LE(list.Owner().Children().size(), 5u) << "rows are used again";

  list.ShowFirst(500);
  list.Replace(Numbers(2000, 900));
  EXPECT_EQ(Seen(list), "2500 2501 2502 ") << "other data, same place";
  list.Replace(Numbers(0, 2));
  EXPECT_EQ(Seen(list), "0 1 ") << "as near as what is left allows";
  list.Clear();
  EXPECT_EQ(Seen(list), "");
  list.Add(Numbers(7, 1)[0]);
  EXPECT_EQ(Seen(list), "7 ");
}

TEST_F(ScrollListTest, OneWithALongestLengthIsAsLongAsItsRows) {
  auto& list = Make<ScrollList>(
      "<ScrollList row='NumberRow' gap='10' padding='5' width='400' longest='300'/>");
  const auto length = [&] { return Box::Of(list.Owner()).Size().y; };
  list.Fill(Numbers(0, 2));
  EXPECT_EQ(length(), 200);
  EXPECT_EQ(Seen(list), "0 1 ");
  list.Fill(Numbers(0, 9));
  EXPECT_EQ(length(), 300);
  EXPECT_EQ(Seen(list), "0 1 2 ");
  list.Clear();
  EXPECT_EQ(length(), 0);
}

TEST_F(ScrollListTest, GridsAndSidewaysListsShowWhatFits) {
  auto& grid = Make<ScrollList>(
      "<ScrollList row='NumberRow' columns='3' gap='10' width='320' height='190'/>");
  grid.Fill(Numbers(0, 8));
  EXPECT_EQ(Seen(grid), "0 1 2 3 4 5 ");
  grid.ScrollTo({0, 50});
  EXPECT_EQ(Seen(grid), "0 1 2 3 4 5 6 7 ");

  Assets::Define("templates", "NumberTile", "<NumberRow width='100'/>");
  auto& strip = Make<ScrollList>(
      "<ScrollList row='NumberTile' direction='horizontal' width='300' height='80'/>");
  strip.Fill(Numbers(0, 8));
  strip.ShowFirst(2);
  EXPECT_EQ(Seen(strip), "2 3 4 ");
  EXPECT_EQ(Box::Of(strip.RowOf(2)->Owner()).Size(), (Vec2{100, 80}));
  // The screen is turned or a neighbour leaves: more fits in.
  Box::Of(strip.Owner()).SetSize({500, 80});
  Frame();
  EXPECT_EQ(Seen(strip), "2 3 4 5 6 ");
}

TEST_F(ScrollListTest, RowsThatLieOnOneAnotherAreNotAllMade) {
  auto& list = Make<ScrollList>(
      "<ScrollList row='NumberRow' gap='-90' columns='3' width='400' height='30'/>");
  list.Fill(Numbers(0, 100'000));
  EXPECT_LE(list.Owner().Children().size(), 100u);
  list.ScrollTo({0, NAN});
  list.ShowFirst(0);
  EXPECT_TRUE(list.RowOf(0));
}

TEST_F(ScrollListTest, ATapGivesTheListTheRowsRecord) {
  auto& list = Make<ScrollList>("<ScrollList row='NumberRow' width='400' height='270'/>");
  int selected = 0;
  list.onSelect += [&](const std::shared_ptr<ScrollRecord>& record) {
    selected = dynamic_cast<NumberRecord&>(*record).number;
    list.Redraw();
  };
  list.Fill(Numbers(0, 9));
  list.ShowFirst(3);
  const auto row = list.RowOf<NumberRow>(4);
  const int draws = row->draws;
  Tap(*row);
  EXPECT_EQ(selected, 400);
  EXPECT_EQ(row->draws, draws + 1);
  list.Redraw(4);
  list.Redraw(8);
  EXPECT_EQ(row->draws, draws + 2);
}

TEST_F(ScrollListTest, ATapStaysWithItsRecordWhenTheListIsReplaced) {
  auto& list = Make<ScrollList>("<ScrollList row='NumberRow' width='400' height='270'/>");
  int selected = 0;
  list.onSelect += [&](const std::shared_ptr<ScrollRecord>& record) {
    selected = dynamic_cast<NumberRecord&>(*record).number;
  };
  auto records = Numbers(0, 20);
  list.Fill(records);
  // The first row goes to the lower end.
  list.ShowFirst(1);
  const Vec2 second = MiddleOf(list.RowOf(2)->Owner());
  Press(second);
  list.Replace(records);
  Release(second);
  EXPECT_EQ(selected, 200);

  selected = 0;
  Press(second);
  records.erase(records.begin() + 1);
  list.Replace(records);
  Release(second);
  EXPECT_EQ(selected, 0) << "another record has come under the finger";
  EXPECT_EQ(Seen(list), "2 3 4 ");
  Tap(*list.RowOf(1));
  EXPECT_EQ(selected, 200);
}

// Says which record it shows half a second after it got it.
class LateRow : public NumberRow {
 public:
  static inline PerRun<std::string> told;

  void SetRecord(std::shared_ptr<ScrollRecord> record) override {
    NumberRow::SetRecord(std::move(record));
    Tween::Call(0.5, {this, [](LateRow& self) { *told += "tween" + self.Name(); }});
    Wait().Forget();
  }

 private:
  std::string Name() const { return ToText(number) + " "; }
  Task<> Wait() {
    co_await Delay(0.5);
    *told += "flow" + Name();
  }
};
COMPONENT(LateRow)

TEST_F(ScrollListTest, WhatARowBeganEndsWhenItShowsAnotherRecord) {
  Assets::Define("templates", "LateRow", "<LateRow height='90'/>");
  auto& list = Make<ScrollList>("<ScrollList row='LateRow' width='400' height='90'/>");
  list.Fill(Numbers(0, 9));
  Frame(0.2);
  list.ShowFirst(5);
  Frame(0.2);
  list.ShowFirst(7);
  for (int i = 0; i < 3; ++i) Frame(0.3);
  EXPECT_EQ(*LateRow::told, "flow7 tween7 ");
}

TEST_F(ScrollListTest, RowsAppearOneAfterAnother) {
  auto& list = Make<ScrollList>("<ScrollList row='NumberRow' width='400' height='270'/>");
  int done = 0;
  Time::SetScale(0);
  list.Fill(Numbers(0, 9));
  list.Reveal(0.1, [&] { ++done; });
  EXPECT_EQ(Seen(list), "0 ");
  Frame(0.11);
  EXPECT_EQ(Seen(list), "0 1 ");
  for (int i = 0; i < 3; ++i) Frame(0.11);
  EXPECT_EQ(Seen(list), "0 1 2 ");
  EXPECT_EQ(done, 1);
  list.ShowFirst(6);
  EXPECT_EQ(Seen(list), "6 7 8 ");

  list.Reveal(0.1, [&] { ++done; });
  list.Fill(Numbers(20, 9));
  Frame(1);
  EXPECT_EQ(Seen(list), "20 21 22 ");
  EXPECT_EQ(done, 1) << "filled anew, it has nothing to finish";
}

}  // namespace
