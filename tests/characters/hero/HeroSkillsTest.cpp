#include "characters/animation/SpineController.h"
#include "characters/forms/McTransitionBehaviour.h"
#include "characters/hero/McSkillModel.h"
#include "characters/hero/SkillDataSO.h"
#include "characters/hero/TransitionSkillBehaviour.h"
#include "characters/summons/SummonBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/motion/Skeleton.h"
#include "engine/system/Preferences.h"
#include "engine/ui/Canvas.h"
#include "game/fronts/SkillPanelConnector.h"
#include "game/items/InventoryModel.h"
#include "tables/skills/DB_SkillCommon.h"
#include "tests/characters/hero/HeroInBattle.h"
#include "ui/hud/battle/SkillIcon.h"
#include "ui/hud/battle/SkillPanel.h"

namespace {

// A beast that strikes until the test ends it.
class TestBeast : public McTransitionBehaviour {
 public:
  static inline Ref<TestBeast> now;
  Callback<void()> onEnd;
  void Set(Ref<SkillDataSO>, std::shared_ptr<McSkillInfo>, Callback<void()> end) override {
    now = this;
    onEnd = std::move(end);
    endTime = Time::Game() + 1;
  }
};
COMPONENT(TestBeast)

class TestSummon : public SummonBehaviour {
 public:
  static inline int count = 0;
  void Set(Ref<SkillDataSO>, std::shared_ptr<McSkillInfo>) override { ++count; }
  void Release() override {
    --count;
    onRelease(*this);
    Owner().Destroy();
  }
};
COMPONENT(TestSummon)

class HeroSkills : public HeroInBattle {
 protected:
  const std::string strike = "Transition_KnightCat", form = "Transition_Wolf",
                    summon = "Summon_Donkey";

  HeroSkills() {
    Assets::Define("templates", "TestBeast", "<TestBeast/>");
    Assets::Define("templates", "TestSummon", "<TestSummon/>");
    Assets::Define("templates", "TestForm", R"(<TransitionSkillBehaviour>
      <SpineController id="spineController"><add><Skeleton/></add></SpineController>
      </TransitionSkillBehaviour>)");
    Learn(strike, "TestBeast", EquippedType::Skill1);
    Learn(form, "TestForm", EquippedType::Skill2);
    battle.isAutoSkill = false;
    Preferences::SetInt("IsAutoSkill", 0);
  }
  void Learn(const std::string& skill, const std::string& prefab, EquippedType slot) {
    Assets::Define("data", "Data_" + skill,
                   "<SkillDataSO skillName='" + skill + "' prefab='" + prefab +
                       "' spineAsset='Wolf_Neutral' duration='1'/>");
    model.skillDataAssets.insert(model.skillDataAssets.begin(),
                                 DataAsset::Load<SkillDataSO>("Data_" + skill));
    InventoryModel::AddInventoryItem(skill, int64_t{1}, "");
    InventoryModel::SetEquipItem(skill, slot);
  }
  McSkillModel& model = *Tandrel::GameManager::Instance().mcSkillModel;
};

}  // namespace

TEST_F(HeroSkills, ComeIntoBattleByTheirOwnLinesAndASpoiltOneStaysAway) {
  Assets::Define("data", "New",
                 "<SkillDataSO skillName='Summon_New' prefab='TestBeast'"
                 " skillType='Summon'/>");
  Assets::Define("data", "Nameless", "<SkillDataSO prefab='TestBeast' skillType='Summon'/>");
  Assets::Define("data", "Unseen",
                 "<SkillDataSO skillName='Transition_New' prefab='TestForm'"
                 " skillType='TransitionModeChange'/>");
  Assets::Define("data", "Skills", "<McSkillModel/>");
  const auto skills = DataAsset::Load<McSkillModel>("Skills");
  EXPECT_TRUE(skills->IsImplementSkill("Summon_New"));
  EXPECT_FALSE(skills->IsImplementSkill(""));
  EXPECT_FALSE(skills->IsImplementSkill("Transition_New"));
}

