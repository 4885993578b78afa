#include "engine/content/ContentType.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "tables/items/CurrencyType.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/hud/Navigation.h"
#include "ui/kit/currency/CurrencyPanel.h"
#include "ui/kit/standard/Popup_Alert.h"

namespace {

// Writes down what the HUD asks of it.
struct TestPanel : BaseNavigationPanel {
  // One like the buttons of events.
  bool showsItself = false;
  // Has nothing to show when the scene starts.
  bool hides = false;
  FIELDS(showsItself, hides)

  BaseNavigationPanel& _Set() override {
    if (hides) Owner().SetActive(false);
    return *this;
  }
  BaseNavigationPanel& _Select() override { return Note("select"); }
  BaseNavigationPanel& _Refresh() override { return Note("refresh"); }
  BaseNavigationPanel& _Hide() override { return Note("hide"); }
  BaseNavigationPanel& _SetEvent(NavigationCallback value) override {
    onEvent = std::move(value);
    return *this;
  }
  bool ShowsItself() const override { return showsItself; }

  BaseNavigationPanel& Note(const char* what) {
    heard += heard.empty() ? what : std::string(" ") + what;
    return *this;
  }
  std::string Heard() { return std::exchange(heard, ""); }

  NavigationCallback onEvent;
  std::string heard;
};
COMPONENT(TestPanel)

class Hud : public ScreenTest {
 protected:
  TestPanel& Panel(const char* name) { return *canvas.FindChild(name)->Find<TestPanel>(); }
};

TEST_F(Hud, ReachesItsPanelsByTheirPlacesAndLeavesAloneWhatTheSceneLacks) {
  EXPECT_FALSE(NavigationConnector::IsOpen());
  NavigationConnector::Hide();
  Make<Navigation>(R"(<Navigation>
      <Object><TestPanel id="StageInfo" name="stage"/></Object>
      <TestPanel id="FirstPurchase" name="offer" active="false"/>
      <TestPanel id="Event_Connect" name="event" active="false" showsItself="true"/>
      <TestPanel id="panels" name="buff" hides="true"/>
    </Navigation>)");
  game.Frame();
  EXPECT_TRUE(Panel("stage").onEvent);
  EXPECT_TRUE(Panel("buff").onEvent) << "it hid itself, and may show later";
  EXPECT_FALSE(Panel("offer").onEvent);

  NavigationConnector::Refresh();
  EXPECT_EQ(Panel("stage").Heard(), "refresh");
  EXPECT_EQ(Panel("event").Heard(), "refresh");
  EXPECT_EQ(Panel("offer").Heard(), "");
  NavigationConnector::Refresh(NavigationPanel::FirstPurchase);
  NavigationConnector::Select(NavigationPanel::StageInfo);
  NavigationConnector::HideAll();
  EXPECT_EQ(Panel("offer").Heard(), "refresh");
  EXPECT_EQ(Panel("stage").Heard(), "select hide");

  // There is no side menu, so the back key goes on to ask whether to quit.
  EXPECT_FALSE(NavigationConnector::IsOpen());
  NavigationConnector::Select(NavigationPanel::MenuPanel);
}

TEST_F(Hud, ItsCountersGiveWayToAnOpenPopupsAndLeadToTheShop) {
  BeginGame();
  auto& panel = Make<CurrencyPanel>(
      "<CurrencyPanel layout='row' y='300'><Use template='CurrencyCounter' id='items' type='Gold'/>"
      "</CurrencyPanel>");
  auto& hud = canvas.Add<Navigation>();
  hud.panels.at(static_cast<int>(NavigationPanel::Currency)) = &panel;
  game.Tap("CurrencyPanel/items");
  std::string goal;
  panel._Set()._SetEvent([&](const NavigationEventDataPtr& data, NavigationEventType type) {
    EXPECT_EQ(type, NavigationEventType::GoStore);
    goal = data->value;
  });
  game.Tap("CurrencyPanel/items");
  EXPECT_EQ(goal, "Gold");

  PopupConnector::Show<Popup_Alert>();
  EXPECT_FALSE(game.IsShown("CurrencyPanel/items"));
  PopupConnector::HideAll();
  EXPECT_TRUE(game.IsShown("CurrencyPanel/items"));
}

}  // namespace
