/*
 * Shows one skill slot, either standing still or running through the use of its skill. Play()
 * starts PlaySkill(), which shows the skill, slides the play gauge, drains the cool time, waits
 * the auto delay, then calls Idle() and onComplete. The standing looks go through Stand(), which
 * stops a running sequence first. Both sides share one cancel source and one tween, so a new look
 * or a new Play() replaces the old sequence. Times have to be set before Play().
 */
#include "ui/hud/battle/UI_SkillIcon.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "game/text/StringUtil.h"
#include "ui/kit/items/Icon.h"

COMPONENT(UI_SkillIcon)

namespace {

// How far the gauge of a skill that lasts slides down: out of the slot.
constexpr float slideOut = -134.5f;

}  // namespace

UI_SkillIcon& UI_SkillIcon::Set() {
  actionTime = coolTime = autoDelayTime = 0;
  onClick = onComplete = nullptr;
  coolTimeText->Owner().SetActive(true);
  return SetGauge(0);
}

UI_SkillIcon& UI_SkillIcon::SetPlayTime(float seconds) {
  actionTime = seconds;
  return *this;
}
UI_SkillIcon& UI_SkillIcon::SetCooltime(float seconds) {
  coolTime = seconds;
  return *this;
}
UI_SkillIcon& UI_SkillIcon::SetAutoDelay(float seconds) {
  autoDelayTime = seconds;
  return *this;
}

UI_SkillIcon& UI_SkillIcon::SetIcon(const std::string& name) {
  // An empty name means a slot without a skill: the plus takes the place of the icon.
  plus->SetActive(name.empty());
  icon->Owner().SetActive(!name.empty());
  if (!name.empty()) icon->SetIcon(name);
  return *this;
}

UI_SkillIcon& UI_SkillIcon::SetAttribute(AttributeType type) {
  constexpr AttributeType marked[] = {AttributeType::Fire, AttributeType::Water,
                                      AttributeType::Wind, AttributeType::Electric,
                                      AttributeType::Neutral};
  // The place in marked is also the index into attributes, so both must keep the same order. Wind
  // is third and takes attributes[2]; a type that is not listed hides the mark.
  const auto place = std::ranges::find(marked, type);
  const bool isMarked = place != std::end(marked);
  attributeIcon->Owner().SetActive(isMarked);
  if (isMarked) attributeIcon->SetSprite(attributes.at(place - marked));
  return *this;
}

UI_SkillIcon& UI_SkillIcon::SetLock(bool isOn) {
  lockIcon->SetActive(isOn);
  return *this;
}

UI_SkillIcon& UI_SkillIcon::SetGauge(float gauge) {
  gaugeBar->Owner().SetActive(gauge > 0);
  gaugeBar->fill = gauge;
  if (gauge <= 0) SetTime("");
  return *this;
}

UI_SkillIcon& UI_SkillIcon::SetTime(float seconds) {
  // Called every frame, for a text that changes once a second.
  if (std::exchange(shownSeconds, static_cast<int>(seconds)) != shownSeconds)
    coolTimeText->SetText(Tandrel::StringUtil::GetString("skill_cooltime_sec", shownSeconds));
  return *this;
}

UI_SkillIcon& UI_SkillIcon::SetTime(const std::string& text) {
  shownSeconds = -1;
  coolTimeText->SetText(text);
  return *this;
}

// --- How it stands ---

void UI_SkillIcon::Stand(const char* state, bool canBeTapped) {
  // Has to come first, or a running sequence would go on writing its gauge and animation over this
  // look.
  Stop();
  // Calls that repeat a look, such as GlobalCooltime() with a new gauge, do not start its
  // animation over.
  if (anim->CurrentState() != state) anim->Play(state);
  SetLock(false);
  button->SetEnabled(canBeTapped);
}

UI_SkillIcon& UI_SkillIcon::Empty() {
  Stand("Skill_idle", true);
  attributeIcon->Owner().SetActive(false);
  return SetGauge(0).SetIcon("");
}

UI_SkillIcon& UI_SkillIcon::Lock() {
  Stand("end", false);
  attributeIcon->Owner().SetActive(false);
  // The lock comes after Stand(), which takes it away.
  return SetGauge(0).SetLock(true);
}

UI_SkillIcon& UI_SkillIcon::Idle() {
  Stand("Skill_idle", true);
  return SetGauge(0);
}

UI_SkillIcon& UI_SkillIcon::GlobalCooltime(float gauge) {
  Stand("Skill_idle", false);
  plus->SetActive(false);
  // A gauge above 0 leaves the text alone, so the seconds are wiped here.
  return SetGauge(gauge).SetTime("");
}

// --- The skill is used ---

UI_SkillIcon& UI_SkillIcon::Play() {
  // What ran before would end in the midst of this.
  Stop();
  SetGauge(0);
  button->SetEnabled(false);
  // A copy, so that a SetCooltime() in the middle of the sequence changes neither its length nor
  // the seconds it shows.
  shownCoolTime = coolTime;
  PlaySkill(cancellationTokenSource.Renew()).Forget();
  return *this;
}

void UI_SkillIcon::Stop() {
  cancellationTokenSource.Cancel();
  sequence.Kill();
}

Task<> UI_SkillIcon::PlaySkill(CancelSource cancel) {
  anim->Play("Skill_Show");
  const auto showing = static_cast<float>(anim->LengthOf("Skill_Show"));
  co_await Delay(showing, cancel);

  ShowPlayTime(0);
  // The show counts as part of the play time: with 5 seconds and a show of 1, the loop runs for 4.
  // A play time shorter than the show skips the loop, and the show still runs to its end.
  if (showing < actionTime) {
    anim->Play("Skill_Loop");
    co_await Run(0, 1, actionTime - showing, &UI_SkillIcon::ShowPlayTime, cancel);
  }

  anim->Play("Skill_close");
  ShowCoolTime(1);
  co_await Run(1, 0, shownCoolTime, &UI_SkillIcon::ShowCoolTime, cancel);

  co_await Delay(autoDelayTime, cancel);
  // This cancels the sequence's own source, but no wait is left to cut short, so onComplete still
  // follows. It comes before onComplete because a listener may call Play() again, and a later
  // Idle() would stop that new run.
  Idle();
  onComplete();
}

Task<> UI_SkillIcon::Run(double from, double to, float seconds, void (UI_SkillIcon::*show)(double),
                         CancelSource cancel) {
  // Kept in the member so that Stop() can kill it; show draws each value.
  sequence = Tween::Value(from, to, seconds, {this, show});
  co_await sequence.Finished(std::move(cancel));
}

void UI_SkillIcon::ShowPlayTime(double share) {
  // Only the height moves: a share of 0.5 puts it at -67.25.
  const Vec3 place = playGauge->LocalPosition();
  playGauge->SetLocalPosition({place.x, slideOut * static_cast<float>(share), place.z});
}

void UI_SkillIcon::ShowCoolTime(double share) {
  // With a cool time of 8, a share of 0.25 fills a quarter and gives 2 seconds.
  SetGauge(static_cast<float>(share)).SetTime(shownCoolTime * static_cast<float>(share));
}

UI_SkillIcon& UI_SkillIcon::SetComplete(Callback<void()> onCoolTimeEnd) {
  onComplete = std::move(onCoolTimeEnd);
  return *this;
}
UI_SkillIcon& UI_SkillIcon::SetClick(Callback<void()> value) {
  onClick = std::move(value);
  return *this;
}
