#include <gtest/gtest.h>

#include <set>

#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "game/stats/StatusInfo.h"
#include "game/text/NumberDisplay.h"
#include "liveops/quests/QuestSystemSO.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/skills/SkillModel.h"
#include "tables/skills/DB_Skill.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "ui/kit/buttons/ButtonSet.h"

namespace {

// A player to whom all is open, and who owns only what the test gives him.
class GearPages : public testing::Test {
 protected:
  GearPages() {
    Everything::Open();
    screen = &game.Screen();
    screen->Run(1);
    while (PopupConnector::IsOpen()) PopupConnector::HideAll(), screen->Run(0.5);
  }
  static void Give(const std::string& item, int64_t copies) {
    InventoryModel::AddInventoryItem(item, copies, "test");
  }
  void OpenPage(int tab) {
    screen->Tap(tab == 2 ? "tabPanel/tabs[2]" : "tabPanel/tabs[0]");
    screen->Run(0.5);
  }
  void OpenWeapons() {
    OpenPage(0);
    screen->Tap("Page_Veldan_Info/items[0]");
    screen->Run(0.3);
  }
  SavedGame game{"FieldTest"};
  Driver* screen = nullptr;
};

}  // namespace

TEST_F(GearPages, WhatIsNewStaysMarkedWhileTheListIsOpen) {
  Give("Weapon1", 1);
  OpenWeapons();
  EXPECT_TRUE(screen->IsShown("scroll/0/newFlag"));
  EXPECT_EQ(screen->Label("scroll/0/label"), "Lv. 1") << "and shows its level beside";
  screen->Run(0.5);
  screen->PressBack();
  screen->Run(0.3);
  game.Restart();
  screen = &game.Screen();
  screen->Run(0.5);
  Give("Weapon1", 1);
  OpenWeapons();
  EXPECT_FALSE(screen->IsShown("scroll/0/newFlag")) << "further copies are no news";
}

TEST_F(GearPages, TheArrowsLeadToAnotherItemAndItsCopiesAreSpent) {
  Give("Weapon1", 50);
  Give("Weapon2", 50);
  OpenWeapons();
  screen->Tap("scroll/0");
  screen->Run(0.3);
  screen->Tap("Popup_EquipmentInfo/after");
  screen->Run(0.2);
  screen->Tap("upgradeButton");
  screen->Run(0.3);
  EXPECT_EQ(EquipmentModel::GetEquipLevel("Weapon1"), 1);
  EXPECT_GT(EquipmentModel::GetEquipLevel("Weapon2"), 1);
  EXPECT_TRUE(screen->IsShown("Popup_LevelUpResult"));
}

TEST_F(GearPages, WhatWasMergedIsShownBeforeWhatHasRisen) {
  Give("Weapon1", 1000);
  OpenWeapons();
  screen->Tap("levelUpAll");
  screen->Run(0.5);
  EXPECT_FALSE(screen->IsShown("Popup_LevelUpResult"));
  screen->Tap("Popup_MergeResult/ok");
  screen->Run(0.5);
  EXPECT_FALSE(screen->IsShown("Popup_MergeResult"));
  screen->Tap("Popup_LevelUpResult/ok");
  screen->Run(0.5);
  EXPECT_TRUE(screen->IsShown("Popup_EquipmentSelect"));
  EXPECT_GE(EquipmentModel::GetEquipLevel("Weapon2"), 1);
}

TEST_F(GearPages, AMedalComesAndGoesWithTheOptionsThatEarnIt) {
  constexpr const char* item = "Weapon1";
  CurrencyModel::Add(CurrencyType::Dice, 1'000'000, "test");
  Give(item, 100);
  EquipmentModel::LevelUp(item);
  const auto record = EquipmentModel::GetEquipment(item);
  // All but the first are good enough.
  for (int order = 1; order < EquipmentModel::GetOpenOptionCount(item); ++order) {
    while (!record->FindStamp(order) || record->FindStamp(order)->grade < 2)
      ASSERT_TRUE(EquipmentModel::PlayDice(item));
    EquipmentModel::SetOptionLock(item, order);
  }
  OpenWeapons();
  screen->Tap("scroll/0");
  screen->Run(0.3);
  std::set<bool> seen;
  for (int tries = 0; tries < 100 && seen.size() < 2; ++tries) {
    screen->Tap("diceButton");
    const bool hasMedal = screen->IsShown("Popup_EquipmentInfo/box/medalFlag");
    EXPECT_EQ(hasMedal, EquipmentModel::IsOpitonBonusOn(item));
    seen.insert(hasMedal);
    if (screen->IsShown("Popup_Alarm")) screen->Tap("Popup_Alarm/confirm");
    screen->Run(0.3);
  }
  EXPECT_EQ(seen.size(), 2u);
}

