/*
 * Keeps the bar of skill slots: calls with a position go to that slot, and taps and completions
 * come back with the position added. A skill is launched either by Play from outside or by Auto,
 * which goes on by itself through the slots' completion callbacks. Play and the single launches
 * share playIcon, the slot in use; MultiLaunch does without it. at() throws for a position without
 * a slot.
 */
#include "ui/hud/battle/SkillPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "framework/base/MainThreadManager.h"
#include "game/fronts/SkillPanelConnector.h"

COMPONENT(Tandrel::SkillPanel)

namespace Tandrel {

void SkillPanel::OnCreate() { SkillPanelConnector::controller = this; }

BaseSkillPanelUI& SkillPanel::uiElement() {
  if (!_uiElement) _uiElement = Owner().Find<BaseSkillPanelUI>();
  return *_uiElement;
}

SkillPanel& SkillPanel::Set() {
  onClick = nullptr;
  playIcon = nullptr;
  isAuto = false;
  uiElement().Set();
  // SkillIcon clears its listeners in Set, so the click comes after it. pos is copied, and each
  // slot reports its own number.
  for (int pos = 0; pos < static_cast<int>(icons.size()); ++pos)
    icons[pos]->Set(pos).SetClick({this, [pos](SkillPanel& panel) { panel.OnClick(pos); }});
  return *this;
}

SkillPanel& SkillPanel::Refresh() {
  uiElement().Refresh();
  for (const auto& icon : icons) icon->Refresh();
  return *this;
}

SkillPanel& SkillPanel::SetAuto(bool value) {
  // Only turns the switch and its button; Auto has to be called to launch.
  isAuto = value;
  uiElement().SetAutoBtn(value);
  return *this;
}
SkillPanel& SkillPanel::SetBuff(bool value) {
  uiElement().SetBuffBtn(value);
  return *this;
}

// --- Slots ---

SkillPanel& SkillPanel::SetIcon(int pos, const std::string& idx) {
  icons.at(pos)->SetIcon(idx);
  return *this;
}
SkillPanel& SkillPanel::SetAttribute(int pos, AttributeType element) {
  icons.at(pos)->SetAttribute(element);
  return *this;
}
SkillPanel& SkillPanel::SetPlayTime(int pos, float seconds) {
  icons.at(pos)->SetPlayTime(seconds);
  return *this;
}
SkillPanel& SkillPanel::SetCoolTime(int pos, float seconds) {
  icons.at(pos)->SetCoolTime(seconds);
  return *this;
}
SkillPanel& SkillPanel::GlobalCoolTime(int pos, float gauge) {
  icons.at(pos)->GlobalCooltime(gauge);
  return *this;
}
SkillPanel& SkillPanel::SetAutoDelay(int pos, float seconds) {
  icons.at(pos)->SetAutoDelay(seconds);
  return *this;
}
SkillPanel& SkillPanel::Empty(int pos) {
  icons.at(pos)->Empty();
  return *this;
}
SkillPanel& SkillPanel::Stop(int pos) {
  icons.at(pos)->Idle();
  return *this;
}
SkillPanel& SkillPanel::Lock(int pos) {
  icons.at(pos)->Lock();
  return *this;
}

SkillPanel& SkillPanel::Play(int pos) {
  playIcon = icons.at(pos);
  // Set on every launch, since SkillIcon gives up its completion listener when it calls it.
  playIcon->Play().SetComplete({this, [pos](SkillPanel& panel) {
                                  panel.OnComplete(pos);
                                  // Another may have been used meanwhile.
                                  if (panel.playIcon == panel.icons.at(pos))
                                    panel.playIcon = nullptr;
                                }});
  return *this;
}

SkillPanel& SkillPanel::Play() {
  if (playIcon) playIcon->Play();
  return *this;
}

// --- Taps ---

SkillPanel& SkillPanel::SetClickSkill(Callback<void(int)> value) {
  onClick = std::move(value);
  return *this;
}
SkillPanel& SkillPanel::SetComplete(Callback<void(int)> value) {
  onComplete = std::move(value);
  return *this;
}
SkillPanel& SkillPanel::SetClickAuto(Callback<void(const std::string&)> value) {
  uiElement().SetClickAuto(std::move(value));
  return *this;
}

void SkillPanel::OnClick(int num, bool isJustOnce) {
  // Called through a copy, so the listener may set another one while it runs.
  const auto listener = onClick;
  if (isJustOnce) onClick = nullptr;
  listener(num);
}
void SkillPanel::OnComplete(int num, bool isJustOnce) {
  const auto listener = onComplete;
  if (isJustOnce) onComplete = nullptr;
  listener(num);
}

// --- Skills that the bar launches itself ---

void SkillPanel::Auto() {
  // Types other than SingleLaunch and MultiLaunch launch nothing, even with the switch on.
  if (!isAuto) return;
  if (type == eAutoType::SingleLaunch) {
    // Goes on with the slot in use, or begins at startIcon, which must then be set.
    if (!playIcon) playIcon = startIcon;
    LaunchNext();
  }
  if (type == eAutoType::MultiLaunch)
    for (int pos = 0; pos < static_cast<int>(icons.size()); ++pos) LaunchAgain(pos);
}

void SkillPanel::LaunchNext() {
  const auto goOn = [](SkillPanel& panel) {
    // Once switched off, the chain ends here after the running skill, and playIcon stays on that
    // slot.
    if (!panel.isAuto) return;
    // Each slot in the chain needs a next one; the last may name the first to make it a ring.
    panel.playIcon = &panel.playIcon->Next();
    panel.LaunchNext();
  };
  // A failed skill is passed over without OnComplete. A finished one is reported first, so the
  // listener can turn the switch off and stop the chain.
  playIcon->Play().SetFail({this, goOn}).SetComplete({this, [goOn](SkillPanel& panel) {
                                                        panel.OnComplete(panel.playIcon->GetPos());
                                                        goOn(panel);
                                                      }});
}

// Each slot repeats by itself and at its own pace: one of 2 seconds launches twice while one of 4
// runs once.
void SkillPanel::LaunchAgain(int pos) {
  icons[pos]->Play().SetComplete({this, [pos](SkillPanel& panel) {
                                    panel.OnComplete(pos);
                                    if (panel.isAuto) panel.LaunchAgain(pos);
                                  }});
}

void SkillPanel::AddMainExecution(Callback<void()> on) {
  MainThreadManager::Enqueue(std::move(on));
}

}  // namespace Tandrel