TEST_F(HeroSkills, ABeastStrikesInHisPlaceAndGivesTheFightBack) {
  Begin();
  const Ref<EnemyBehaviour> foe = Put(1.5f);
  auto& pause = SceneObject::Create("pause").Add<Component>();
  hero().UseSkill(strike);
  game.Run(0.1);
  EXPECT_LT(Time::Scale(), 0.1) << "the world waits for him";
  Time::SetFactor(pause, 0);
  game.Run(1.5);
  EXPECT_EQ(Time::Scale(), 0) << "a pause stays a pause";
  Time::SetFactor(pause, 1);

  ASSERT_TRUE(TestBeast::now);
  EXPECT_EQ(hero().NowSkillName(), strike);
  EXPECT_FALSE(hero().SpineController()->GetSkeleton()->IsActive()) << "he is hidden";
  const double left = foe->HealthInfo().nowHealthPower;
  game.Run(3);
  EXPECT_EQ(foe->HealthInfo().nowHealthPower, left) << "and strikes nobody";
  TestBeast::now->onEnd();
  EXPECT_TRUE(hero().isHuman());
  game.Run(1);
  EXPECT_TRUE(hero().SpineController()->GetSkeleton()->IsActive());
  EXPECT_LT(foe->HealthInfo().nowHealthPower, left);
}

TEST_F(HeroSkills, NoBeastComesForOneWhoFellOrHasWonMeanwhile) {
  for (const bool hasWon : {true, false}) {
    Begin();
    hero().UseSkill(hasWon ? strike : form);
    game.Run(0.3);
    if (hasWon) {
      party.EndBattle(1);
    } else {
      battle.isGameOn = true;
      hero().HealthInfo().SetHealthPower(nullptr, 0, 0);
    }
    battle.isGameOn = false;
    game.Run(4);
    EXPECT_TRUE(hero().isHuman());
    EXPECT_FALSE(TestBeast::now);
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_EQ(hero().XPos() > 4, hasWon) << "he walks off all the same";
  }
}

TEST_F(HeroSkills, OneFormFollowsTheOtherWhileFoesAreNear) {
  Begin();
  Put(1.5f);
  battle.isAutoSkill = true;
  ASSERT_TRUE(game.RunUntil([&] { return static_cast<bool>(TestBeast::now); }))
      << "he uses what he has by himself, the first slot first";
  TestBeast::now->onEnd();
  EXPECT_EQ(hero().NowSkillName(), form) << "at once";
  game.Run(0.5);
  EXPECT_EQ(hero().transitionModeSkillBehaviours.size(), 2u);

  // The same one again, if it is the one that is ready.
  model.SetCoolTimeEnd();
  model.GetMcSkill(strike)->UseSkillForce();
  game.Run(0.2);
  const auto* before = &hero().NowMode();
  hero().EndTransitionSkill();
  EXPECT_EQ(hero().NowSkillName(), form);
  EXPECT_EQ(&hero().NowMode(), before);
  EXPECT_FALSE(model.GetMcSkill(form)->CanSkill());

  battle.enemies->RemoveAllEnimies();
  model.SetCoolTimeEnd();
  game.Run(0.2);
  hero().EndTransitionSkill();
  EXPECT_TRUE(hero().isHuman()) << "nobody to fight";
}

TEST_F(HeroSkills, SummonedCreaturesLeaveWithHim) {
  Learn(summon, "TestSummon", EquippedType::Skill1);
  Begin();
  Put(1.5f);
  hero().UseSkill(summon);
  game.Run(0.2);
  EXPECT_EQ(TestSummon::count, 1);
  EXPECT_EQ(hero().summons.size(), 1u);
  party.DestroyCharacters();
  EXPECT_EQ(TestSummon::count, 0);
}

