#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/system/Format.h"
#include "engine/ui/ScrollList.h"
#include "game/counters/RequirementItemSO.h"
#include "tables/common/DB_DataContentOpen.h"
#include "tests/tables/TestTable.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/buttons/LongPressButton.h"
#include "ui/kit/buttons/UI_Button.h"
#include "ui/kit/items/UI_UserInfoItem.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/tabs/TabPanel.h"

namespace {

using Tandrel::LongPressButton;
using Tandrel::TabPanel;
using Tandrel::UI_Button;
using Tandrel::UI_UserInfoItem;

class Buttons : public ScreenTest {
 protected:
  TableRows<DB_DataContentOpen> gates{
      "name,enable,requirement,requirementValue\nWeapon,true,SkillEquipAnyone,5\n"
      "Ring,false,,0\nLighthouse,true,SkillEquipAnyone,5\n"};
  int taps = 0;
  Callback<void()> count = [this] { ++taps; };
};

TEST_F(Buttons, WhatIsClosedOnlyTellsWhenItOpens) {
  BeginGame();
  UI_Button& button = Make<UI_Button>(
      "<Use template='TabButton' limitType='Weapon' width='300' labelKey='property_btn_levelup'/>");
  button.Set().SetClick(count).TurnOn(true).SetLock(false).SetAlarm(true);
  EXPECT_TRUE(button.lockObj->IsActive());
  EXPECT_FALSE(button.select->IsActive());
  EXPECT_FALSE(button.alarm[0]->IsActive());
  game.TapAt(game.PlaceOf("lockObj"));
  EXPECT_EQ(taps, 0);
  EXPECT_TRUE(game.IsShown("items"));

  RequirementItemSO::Get(E_Requirement::SkillEquipAnyone)->LogValue(5);
  button.Refresh().TurnOn(true).SetAlarm(true);
  EXPECT_FALSE(button.lockObj->IsActive());
  EXPECT_TRUE(button.select->IsActive());
  EXPECT_TRUE(button.alarm[0]->IsActive());
  game.TapAt(game.PlaceOf("select"));
  EXPECT_EQ(taps, 1);

  UI_Button& off = Make<UI_Button>("<Use template='TabButton' limitType='Ring' y='300'/>");
  off.Set();
  EXPECT_FALSE(off.lockObj->IsActive());
  EXPECT_TRUE(off.unableObj->IsActive());
}

TEST_F(Buttons, AnyRowOfTheGatesCanLockOneAndNothingElse) {
  BeginGame();
  UI_Button& button = Make<UI_Button>("<Use template='TabButton' limitType='Lighthouse'/>");
  EXPECT_FALSE(button.Set().isOpen());
  RequirementItemSO::Get(E_Requirement::SkillEquipAnyone)->LogValue(5);
  EXPECT_TRUE(button.isOpen());

  const LogCapture log;
  Make<UI_Button>("<Use template='TabButton' limitType='Lighthose'/>");
  EXPECT_TRUE(log.Has(LogLevel::Error, "Lighthose"));
}

TEST_F(Buttons, AClosedSlotHidesItsItemAndItsMarks) {
  BeginGame();
  UI_UserInfoItem& slot =
      Make<UI_UserInfoItem>("<Use template='ItemSlot' limitType='Weapon'/>").Set();
  slot.SetEvent(count).SetAlarmFlag(true).SetLevelUpFlag(true);
  EXPECT_TRUE(slot.lockObj->IsActive());
  EXPECT_FALSE(slot.alarm->IsActive() || slot.levelUp->IsActive() || slot.box->IsActive());
  game.TapAt({270, 480});
  EXPECT_EQ(taps, 0);

  RequirementItemSO::Get(E_Requirement::SkillEquipAnyone)->LogValue(5);
  slot.Set().SetEvent(count).SetIcon("Ruby").Play();
  EXPECT_TRUE(slot.box->IsActive());
  EXPECT_TRUE(slot.upgrade->IsActive());
  game.TapAt({270, 480});
  EXPECT_EQ(taps, 1);
  slot.SetIcon("");
  EXPECT_FALSE(slot.box->IsActive());
  game.TapAt({270, 480});
  EXPECT_EQ(taps, 2) << "an empty slot can be tapped as well";
  game.Run(1);
  EXPECT_FALSE(slot.upgrade->IsActive());

  slot.Play();
  slot.Owner().SetActive(false);
  slot.Owner().SetActive(true);
  EXPECT_FALSE(slot.upgrade->IsActive()) << "a page that opens again celebrates nothing old";
}

TEST_F(Buttons, TheColourOfAButtonSaysWhetherItTakesTaps) {
  ButtonSet& button = Make<ButtonSet>("<ButtonSet name='buy' type='Gray' text='Buy'/>");
  button.onClick += count;
  game.Tap("buy");
  EXPECT_EQ(taps, 0);
  button.SetButton(ButtonType::Green).SetLabel("Go");
  game.Tap("buy");
  EXPECT_EQ(taps, 1);
  EXPECT_EQ(game.Label("buy"), "Go");
  EXPECT_EQ(button.sprite->Name(), "button_green");

  ButtonSet& late = Make<ButtonSet>("<ButtonSet name='late' type='Gray'/>");
  late.SetLabel("Not yet");
  EXPECT_EQ(late.Label()->color, Color::Hex(0xe4e8f0)) << "words that come later are grey as well";

  ButtonResourceSetSO skins;
  skins.currencySpriteNameSets.resize(2);
  skins.currencySpriteNameSets[0].type = ButtonType::Yellow;
  EXPECT_EQ(skins.GetSprite(ButtonType::Blue).type, ButtonType::Yellow);
}

TEST_F(Buttons, AGreyOneDoesNothingButSayWhy) {
  BeginGame();
  ButtonSet& button = Make<ButtonSet>("<ButtonSet name='buy' type='Gray' text='Sold out'/>");
  button.onClick += count;
  const auto told = [&] {
    game.Run(3);
    game.Tap("buy");
    return game.Label("textToast");
  };
  EXPECT_EQ(told(), "Sold out") << "as it says itself";
  button.whyNot = "gear_toast_copies";
  EXPECT_EQ(told(), "You need more copies to level up.");
  EXPECT_EQ(taps, 0);
}

TEST_F(Buttons, OfATabBarOneIsSelected) {
  TabPanel& bar = Make<TabPanel>(
      "<TabPanel layout='row' width='900'><Use template='TabButton' id='tabs'/>"
      "<Use template='TabButton' id='tabs'/></TabPanel>");
  bar.tabs.insert(bar.tabs.begin(), nullptr);
  std::vector<int> tapped;
  bar.Set().SetClick([&](int tab) { tapped.push_back(tab); });
  game.TapAt(game.PlaceOf("tabs[1]"));
  EXPECT_EQ(tapped, std::vector{2}) << "gaps count";

  const auto isOn = [&](int tab) { return bar.tabs[tab].As<UI_Button>()->select->IsActive(); };
  EXPECT_FALSE(isOn(2)) << "its owner selects";
  bar.Select(1).Select(2);
  EXPECT_FALSE(isOn(1));
  EXPECT_TRUE(isOn(2));
  bar.Select(2).Refresh();
  EXPECT_TRUE(isOn(2));
  bar.Hide();
  EXPECT_FALSE(isOn(2));
}

class LongPress : public ScreenTest {
 protected:
  void Frames(int count) {
    for (int i = 0; i < count; ++i) {
      passed += 10;
      game.Frame(0.01);
    }
  }

