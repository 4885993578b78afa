#include "battle/effects/TmpDamageSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/text/Text.h"
#include "engine/ui/Toggle.h"
#include "shelf/lists/UI_GridScrollView.h"
#include "shelf/lists/UI_ObjectContainer.h"
#include "shelf/tabs/UI_TabController.h"
#include "shelf/tabs/UI_TabPageBehaviour.h"
#include "shelf/text/LocalText.h"
#include "shelf/text/TMProHyperLink.h"
#include "tests/ui/kit/ScreenTest.h"

namespace {

class TestGridRow : public Component, public IGridItem {
 public:
  void SetData(const std::any& data) override { number = std::any_cast<int>(data); }
  int number = 0;
};
COMPONENT(TestGridRow)

class Lists : public ScreenTest {};

TEST_F(Lists, AGridHasARowForEachRecord) {
  Define("TestGridRow", "<TestGridRow/>");
  auto& grid = Make<UI_GridScrollView>("<UI_GridScrollView itemPrefab='TestGridRow'/>");
  const auto rows = [&] {
    std::vector<int> numbers;
    for (const auto& row : grid.Owner().FindAllBelow<TestGridRow>()) numbers.push_back(row->number);
    return numbers;
  };
  for (const int number : {3, 1, 4}) grid.InsertData(number);
  grid.RefreshAll();
  EXPECT_EQ(rows(), (std::vector{3, 1, 4}));
  grid.ClearAll();
  grid.RefreshAll();
  EXPECT_EQ(rows(), std::vector<int>());
}

TEST_F(Lists, AContainerShowsOneOfItsThingsForAWhile) {
  auto& container = Make<UI_ObjectContainer>(
      "<UI_ObjectContainer><items name='hit' defaultDuration='1'/><items name='stun'/>"
      "<Object name='hit' active='false'/><Object name='stun' active='false'/>"
      "</UI_ObjectContainer>");
  container.Show("hit");
  container.Show("stun", 0);
  container.Show("unknown");
  EXPECT_TRUE(game.IsShown("hit") && game.IsShown("stun"));
  game.Run(1.1);
  EXPECT_FALSE(game.IsShown("hit"));
  EXPECT_TRUE(game.IsShown("stun"));
}

TEST_F(Lists, TabPagesAreMadeFromTheirModelAndOneShows) {
  Define("TestPage", "<Object name='page'/>");
  Define("TestTab", "<Toggle name='tab' width='100' height='100'/>");
  Assets::Define("data", "TestPages", R"(<UI_TabPageModel>
      <tabPageSets tabName='a' tabPagePrefab='TestPage' tabButtonPrefab='TestTab'/>
      <tabPageSets tabName='b' tabPagePrefab='TestPage' tabButtonPrefab='TestTab'/>
      </UI_TabPageModel>)");
  auto& pages = Make<UI_TabPageBehaviour>(
      "<UI_TabPageBehaviour model='TestPages' firstSelectedIndex='7'>"
      "<Object id='tabButtonParent' layout='row'/><Object id='pageParent'/></UI_TabPageBehaviour>");
  EXPECT_EQ(pages.nowTab(), 1) << "the last, where there are not so many";
  std::vector<int> told;
  pages.SetSelect([&](int page) { told.push_back(page); });
  game.Tap("tab[0]");
  game.Tap("tab[0]");
  EXPECT_EQ(told, std::vector{0});
  EXPECT_TRUE(game.Find<Toggle>("tab[0]")->isOn);
  EXPECT_FALSE(game.Find<Toggle>("tab[1]")->isOn);
  pages.Show(1);
  EXPECT_EQ(pages.pageParent->Children().size(), 2u) << "shown again, it has its pages";
  EXPECT_TRUE(pages.pageParent->Children()[1]->IsActive());
  EXPECT_FALSE(pages.pageParent->Children()[0]->IsActive());
}

TEST_F(Lists, TextsAreFilledAndTheirLinksCanBeTapped) {
  const LogCapture log;
  const struct {
    const char* attributes;
    const char* shown;
  } cases[] = {{"identifier='setting_desc_version' args='1.2'", "Version 1.2"},
               {"identifier='common_btn_cancel'", "Cancel"},
               {"identifier='setting_desc_version' args='1, 2, 3, 4'", "as it was"},
               {"", "as it was"}};
  for (const auto& one : cases) {
    const auto& text = Make<Text>(std::string("<Text text='as it was'><add><LocalText ") +
                                  one.attributes + "/></add></Text>");
    game.Frame();
    EXPECT_EQ(text.GetText(), one.shown) << one.attributes;
  }

  EXPECT_TRUE(log.Has(LogLevel::Error, "takes 3 args at most, not 4"));

  auto& links = Make<TMProHyperLink>(
      "<Text name='terms' size='60' width='600' text='See &lt;link=\"terms\"&gt;the "
      "terms&lt;/link&gt;'>"
      "<add><TMProHyperLink/></add></Text>");
  std::string tapped;
  links.OnClickLink += [&](const std::string& id) { tapped += id; };
  const Rect area = Box::Of(links.Owner()).ScreenArea();
  game.TapAt({area.x + 5, area.Center().y});
  EXPECT_EQ(tapped, "");
  game.TapAt(area.Center() + Vec2{40, 0});
  EXPECT_EQ(tapped, "terms");
}

TEST_F(Lists, WhatATemplateMayLeaveOutIsNoFault) {
  for (const char* xml : {"<LongPressButton/>", "<UI_GridScrollView itemPrefab='TestGridRow'/>",
                          "<Text><add><UI_AdCount/></add></Text>", "<RectTransformFitter/>",
                          "<UI_TabPageBehaviour model='TestPages'><Object id='tabButtonParent'/>"
                          "<Object id='pageParent'/></UI_TabPageBehaviour>"}) {
    Define("TestGridRow", "<TestGridRow/>");
    Assets::Define("data", "TestPages", "<UI_TabPageModel/>");
    const LogCapture log;
    Make<Component>(xml);
    for (const auto& line : log.Lines()) EXPECT_NE(line.level, LogLevel::Error) << line.text;
  }
}

}  // namespace