TEST_F(HeroSkills, AreReadyAtTheStartAndCoolWhenTheyArePutInLater) {
  Begin();
  EXPECT_EQ(model.skills[0], strike);
  EXPECT_TRUE(model.CanSkill(strike) && model.CanSkill(form));

  Learn(summon, "TestSummon", EquippedType::Skill2);
  model.ChangeSkillInBattle(1, false);
  EXPECT_EQ(model.GetSkillNum(summon), 1);
  EXPECT_EQ(model.GetSkillNum(form), -1);
  EXPECT_FALSE(model.CanSkill(summon));
  const float coolTime = model.GetMcSkill(summon)->coolTime();
  game.Run(coolTime - 0.1);
  EXPECT_FALSE(model.CanSkill(summon));
  game.Run(0.3);
  EXPECT_TRUE(model.CanSkill(summon));

  // After one, all wait for a moment; a shorter wait never cuts a longer one.
  const float wait = DB_SkillCommon::GetEntity("GlobalCoolTimeTransition")->value();
  ASSERT_GT(wait, DB_SkillCommon::GetEntity("GlobalCoolTimeSummon")->value());
  model.GetMcSkill(strike)->UseSkill();
  const double end = model.globalCoolEndTime;
  EXPECT_NEAR(end, Time::Game() + wait, 1e-6);
  EXPECT_FALSE(model.CanSkill(summon));
  model.GetMcSkill(summon)->UseSkill();
  EXPECT_EQ(model.globalCoolEndTime, end);
  model.SetCoolTimeEnd();
  game.Run(0.2);
  EXPECT_TRUE(model.CanSkill(summon) && model.CanSkill(strike));

  InventoryModel::SetEquipItem("", EquippedType::Skill1);
  model.ChangeSkillInBattle(0, false);
  EXPECT_EQ(model.skills[0], "");
}

TEST_F(HeroSkills, CoolAsLongAsTheirRowAndHisStatsSay) {
  Begin();
  McSkillInfo& skill = *model.GetMcSkill(strike);
  Give("SkillCoolTimeReduce", 0.25);
  skill.coolTimeDecrease = 2;
  EXPECT_FLOAT_EQ(skill.coolTime(), (skill.data->coolTime() - 2) * 0.75f);
}

TEST_F(HeroSkills, TheirSlotsTakeTapsAsSoonAsTheyAreReady) {
  Learn(summon, "TestSummon", EquippedType::Skill1);
  SceneObject& canvas = SceneObject::Create("canvas");
  canvas.Add<Canvas>();
  Template("SkillPanel").Make(&canvas);
  Begin();
  McSkillInfo& skill = *model.GetMcSkill(summon);
  // A treasure shortens them with the first hit of the fight.
  skill.coolTimeDecrease = 2;
  skill.UseSkill();
  ASSERT_TRUE(game.RunUntil([&] { return skill.CanSkill(); }));
  const auto& slot = *SkillPanelConnector::controller->icons.front().As<Tandrel::SkillIcon>();
  EXPECT_EQ(slot.State(), Tandrel::SkillIcon::eState::Play);
  game.Run(0.2);
  EXPECT_EQ(slot.State(), Tandrel::SkillIcon::eState::Idle);
}

TEST_F(HeroSkills, TellHowFarTheyHaveCooled) {
  Begin();
  McSkillInfo& skill = *model.GetMcSkill(strike);
  const float cooling = skill.coolTime() - skill.skillPlayDuration;
  EXPECT_TRUE(skill.IsAvailable());
  skill.UseSkill();
  EXPECT_FALSE(skill.IsAvailable());
  EXPECT_TRUE(model.IsSkillCool(0) && !model.IsSkillCool(1));
  EXPECT_LT(skill.NowSkillRate(), 0) << "it plays yet";
  game.Run(skill.skillPlayDuration + cooling / 4);
  EXPECT_NEAR(skill.NowSkillRate(), 0.25f, 0.02f);
  skill.isForceAvailable = true;
  EXPECT_TRUE(skill.IsAvailable());
}

TEST_F(HeroSkills, SlotsCanBeEmptiedAndLocked) {
  Begin();
  model.SetMcSKillEmpty(0);
  model.SetMcSKillLock(1);
  model.ResetAll();
  EXPECT_EQ(model.GetSkillNum(strike), -1);
  EXPECT_EQ(model.GetSkillNum(form), -1);
}

TEST_F(HeroSkills, SixCreaturesHavePlacesOfTheirOwn) {
  Begin();
  auto& ends = hero().summonReservedTimeList;
  for (int place : {0, 1, 2, 3, 4, 5, 0}) {
    EXPECT_EQ(hero().GetSummonReservedTimeIndex(), place);
    ends[place] = Time::Game() + 1;
  }
  ends[3] = Time::Game() - 1;
  EXPECT_EQ(hero().GetSummonReservedTimeIndex(), 3);
}
