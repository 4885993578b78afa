#include <gtest/gtest.h>

#include <numeric>

#include "battle/hits/ActionInfo.h"
#include "battle/hits/HealthInfo.h"
#include "battle/hits/HealthPowerRegenerator.h"
#include "battle/hits/KnockBackInfo.h"
#include "characters/hero/McSkillInfo.h"
#include "engine/core/TextValue.h"
#include "game/root/GameConfig.h"
#include "game/stats/StatusConnector.h"
#include "tests/game/SavedGame.h"

namespace {

class Hits : public testing::Test {
 protected:
  static void Give(std::string_view stat, double value) {
    StatusConnector::Instance()->statusMap.Get(stat)->SetStatusItem("test", value);
  }
  SavedGame game;
};

using Health = std::shared_ptr<HealthInfo>;

}  // namespace

TEST_F(Hits, ArmourTakesAShareThatIsAlwaysANumber) {
  const struct {
    double damage, armour, kept;
  } cases[] = {{100, 200, 0.5}, {100, 0, 1}, {0, 50, 0}, {0, 0, 1}};
  for (const auto& [damage, armour, kept] : cases) {
    ActionInfo hit;
    hit.Damage = damage;
    EXPECT_DOUBLE_EQ(hit.KeptShare(armour), kept) << damage << " against " << armour;
  }
}

TEST_F(Hits, FindTheWeakElement) {
  using enum AttributeType;
  const std::pair<AttributeType, AttributeType> weak[] = {
      {Water, Fire}, {Fire, Wind}, {Wind, Electric}, {Electric, Water}};
  for (const auto hit : {None, Fire, Water, Nature, Wind, Electric, Neutral})
    for (const auto target : {None, Fire, Water, Nature, Wind, Electric, Neutral}) {
      ActionInfo info;
      info.Attribute = hit;
      const bool isWeak = std::ranges::find(weak, std::pair(hit, target)) != std::end(weak);
      EXPECT_EQ(info.SetElemantalMatchup(target) > 1, isWeak) << EnumName(hit) << EnumName(target);
      EXPECT_EQ(info.isWeak, isWeak);
    }
}

TEST_F(Hits, AreAsCriticalAndAsSureAsTheirOdds) {
  const auto share = [](auto&& test) {
    int count = 0;
    for (int i = 0; i < 4000; ++i) count += test();
    return count / 4000.0;
  };
  ActionInfo hit;
  hit.CriticalRate = 0.5;
  hit.CriticalDamage = 1.2;
  EXPECT_NEAR(share([&] { return hit.SetCritical(0.2, 0) > 1; }), 0.3, 0.04);
  EXPECT_EQ(share([&] { return hit.SetCritical(0.5, 0) > 1; }), 0);
  hit.CriticalRate = 2;
  EXPECT_EQ(hit.SetCritical(0, 5), 1) << "never less than a plain hit";
  EXPECT_EQ(hit.CriticalType, DamegeEffectType::Critical);

  EXPECT_EQ(share([&] { return hit.Lands(0); }), 1);
  EXPECT_EQ(hit.Accuracy, 1);
  EXPECT_NEAR(share([&] { return hit.Lands(4); }), 0.25, 0.04);
}

TEST_F(Hits, OfASkillTakeItsShareOnce) {
  McSkillInfo skill;
  skill.data = DB_Skill::GetEntity("Summon_Mole");
  skill.itemInfo = std::make_shared<UserInfoInventoryItem>("Summon_Mole");
  skill.itemInfo->level = 3;
  const double whole = skill.data->baseCoefficient() + 2 * skill.data->levelupCoefficientIncrease();
  Give("SummonSkillAttackDamage", 40);
  ActionInfo hit;
  hit.SetSkill(1, skill);
  EXPECT_DOUBLE_EQ(hit.SkillCoefficient, whole * skill.data->damageRatio()[1]);
  EXPECT_EQ(hit.SkillDamage, StatusConnector::GetValue(FinalStatusType::SummonSkillAttackDamage));
  const double coefficient = hit.SkillCoefficient;
  hit.SetSkill(0, skill);
  EXPECT_EQ(hit.SkillCoefficient, coefficient);
}

TEST_F(Hits, CarryOneEffectOfEachKind) {
  ActionInfo hit;
  hit.AddStatusEffect(std::make_shared<KnockBackInfo>());
  hit.AddStatusEffect(std::make_shared<StunInfo>("Mc", 1.f));
  const auto push = std::make_shared<KnockBackInfo>();
  hit.AddStatusEffect(push);
  ASSERT_EQ(hit.EffectInfos.size(), 2u);
  EXPECT_EQ(hit.EffectInfos.back(), push);

  push->SetForDefault(2);
  EXPECT_TRUE(push->isGoalX && push->knockBackX == 2 && push->knockBackTotalDuration == 0.5f);
  push->SetForRhino();
  EXPECT_EQ(push->knockBackX, 5);
  KnockBackInfo ofBoss;
  ofBoss.SetForBoss();
  const auto& config = *GameConfig::Instance();
  EXPECT_EQ(ofBoss.knockBackActionDuration, config.knockBackBossX / config.knockBackBossSpeed);
  EXPECT_EQ(ofBoss.knockBackTotalDuration, ofBoss.knockBackActionDuration);
}

TEST_F(Hits, TellTheWholeBlowAndKillOnceItShows) {
  HealthInfo health(300);
  std::string told;
  health.onNowHealthPowerChanged += [&](const auto&, double value, double change, float) {
    told += ToText(value) + " " + ToText(change) + " ";
  };
  health.onDead += [&](float delay) { told += "dead in " + ToText(delay); };
  health.SetHealthPower(nullptr, -500, 0.5f);
  EXPECT_EQ(told, "-500 -800 dead in 0.5");
  EXPECT_TRUE(health.IsDead() && health.IsDelayedDead());
  game.Run(0.6);
  EXPECT_TRUE(health.IsDead() && !health.IsDelayedDead());

  told.clear();
  const auto revive = std::make_shared<ActionInfo>();
  revive->IsCheatRevive = true;
  health.SetHealthPower(revive, -1, 0);
  EXPECT_EQ(told, "-1 -1 ");
  EXPECT_TRUE(health.IsFullHealth());

  const HealthInfo none(0);
  EXPECT_TRUE(none.IsDead() && !none.IsFullHealth());
  EXPECT_EQ(none.NowHealthPowerRate(), 0);
}

TEST_F(Hits, HealthComesBackEachSecondAndStopsAtItsFull) {
  const auto health = std::make_shared<HealthInfo>(12345);
  HealthPowerRegenerator regenerator;
  regenerator.Set(health, 1);
  const double rate = StatusConnector::GetValue(FinalStatusType::HpRegen);
  Give("HpRegen", 0.01 - rate);
  std::vector<double> breaths;
  health->onNowHealthPowerChanged += [&](const auto& breath, double, double change, float) {
    EXPECT_TRUE(breath->IsRegenerate && breath->CriticalType == DamegeEffectType::Heal);
    breaths.push_back(change);
  };
  const auto wait = [&](double seconds) {
    for (int i = 0; i < seconds * 10; ++i) {
      game.Run(0.1);
      regenerator.OnUpdate();
    }
  };
  health->nowHealthPower = 12345 - 173;
  wait(5);
  EXPECT_EQ(breaths, (std::vector<double>{123, 50}));
}
