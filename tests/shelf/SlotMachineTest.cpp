#include <set>

#include "battle/hits/HealthInfo.h"
#include "characters/hero/McBehaviour.h"
#include "engine/core/Log.h"
#include "game/stats/StatusConnector.h"
#include "shelf/slotmachine/BattleSlotMachineBehaviour.h"
#include "shelf/slotmachine/RouletteCostPanel.h"
#include "shelf/slotmachine/UI_BattleBuffCostItem.h"
#include "shelf/slotmachine/UI_RouletteCostItem.h"
#include "tables/layer/Tables.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "tables/stages/DB_StageCommon.h"
#include "tests/battle/FieldOfBattle.h"
#include "tests/shelf/Shelf.h"
#include "tests/ui/kit/ScreenTest.h"

namespace {

// Three coins for a start, and four buffs of which one never comes.
class SlotMachine : public FieldOfBattle {
 protected:
  SlotMachine() {
    game.Run(0.1);
    machine.Set("Fair").Show();
    game.Run(2);
  }
  static double Attack() { return StatusConnector::GetValue("AttackDamageIncrease"); }

  TableRows<DB_StageCommon> constants{
      "name,value\nCombatEffectCostStageStart,3\nCombatEffectCostMax,4\n"};
  TableRows<DB_StageCombatEffect> effects{
      "name,combatEffectGroup,type,effectTarget,rank,value,weight,titleLocalizationKey,"
      "explainLocalizationKey\n"
      "Never,Fair,Buff,AttackDamageIncrease,1,5000,0,stage_slot_buff,status_Accuracy\n"
      "Claws,Fair,Buff,AttackDamageIncrease,1,70,3,stage_slot_buff,status_Accuracy\n"
      "Purse,Fair,Currency,Gold,1,100.7,1,stage_slot_buff,status_Accuracy\n"
      "Bag,Fair,Currency,Gold,7,50,1,stage_slot_buff,status_Accuracy\n"
      "Other,Elsewhere,Buff,Accuracy,1,1,100,stage_slot_buff,status_Accuracy\n"};
  const Shelf shelf;
  BattleSlotMachineBehaviour& machine = Template("SlotMachine").Make<BattleSlotMachineBehaviour>();
};

class SlotMachinePieces : public ScreenTest {
 protected:
  SlotMachinePieces() { BeginGame(); }
  const Shelf shelf;
};

}  // namespace

TEST_F(SlotMachine, FillsASlotForACoinAndNeverWithWhatItHasAlready) {
  const double before = Attack();
  for (const char* slot : {"slot1", "slot2", "slot3", "slot4"}) game.Tap(slot);
  game.Run(2);
  EXPECT_EQ(machine.CoinCount(), 0) << "the fourth tap had no coin to pay with";
  std::set<std::string> held;
  for (const auto& item : machine.Items())
    if (item) held.insert(item->name());
  EXPECT_EQ(held, (std::set<std::string>{"Bag", "Claws", "Purse"}));
  EXPECT_EQ(Attack(), before + 70);
  EXPECT_EQ(machine.GetAddGold(), 150);

  machine.AddCoin();
  game.Tap("slot1");
  EXPECT_EQ(machine.CoinCount(), 1) << "nothing is left to win";
  machine.End();
  EXPECT_EQ(Attack(), before);
  EXPECT_EQ(machine.GetAddGold(), 0);
}

TEST_F(SlotMachine, TellsWhenThereIsNoRoomForACoin) {
  int full = 0;
  machine.SetEvent([&] { ++full; });
  machine.AddCoin().AddCoin();
  EXPECT_EQ(machine.CoinCount(), 4);
  EXPECT_EQ(full, 1);
}

TEST_F(SlotMachine, MakesTheHeroAsGoodAsNew) {
  auto& hero = Template("Hero").Make<McBehaviour>();
  hero.Set([] { return true; });
  hero.HealthInfo().SetHealthPower(nullptr, 1, 0);
  machine.Heal();
  EXPECT_TRUE(hero.HealthInfo().IsFullHealth());
}

TEST_F(SlotMachinePieces, AWordOverTheGaugeIsGoneByItself) {
  auto& cost = Template("UI_BattleBuffCostItem").Make<UI_BattleBuffCostItem>(&canvas);
  std::string told;
  const auto say = [&](const char* text) {
    cost.SetText(text).SetEvent({&cost, [&told, text](auto&) { told += text; }});
  };
  EXPECT_FALSE(cost.Owner().IsActive());
  say("+1");
  game.Run(0.5);
  say("+2");
  EXPECT_EQ(game.Label("shade"), "+2");
  game.Run(0.5);
  EXPECT_TRUE(cost.Owner().IsActive()) << "the second has its own time";
  game.Run(0.5);
  EXPECT_FALSE(cost.Owner().IsActive());
  say("+3");
  cost.Stop();
  game.Run(1);
  EXPECT_EQ(told, "+2");
}

TEST_F(SlotMachinePieces, ThePageOfCoinsBeginsWithNone) {
  auto& page = Template("RouletteCostPanel").Make<RouletteCostPanel>(&canvas);
  page._SetEvent([](auto&&...) {});
  page._Show();
  EXPECT_FALSE(page.onEvent);
  page.icons.front()->PlayShow();
  game.Run(0.5);
  EXPECT_TRUE(game.IsShown("icons[0]/num"));
  EXPECT_EQ(game.Label("icons[0]/num"), "1");
  page._Show();
  EXPECT_FALSE(game.IsShown("icons[0]/num"));
}