  LongPressButton& button = Make<LongPressButton>("<Object><add><LongPressButton/></add></Object>");
  int passed = 0;
  // In milliseconds after the press.
  std::vector<int> selected;
};

TEST_F(LongPress, SelectsFasterAndFasterInRealTimeUntilTheFingerLifts) {
  Time::SetScale(0);
  button.SetSelect([this](int count) { selected.insert(selected.end(), count, passed); });
  button.OnPointerDown();
  button.OnPointerDown();
  Frames(164);
  EXPECT_EQ(selected, (std::vector{0, 500, 900, 1200, 1400, 1500, 1550, 1580, 1600, 1620, 1640}));
  button.OnPointerUp();
  Frames(100);
  EXPECT_EQ(selected.size(), 11u);
}

TEST_F(LongPress, WhoeverHearsOfItCanStopItOrHaveItPressedAnew) {
  button.SetSelect([this](int) {
    selected.push_back(passed);
    button.Stop();
    if (selected.size() == 1) button.OnPointerDown();
  });
  button.OnPointerDown();
  Frames(200);
  EXPECT_EQ(selected, (std::vector{0, 0}));

  selected = {1};
  button.OnPointerDown();
  button.Owner().SetActive(false);
  Frames(200);
  EXPECT_EQ(selected.size(), 2u);
}

class HoldRow : public RowOf<ScrollData> {
 public:
  METHODS(OnHold)
  void OnHold() { Select(record); }

 private:
  void Show() override {}
};
COMPONENT(HoldRow)

TEST_F(LongPress, InAListItBuysTheSameThingUntilTheFingerLiftsWhereverThatDrifts) {
  Define("HoldRow",
         "<HoldRow height='100'><Button name='buy' anchor='fill'>"
         "<add><LongPressButton onSelect='OnHold'/></add></Button></HoldRow>");
  auto& list = Make<ScrollList>("<ScrollList row='HoldRow' width='400' height='300'/>");
  // What is bought is shown with its new price.
  const auto records = [] {
    std::vector<std::shared_ptr<ScrollData>> made(20);
    for (int i = 0; i < 20; ++i) {
      made[i] = std::make_shared<ScrollData>();
      made[i]->identifier = Format("Thing{0}", i);
    }
    return made;
  };
  std::map<std::string, int> bought;
  list.onSelect += [&](const std::shared_ptr<ScrollRecord>& record) {
    ++bought[static_cast<const ScrollData&>(*record).identifier];
    list.Replace(records());
  };
  list.Fill(records());
  list.ShowFirst(1);
  game.Run(0.5);

  const Vec2 from = game.PlaceOf("2/buy");
  const auto tell = [&](InputKind kind, Vec2 moved) {
    Input::Push({.kind = kind, .position = from + moved});
    Frames(100);
  };
  tell(InputKind::Press, {});
  tell(InputKind::Move, {0, 20});
  tell(InputKind::Move, {0, 120});
  EXPECT_GT(bought["Thing2"], 50);
  EXPECT_EQ(bought.size(), 1u);
  EXPECT_EQ(list.Scrolled().y, 100) << "the list keeps still";
  const int before = bought["Thing2"];
  tell(InputKind::Release, {0, 120});
  EXPECT_EQ(bought["Thing2"], before);
}

}  // namespace