TEST_F(GearPages, AHeldDiceButtonNeverRollsSomethingRareAway) {
  CurrencyModel::Add(CurrencyType::Dice, 1'000'000, "test");
  Give("Weapon1", 100'000);
  EquipmentModel::LevelUp("Weapon1");
  OpenWeapons();
  screen->Tap("scroll/0");
  screen->Run(0.3);
  for (int tries = 0; tries < 40 && !screen->IsShown("Popup_Alarm"); ++tries)
    screen->Hold("diceButton", 2);
  ASSERT_TRUE(EquipmentModel::CheckDiceStop("Weapon1")) << "he was never lucky";
  const int64_t dice = CurrencyModel::GetCount(CurrencyType::Dice);
  screen->Run(2);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Dice), dice);
  screen->PressBack();
  screen->Run(0.5);
  CurrencyModel::Add(CurrencyType::Dice, -dice, "test");
  screen->Hold("diceButton", 0.5);
  EXPECT_FALSE(screen->IsShown("Popup_Alarm")) << "nobody is asked whether to do what he cannot";
  CurrencyModel::Add(CurrencyType::Dice, dice, "test");
  screen->Hold("diceButton", 0.5);
  screen->Tap("Popup_Alarm/confirm");
  screen->Run(0.5);
  EXPECT_LT(CurrencyModel::GetCount(CurrencyType::Dice), dice) << "he may, if he wants to";
  CurrencyModel::Add(CurrencyType::Dice, 5'000'000, "test");
  EXPECT_EQ(screen->Label("Popup_EquipmentInfo/dice"),
            Tandrel::NumberDisplay::Divided(CurrencyModel::GetCount(CurrencyType::Dice)))
      << "what comes in meanwhile counts";
}

TEST_F(GearPages, OneTapWearsTheBestAndOneRaisesAllOfIt) {
  Give("Weapon1", 100);
  Give("Weapon4", 1);
  Give("Armor2", 12);
  OpenPage(0);
  screen->Tap("Page_Veldan_Info/equipBest");
  screen->Run(0.3);
  EXPECT_EQ(EquipmentModel::GetNowEquip(EquippedType::Weapon), "Weapon4");
  screen->Tap("Page_Veldan_Info/levelUpAll");
  screen->Run(0.3);
  EXPECT_GT(EquipmentModel::GetEquipLevel("Weapon1"), 1);
  EXPECT_EQ(screen->Label("Page_Veldan_Info/items[1]/label"),
            "Lv. " + std::to_string(EquipmentModel::GetEquipLevel("Armor2")))
      << "the slots show what has risen";
  EXPECT_EQ(screen->Find<ButtonSet>("Page_Veldan_Info/levelUpAll")->type, ButtonType::Gray);
}

TEST(HeroPage, HasNoButtonsForGearBeforeItsFirstSlotOpens) {
  SavedGame game("FieldTest");
  // Whose first quest has opened the page.
  Tandrel::QuestSystemSO::Instance()->SetNextMainQuest();
  NewPlayer::SkipNews(game.Screen());
  BottomConnector::Select(0, 0, 0);
  game.Screen().Run(0.5);
  EXPECT_TRUE(game.Screen().IsShown("Page_Veldan_Info/power"));
  EXPECT_FALSE(game.Screen().IsShown("Page_Veldan_Info/levelUpAll"));
}

TEST_F(GearPages, ASkillGoesIntoFullSlotsWhereThePlayerPointsTo) {
  std::vector<std::string> skills;
  for (const auto& skill : SkillModel::GetList(SkillType::Summon)) skills.push_back(skill->name());
  for (size_t i = 0; i < 8; ++i) Give(skills[i], 1);
  for (size_t i = 0; i < 6; ++i) ASSERT_TRUE(SkillModel::SetEquip(skills[i]));
  OpenPage(2);
  // By its popup, which the arrows have led to.
  screen->Tap("scroll/6");
  screen->Run(0.3);
  screen->Tap("Popup_SkillSpiritInfo/after");
  screen->Run(0.2);
  screen->Tap("equipButton");
  screen->Run(0.3);
  EXPECT_TRUE(screen->IsShown("hint"));
  screen->Tap("Page_Veldan_Skill/items[2]");
  screen->Run(0.2);
  EXPECT_FALSE(screen->IsShown("hint"));
  EXPECT_EQ(EquipmentModel::GetNowEquip(EquippedType::Skill3), skills[7]);
  EXPECT_FALSE(EquipmentModel::IsEquippedEquipment(skills[2]));

  screen->Tap("scroll/6/equip");
  screen->Run(0.2);
  EXPECT_TRUE(screen->IsShown("hint"));
  EXPECT_FALSE(screen->IsShown("Page_Veldan_Skill/items[0]/removeFlag"));
  EXPECT_FALSE(screen->IsShown("scroll/0/equip")) << "nothing is taken out meanwhile";
  screen->Tap("scroll/2/equip");
  screen->Run(0.2);
  EXPECT_TRUE(screen->IsShown("scroll/2/select")) << "he means another one after all";
  EXPECT_FALSE(screen->IsShown("scroll/6/select"));
  screen->Tap("scroll/0");
  screen->Run(0.2);
  EXPECT_FALSE(screen->IsShown("hint")) << "another tap thinks better of it";

  screen->Run(0.5);
  screen->Tap("scroll/6/equip");
  screen->Run(0.5);
  screen->Tap("Page_Veldan_Skill/equipBest");
  screen->Run(0.5);
  EXPECT_FALSE(screen->IsShown("hint")) << "all slots have been chosen for him";
  EXPECT_FALSE(screen->IsShown("Page_Veldan_Skill/items[0]/skillIndicator"));
  screen->Tap("Page_Veldan_Skill/items[0]");
  screen->Run(0.5);
  EXPECT_TRUE(screen->IsShown("Popup_SkillSpiritInfo"));

  const std::string worn = EquipmentModel::GetNowEquip(EquippedType::Skill3);
  game.Restart();
  EXPECT_EQ(EquipmentModel::GetNowEquip(EquippedType::Skill3), worn);
}

