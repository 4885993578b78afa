#include "engine/core/Scenes.h"
#include "tables/skills/DB_Skill.h"
#include "tests/Trials.h"
#include "tests/characters/SkillShow.h"

namespace {

// A battle without end, in which waves come as long as the hero stands.
class LongBattle : public SkillShow {
 protected:
  void Fight(double seconds) {
    for (double end = Time::Game() + seconds; Time::Game() < end; game.Frame(1 / 30.0))
      if (battle.enemies->enemyInBattle.empty())
        for (const float x : {1.5f, 3.f, 6.f}) Put(x, 400)->isBoss = ++wave % 30 == 0;
  }
  static size_t CountLiving() {
    return std::ranges::count_if(Scenes::All(), [](const auto* one) { return one->IsActive(); });
  }
  static std::vector<double> Stats() {
    std::vector<double> stats;
    for (const auto& [name, stat] : EnumMembers<FinalStatusType>())
      if (stat != FinalStatusType::None) stats.push_back(StatusConnector::GetValue(stat));
    return stats;
  }

  int wave = 0;
};

}  // namespace

TEST_F(LongBattle, LeavesNothingBehindWhateverTheHeroUsesAndBecomes) {
  Preferences::SetInt("IsAutoSkill", 1);
  battle.isAutoSkill = true;
  std::vector<std::string> skills;
  DB_Skill::ForEachEntity([&](const DB_Skill& row) { skills.push_back(row.name()); });
  size_t living = 0, made = 0;
  std::vector<double> stats;
  for (int round = 0; round < 1 + Trials(1); ++round) {
    // Each summon with one of the beasts.
    for (size_t i = 0; i + 1 < skills.size(); i += 2) {
      Learn(skills[i], EquippedType::Skill1);
      Learn(skills[i + 1], EquippedType::Skill2);
      HeroInBattle::Begin();
      Fight(150);
      for (const auto& skill : {skills[i], skills[i + 1]})
        EXPECT_GT(hero().mcSkill->GetMcSkill(skill)->skillStartTime, 0) << skill;
    }
    battle.enemies->RemoveAllEnimies();
    party.DestroyCharacters();
    // Until all that was begun has come to its end.
    game.Run(10);
    EXPECT_EQ(Time::Scale(), 1);
    if (round == 0) {
      living = CountLiving();
      made = Scenes::All().size();
      stats = Stats();
    }
    EXPECT_EQ(CountLiving(), living);
    // Pools keep what the busiest moment needed.
    EXPECT_LT(Scenes::All().size(), made * 1.2);
    EXPECT_EQ(Stats(), stats);
  }
}
