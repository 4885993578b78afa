#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/SweepModel.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Scenes.h"
#include "engine/system/Storage.h"
#include "game/fronts/BottomConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/save/records/UserInfoStage.h"
#include "game/scenes/SceneLoader.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/TrainingModel.h"
#include "tests/Trials.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "tests/play/QuickFingers.h"
#include "tests/screens/Screens.h"
#include "ui/kit/popup/BasePopup.h"

namespace {

// What is open, what he has and what he wears.
std::string WhatThereIs() {
  std::string all = Scenes::Current();
  if (SceneLoader::Instance().isSceneLoading) all += " goes";
  if (BottomConnector::IsOpen()) all += ", a page";
  for (const auto& popup : Scenes::FindAllActive<BasePopup>()) all += ", " + popup->Owner().Name();
  for (const auto& currency : EnumMembers<CurrencyType>())
    all += " " + ToText(CurrencyModel::GetCount(currency.value));
  for (const auto& place : EnumMembers<EquippedType>())
    all += " " + EquipmentModel::GetNowEquip(place.value);
  return all + " " + ColleagueModel::nowColleague();
}

}  // namespace

TEST(QuickFingers, TapOnceMoreAndChangeNothing) {
  SavedGame game("FieldTest");
  Everything::Open();
  ColleagueModel::AddNewColleague("Colleague1");
  InventoryModel::AddInventoryItem("Summon_Donkey", 1, "test");
  const auto ally = ColleagueModel::GetInfo("Colleague1")->colleagueUserInfo;
  Driver& screen = game.Screen();
  const struct {
    ScreenVisit visit;
    const char *tapped, *shown;
  } cases[] = {
      {{"new treasures hide the next draw", "page 1 2; run 0.5; tap gachaButtons[0]; run 3"},
       "Popup_TreasureGacha/button",
       "Page_Inventory_Treasure"},
      {{"a promoted ally hides the button that equips him",
        "menu SelectColleague Colleague1; run 0.5; tap btnLevelUp; run 1; tap frame/upgrade; run "
        "3"},
       "Popup_ColleagueComplete/ok",
       "Popup_ColleagueInfo"},
      {{"what a sweep brings lies over its button", "menu DungeonSweepAll"},
       "onButton",
       "Popup_Reward"},
      {{"a tower's fight begins where its card is", "page 3 0"},
       "Page_Adventure/items[5]",
       "Popup_Dungeon"},
      {{"a draw hides the menu", "page 4 0; menu GachaTen GachaEquipment; run 3"},
       "Popup_GachaResult/close",
       "Page_Store"},
      {{"the next draw shows its own button again",
        "menu GachaTen GachaEquipment; run 3; tap skip; run 0.5"},
       "Popup_GachaResult/ten",
       "Popup_GachaResult"},
      {{"a skill that is worn can be taken off", "page 2 0"},
       "Page_Veldan_Skill/equip",
       "Page_Veldan_Skill"},
  };
  for (const auto& one : cases)
    for (const double pause : {0.05, 0.2, 0.35}) {
      // Ready for a promotion, a fight and a sweep.
      ally->level = 20;
      ally->upgrade = 0;
      StageModel::GetInfo(DungeonType::InfiniteTower)->highestStage = 3;
      for (const DungeonType type : SweepModel::GetSweepAllTypes())
        CurrencyModel::Add(DungeonModel::GetTicketType(type), 1, "test");
      one.visit.Open(screen);
      const Vec2 place = screen.PlaceOf(one.tapped);
      screen.Tap(one.tapped);
      screen.Run(pause);
      const std::string before = WhatThereIs();
      screen.QuickTapAt(place);
      EXPECT_EQ(WhatThereIs(), before) << one.visit.name << ", " << pause;
      EXPECT_TRUE(screen.IsShown(one.shown)) << one.visit.name << ", " << pause;
    }
}

TEST(QuickFingers, LoseNoTapWhereNothingHasChangedUnderThem) {
  SavedGame game("FieldTest");
  Everything::Open();
  Driver& screen = game.Screen();
  const auto tap = [&](const std::string& name) {
    screen.QuickTapAt(screen.PlaceOf(name));
    screen.Run(0.1);
  };
  ScreenVisit{"training", "hud TrainingPopupOpen"}.Open(screen);
  const int64_t before = TrainingModel::GetLevel("Training_AttackDamage");
  for (int i = 0; i < 20; ++i) tap("scroll/0/button");
  EXPECT_EQ(TrainingModel::GetLevel("Training_AttackDamage"), before + 20);

  const std::pair<const char*, const char*> menu[] = {{"bar/tabs[1]", "Page_Inventory"},
                                                      {"bar/tabs[2]", "Page_Colleague"},
                                                      {"bar/tabs[3]", "Page_Adventure"},
                                                      {"bar/tabs[0]", "Page_Veldan"}};
  ScreenVisit{"hero", "page 0 0"}.Open(screen);
  for (const auto& [tab, page] : menu) {
    tap(tab);
    EXPECT_TRUE(screen.IsShown(page));
  }
  screen.Run(1);
  const std::pair<const char*, const char*> tabs[] = {
      {"Page_Veldan/tabs[1]", "Page_Veldan_Growth"},
      {"Page_Veldan/tabs[2]", "Page_Veldan_Costume"},
      {"Page_Veldan/tabs[0]", "Page_Veldan_Info"}};
  for (const auto& [tab, page] : tabs) {
    tap(tab);
    EXPECT_TRUE(screen.IsShown(page));
  }
}

// So many minutes of a new player and of one who has everything.
TEST(QuickFingers, NeverStrikeWhatTheyDidNotMean) {
  for (int seed = 0; seed < Trials(1); ++seed)
    for (const bool hasAll : {false, true}) {
      SavedGame game(std::nullopt, "FieldTest");
      if (!hasAll) game.Write("userInfo.json", *ReadFile("assets/saves/userInfo.json"));
      game.Start();
      if (hasAll) Everything::Give();
      EXPECT_THAT(QuickFingers(game.Screen(), seed).Play(4), testing::IsEmpty())
          << "seed " << seed << (hasAll ? ", with everything" : "");
    }
}