TEST_F(GearPages, WhatIsInASlotCanBeTakenOutThere) {
  struct Case {
    int tab;
    const char* page;
    EquippedType slot;
    std::vector<std::string> items;
  };
  const auto summons = SkillModel::GetList(SkillType::Summon);
  const Case cases[] = {
      {0, "Page_Veldan_Skill/", EquippedType::Skill1, {summons[0]->name(), summons[1]->name()}},
      {3, "Page_Pet_Sprit/", EquippedType::SpiritStone1, {"SpiritStone1", "SpiritStone2"}}};
  for (const auto& [tab, page, slot, items] : cases) {
    SCOPED_TRACE(page);
    for (const auto& item : items) Give(item, 1);
    OpenPage(2);
    BottomConnector::Select(2, tab, 0);
    screen->Run(0.5);
    const std::string marks = std::string(page) + "items[0]/removeFlag";
    for (const char* row : {"scroll/0/equip", "scroll/1/equip"})
      screen->Tap(std::string(page) + row), screen->Run(0.5);
    ASSERT_EQ(EquipmentModel::GetNowEquip(slot), items[0]);
    screen->Tap(marks);
    screen->Run(0.5);
    EXPECT_EQ(EquipmentModel::GetNowEquip(slot), "");
    EXPECT_FALSE(screen->IsShown(marks));
    EXPECT_FALSE(PopupConnector::IsOpen()) << "the tap was for the mark alone";
    EXPECT_TRUE(EquipmentModel::IsEquippedEquipment(items[1]));
  }
}

TEST_F(GearPages, AStatAtItsCapSaysSoAtItsRow) {
  for (const char* stat : {"MoveSpeedIncrease", "CriticalRate"})
    StatusConnector::Instance()->GetStatus(stat)->SetStatusItem("test", 5);
  OpenPage(0);
  const auto mark = [](int row) {
    return "Page_Veldan_Info/listItems[" + std::to_string(row) + "]/button";
  };
  int marked = 0;
  for (int row = 0; row < 30; ++row) {
    if (!screen->IsShown(mark(row))) continue;
    ++marked;
    screen->Tap(mark(row));
    screen->Run(0.5);
    EXPECT_NE(screen->Label("textTooltip"), "");
    const Vec2 note = screen->PlaceOf("textTooltip"), place = screen->PlaceOf(mark(row));
    EXPECT_NEAR(note.x, place.x, 120);
    EXPECT_NEAR(note.y, place.y, 60);
    screen->Tap("tooltipCloseBtn");
    screen->Run(0.5);
  }
  EXPECT_EQ(marked, 2);
}

TEST(GearList, ItsArrowsComeWithASecondKind) {
  for (const auto& [quest, hasArrows] : {std::pair{"MainQuest6", false}, {"MainQuest8", true}}) {
    SavedGame game(std::nullopt, "FieldTest");
    game.Write("userInfo.json",
               std::string(R"({"main":{},"stage":{"stages":[{"highestStage":10,)") +
                   R"("identifier":"Normal"}]},"quest":{"mainQuest":{"identifier":")" + quest +
                   R"("}}})");
    game.Start();
    Driver& screen = game.Screen();
    NewPlayer::SkipNews(screen);
    screen.Run(1);
    screen.Tap("tabPanel/tabs[0]");
    screen.Run(0.5);
    screen.Tap("Page_Veldan_Info/items[0]");
    screen.Run(0.5);
    ASSERT_TRUE(screen.IsShown("Popup_EquipmentSelect"));
    for (const char* arrow : {"Popup_EquipmentSelect/before", "Popup_EquipmentSelect/after"})
      EXPECT_EQ(screen.IsShown(arrow), hasArrows) << quest;
  }
}
