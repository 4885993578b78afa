/*
 * Keeps the state and the listeners of one slot, and passes what is to be seen to its display
 * element. After Set, which clears all three listeners, the state changes through SetState, which
 * stores it and makes the matching call on the display. When a played skill is done the display
 * calls Finish, which makes the slot idle and tells the completion listener.
 */
#include "ui/hud/battle/SkillIcon.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"

COMPONENT(Tandrel::SkillIcon)

namespace Tandrel {

BaseSkillPanelItemUI& SkillIcon::uiElemet() {
  if (!_uiElemet) _uiElemet = Owner().Find<BaseSkillPanelItemUI>();
  return *_uiElemet;
}

SkillIcon& SkillIcon::Set(int newPos) {
  pos = newPos;
  idx.clear();
  onClick = onComplete = onFail = nullptr;
  state = eState::Idle;
  uiElemet().Set().SetClick({this, [](SkillIcon& slot) { slot.OnClick(); }});
  return *this;
}

SkillIcon& SkillIcon::Refresh() { return SetState(state); }

SkillIcon& SkillIcon::SetPlayTime(float seconds) {
  uiElemet().SetPlayTime(seconds);
  return *this;
}
SkillIcon& SkillIcon::SetCoolTime(float seconds) {
  uiElemet().SetCooltime(seconds);
  return *this;
}
SkillIcon& SkillIcon::GlobalCooltime(float gauge) {
  uiElemet().GlobalCooltime(gauge);
  return *this;
}
SkillIcon& SkillIcon::SetAutoDelay(float seconds) {
  uiElemet().SetAutoDelay(seconds);
  return *this;
}
SkillIcon& SkillIcon::SetAttribute(AttributeType type) {
  uiElemet().SetAttribute(type);
  return *this;
}

SkillIcon& SkillIcon::SetIcon(const std::string& name) {
  idx = name;
  // No name means no skill, so the slot locks. With a name it turns idle, whatever its state was.
  if (idx.empty()) return Lock();
  Idle();
  uiElemet().SetIcon(idx);
  return *this;
}

SkillIcon& SkillIcon::SetState(eState value) {
  state = value;
  switch (state) {
    case eState::Empty:
      uiElemet().Empty();
      break;
    case eState::Lock:
      uiElemet().Lock();
      break;
    case eState::Idle:
      uiElemet().Idle();
      break;
    case eState::Play:
      uiElemet().Play().SetComplete({this, &SkillIcon::Finish});
      break;
    // CoolTime and the others are only stored; the display is not told.
    default:
      break;
  }
  return *this;
}

void SkillIcon::Finish() {
  // Idle comes first: after the call it would undo a Play that the listener starts.
  Idle();
  // Whoever hears of it may use the skill at once, and wait for that too.
  std::exchange(onComplete, nullptr)();
}

// Only answers; SetState does not ask it. From Play to CoolTime is allowed, from Idle to CoolTime
// is not, and no state may go to itself.
bool SkillIcon::CheckState(eState target) const {
  const auto isOneOf = [=](auto... states) { return ((target == states) || ...); };
  switch (state) {
    case eState::Empty:
      return isOneOf(eState::Lock, eState::Idle);
    case eState::Lock:
      return isOneOf(eState::Idle);
    case eState::Idle:
      return isOneOf(eState::Lock, eState::Play);
    case eState::Play:
      return isOneOf(eState::Lock, eState::Idle, eState::CoolTime);
    case eState::CoolTime:
      return isOneOf(eState::Lock, eState::Idle);
    default:
      return false;
  }
}

SkillIcon& SkillIcon::SetClick(Callback<void()> value) {
  onClick = std::move(value);
  return *this;
}
SkillIcon& SkillIcon::SetFail(Callback<void()> value) {
  onFail = std::move(value);
  return *this;
}
SkillIcon& SkillIcon::SetComplete(Callback<void()> value) {
  onComplete = std::move(value);
  return *this;
}

void SkillIcon::Tell(Callback<void()>& listener, bool isJustOnce) {
  // Works on its own copy, so the listener may be replaced or cleared while it runs. When told
  // just once it is taken out first, and one set during the call stays.
  const auto told = isJustOnce ? std::exchange(listener, nullptr) : listener;
  told();
}

}  // namespace Tandrel
