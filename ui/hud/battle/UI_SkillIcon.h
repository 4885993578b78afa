#pragma once

#include <string>
#include <vector>

#include "engine/core/Cancel.h"
#include "engine/core/Task.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"
#include "ui/hud/BaseSkillPanel.h"

class Animator;
class Button;
class Icon;
class Image;
class Text;

// How a slot in the bar of skills looks. After its skill is used it shows that, then how long the
// skill lasts, then how long it cools; a slowed battle slows all of it.
class UI_SkillIcon : public BaseSkillPanelItemUI {
 public:
  // Has the states Skill_idle, Skill_Show, Skill_Loop, Skill_close and end.
  Ref<Animator> anim;
  Ref<Icon> icon;
  Ref<SceneObject> lockIcon;
  // On a slot without a skill.
  Ref<SceneObject> plus;
  // Only while the slot can be tapped.
  Ref<Button> button;
  // Slides down while the skill lasts.
  Ref<SceneObject> playGauge;
  // What is left of the cool time.
  Ref<Image> gaugeBar;
  Ref<Text> coolTimeText;
  Ref<Image> attributeIcon;
  // Fire, water, wind, electric, neutral.
  std::vector<SpritePtr> attributes;
  FIELDS(anim, icon, lockIcon, plus, button, playGauge, gaugeBar, coolTimeText, attributeIcon,
         attributes)
  METHODS(OnClickSkill)

  UI_SkillIcon& Set() override;
  UI_SkillIcon& SetPlayTime(float seconds) override;
  UI_SkillIcon& SetCooltime(float seconds) override;
  UI_SkillIcon& SetAutoDelay(float seconds) override;
  UI_SkillIcon& SetIcon(const std::string& name) override;
  UI_SkillIcon& SetAttribute(AttributeType type) override;
  UI_SkillIcon& SetLock(bool isOn) override;
  UI_SkillIcon& SetGauge(float gauge) override;
  UI_SkillIcon& SetTime(float seconds) override;
  UI_SkillIcon& SetTime(const std::string& text);

  UI_SkillIcon& Empty() override;
  UI_SkillIcon& Lock() override;
  UI_SkillIcon& Idle() override;
  // All skills wait a moment after one was used.
  UI_SkillIcon& GlobalCooltime(float gauge) override;
  UI_SkillIcon& Play() override;
  void Stop();

  UI_SkillIcon& SetComplete(Callback<void()> onCoolTimeEnd) override;
  UI_SkillIcon& SetClick(Callback<void()> value) override;
  void OnClickSkill() { onClick(); }

 protected:
  void OnDisable() override { Stop(); }

 private:
  // Ends what it shows, and stands so.
  void Stand(const char* state, bool canBeTapped);
  Task<> PlaySkill(CancelSource cancel);
  Task<> Run(double from, double to, float seconds, void (UI_SkillIcon::*show)(double),
             CancelSource cancel);
  void ShowPlayTime(double share);
  void ShowCoolTime(double share);

  float actionTime = 0;
  float coolTime = 0;
  float autoDelayTime = 0;
  // Of the sequence that plays.
  float shownCoolTime = 0;
  int shownSeconds = -1;
  CancelSource cancellationTokenSource;
  Tween sequence;
  Callback<void()> onClick;
  Callback<void()> onComplete;
};
