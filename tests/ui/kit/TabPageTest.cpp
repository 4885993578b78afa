#include "engine/content/ContentType.h"
#include "tables/common/DB_DataContentOpen.h"
#include "tests/tables/TestTable.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/pages/TabPage.h"

namespace {

std::string heard;

class TestTabs : public TabPage {
 protected:
  bool IsCalling(const std::string& page) const override { return page == "TestLeaf"; }
  void OnLeave(int tab) override { heard += "left " + std::to_string(tab) + " "; }
};
COMPONENT(TestTabs)

class TestLeaf : public PageOf<TestLeaf, BaseMenuPageVeldan> {
 public:
  using BaseMenuPageVeldan::_Select;
  BaseMenuPageVeldan& _Select(int tab) override {
    heard += "at " + std::to_string(tab) + " ";
    return *this;
  }
  void Tell() { Raise(BottomEventType::GrowthInfo, "leaf"); }
};
COMPONENT(TestLeaf)

class TabPages : public ScreenTest {
 protected:
  TabPages() { BeginGame(); }
  std::string Heard() { return std::exchange(heard, ""); }
  std::string Toast() {
    game.Run(0.2);
    const std::string text = game.IsShown("textToast") ? game.Label("textToast") : "";
    game.Run(3);
    return text;
  }

  TableRows<DB_DataContentOpen> gates{
      "name,enable,requirement,requirementValue\nWeapon,true,SkillEquipAnyone,5\n"};
};

TEST_F(TabPages, ShowWhatIsThereAndTellWhyTheRestIsNot) {
  Define("TestLeaf", "<TestLeaf/>");
  Define("TestTwin", "<TestLeaf name='TestTwin'/>");
  auto& page = Make<TestTabs>(R"(<TestTabs width="1000" height="800"
      pages="TestUnbuilt, TestLeaf, TestTwin, TestClosed">
    <TabPanel id="panel" layout="row" anchor="fill-top" height="96">
      <Use template="TabButton" id="tabs"/><Use template="TabButton" id="tabs"/>
      <Use template="TabButton" id="tabs"/><Use template="TabButton" id="tabs" limitType="Weapon"/>
    </TabPanel>
    <Object id="pageParent"/></TestTabs>)");
  // As the menu opens a page.
  page._Show();
  page._Select(0, 0);
  std::string raised;
  page._SetEvent([&](const BottomEventDataPtr& data, BottomEventType) { raised = data->value; });
  EXPECT_TRUE(game.IsShown("TestLeaf")) << "the first that can be";
  EXPECT_EQ(Toast(), "") << "nobody asked for the other";
  EXPECT_EQ(Heard(), "at 0 ");
  EXPECT_TRUE(game.IsShown("tabs[1]/alarm"));
  EXPECT_FALSE(game.IsShown("tabs[2]/alarm"));
  game.Find<TestLeaf>("TestLeaf")->Tell();
  EXPECT_EQ(raised, "leaf");

  game.Tap("tabs[0]");
  EXPECT_EQ(Toast(), "Coming soon!");
  game.Tap("tabs[3]");
  EXPECT_NE(Toast(), "");
  EXPECT_TRUE(game.IsShown("TestLeaf"));
  EXPECT_EQ(Heard(), "");

  page._Select(2, 5);
  EXPECT_TRUE(game.IsShown("TestTwin"));
  EXPECT_FALSE(game.IsShown("TestLeaf"));
  EXPECT_EQ(Heard(), "left 1 at 5 ");
  page._Hide();
  page._Hide();
  EXPECT_EQ(Heard(), "left 2 ");
}

}  // namespace
