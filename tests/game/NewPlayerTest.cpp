#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserEquipItem.h"
#include "game/stats/StatusConnector.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tests/game/SavedGame.h"

namespace {

void Play() {
  InventoryModel::AddInventoryItem({{"Gold", 1000}, {"Ruby", 300}}, "Quest");
  InventoryModel::PayCosts({{"Ruby", 120}, {"Gold", 400}}, "Store", false);
  InventoryModel::AddInventoryItem({{"Weapon3", 2}, {"SkillBox", 5}, {"SpiritStone2", 1}}, "Store");
  EquipmentModel::SetEquip("Weapon3");
  SpiritStoneModel::SetEquip("SpiritStone2");
  InventoryModel::AddInventoryItem("Summon_Mole", 1, "Store");
  InventoryModel::SetEquipItem("Summon_Mole", EquippedType::Skill2);
}

// Every stat to the last digit, and the battle power.
std::string Strength() {
  std::string strength = StatusConnector::GetBattlePower().ToString();
  for (const auto& [name, stat] : StatusConnector::Instance()->statusMap)
    strength += " " + name + "=" + ToText(StatusConnector::GetValue(name));
  return strength;
}

}  // namespace

TEST(NewPlayer, EarnsSpendsWearsAndCountsIsKilledAndBackWithAllOfIt) {
  SavedGame game(std::nullopt);
  int ends[2];
  ASSERT_EQ(pipe(ends), 0);
  const pid_t player = fork();
  if (player == 0) {
    const LogCapture quiet;
    game.Start();
    Play();
    // All of it is asked for by now, and saved within seconds.
    game.Run(25);
    ComesTrue([&] { return game.Text().find("Summon_Mole") != std::string::npos; });
    const std::string strength = Strength();
    if (write(ends[1], strength.data(), strength.size()) < 0) _exit(1);
    close(ends[1]);
    while (true) game.Run(1);
  }
  close(ends[1]);
  std::string strength;
  char letter;
  while (read(ends[0], &letter, 1) == 1) strength += letter;
  close(ends[0]);
  kill(player, SIGKILL);
  waitpid(player, nullptr, 0);

  game.Start();
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), 180);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Gold), 1600);
  EXPECT_EQ(InventoryModel::GetMyItemCount("Weapon3"), 2);
  EXPECT_EQ(InventoryModel::GetMyItemCount("SkillBox"), 5);
  EXPECT_EQ(InventoryModel::GetEquipItem(EquippedType::Weapon)->identifier, "Weapon3");
  EXPECT_EQ(RequirementItemSO::Get(E_Requirement::SkillEquipAnyone)->accumulateValue(), 1);
  EXPECT_EQ(Strength(), strength);
}
