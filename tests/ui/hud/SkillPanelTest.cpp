#include "engine/core/Time.h"
#include "engine/ui/Button.h"
#include "game/fronts/SkillPanelConnector.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/hud/battle/SkillIcon.h"
#include "ui/hud/battle/SkillPanel.h"
#include "ui/hud/battle/UI_SkillIcon.h"

namespace {

using Bar = SkillPanelConnector;

class SkillBar : public ScreenTest {
 protected:
  SkillBar() {
    BeginGame();
    Template("SkillPanel").Make(&canvas);
    Bar::Set();
    Bar::SetComplete({&canvas, [this](auto&, int slot) { ready.push_back(slot); }});
    Bar::SetClickSkill({&canvas, [this](auto&, int slot) { tapped.push_back(slot); }});
    Bar::Empty(1);
    Bar::Lock(2);
    game.Run(0.1);
  }
  // As the skill model does for a skill that lasts two seconds and is ready after seven.
  static void Fill(int slot) {
    Bar::Stop(slot);
    Bar::SetIcon(slot, "Skill_Donkey");
    Bar::SetAttribute(slot, AttributeType::Wind);
    Bar::SetPlayTime(slot, 2);
    Bar::SetCoolTime(slot, 5);
    Bar::SetAutoDelay(slot, 0.1f);
  }
  Tandrel::SkillIcon& Slot(int slot) {
    return *Bar::controller->icons.at(slot).As<Tandrel::SkillIcon>();
  }
  UI_SkillIcon& Face(int slot) { return *Slot(slot).Owner().Find<UI_SkillIcon>(); }

  std::vector<int> ready;
  std::vector<int> tapped;
};

TEST_F(SkillBar, ASlotLastsCoolsAndIsReadyAgainHoweverOftenItWasUsedBefore) {
  Fill(0);
  Bar::Play(0);
  game.Run(3);
  EXPECT_EQ(Face(0).coolTimeText->GetText(), "4s");
  // Used anew before it was ready: what ran ends, and does not end this one.
  Bar::Play(0);
  game.Run(1);
  EXPECT_EQ(Face(0).coolTimeText->GetText(), "");
  game.Run(2);
  EXPECT_NEAR(Face(0).gaugeBar->fill, 0.8, 0.02);
  game.Run(3.8);
  EXPECT_EQ(Slot(0).State(), Tandrel::SkillIcon::eState::Play);
  EXPECT_TRUE(ready.empty());
  game.Run(0.5);
  EXPECT_EQ(Slot(0).State(), Tandrel::SkillIcon::eState::Idle);
  EXPECT_EQ(ready, std::vector{0});

  // A slowed battle slows it too.
  Time::SetScale(0.5);
  Bar::Play(0);
  game.Run(8);
  EXPECT_EQ(ready.size(), 1u);
  game.Run(7);
  EXPECT_EQ(ready.size(), 2u);
}

TEST_F(SkillBar, OnlyWhatCanBeUsedTakesTaps) {
  Fill(0);
  Fill(3);
  Bar::Play(3);
  for (const char* slot : {"icons[0]", "icons[1]", "icons[2]", "icons[3]"}) {
    try {
      game.Tap(slot);
    } catch (const std::runtime_error&) {
    }
  }
  EXPECT_EQ(tapped, (std::vector{0, 1})) << "one is locked, one cools";
  Bar::GlobalCoolTime(0, 0.5f);
  EXPECT_FALSE(Face(0).button->IsActive());
  Bar::Stop(0);
  game.Tap("icons[0]");
  EXPECT_EQ(tapped.size(), 3u);
}

TEST_F(SkillBar, HidingItEndsWhatCools) {
  Fill(0);
  Bar::Play(0);
  game.Run(3);
  Bar::controller->Owner().SetActive(false);
  game.Run(10);
  EXPECT_TRUE(ready.empty());
}

TEST_F(SkillBar, ItsSwitchesAskAndShowWhatTheyAreTold) {
  std::vector<std::string> asked;
  game.Tap("auto");
  Bar::SetClickAuto({&canvas, [&](auto&, const std::string& which) { asked.push_back(which); }});
  Bar::SetAuto(true);
  EXPECT_TRUE(game.IsShown("autoEff"));
  game.Tap("auto");
  Bar::SetAuto(false);
  EXPECT_FALSE(game.IsShown("autoEff"));
  EXPECT_EQ(asked, std::vector<std::string>{"auto"});
  EXPECT_FALSE(game.IsShown("buff")) << "there is no stage that has any";
}

}  // namespace
