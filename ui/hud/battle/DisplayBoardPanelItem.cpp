/*
 * Runs one announcement: Play switches it on, a timer may close it, and Hide or Stop switches it
 * off. Hide tells the close listener, Stop does not. Disabling drops the timer and the listener as
 * well.
 */
#include "ui/hud/battle/DisplayBoardPanelItem.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"

COMPONENT(DisplayBoardPanelItem)
COMPONENT(DisplayBoardPanelItemBossBattle)
COMPONENT(DisplayBoardPanelItemPopup)

DisplayBoardPanelItem& DisplayBoardPanelItem::Set() {
  isAutoKill = false;
  return Stop();
}

DisplayBoardPanelItem& DisplayBoardPanelItem::SetAutoKill(bool isAuto) {
  isAutoKill = isAuto;
  return *this;
}

DisplayBoardPanelItem& DisplayBoardPanelItem::Play() {
  Owner().SetActive(true);
  return *this;
}

DisplayBoardPanelItem& DisplayBoardPanelItem::Play(float delay) {
  if (!anim) return *this;
  Play();
  // An animation of 2 seconds with a delay of 0.5 is up after 2.5 seconds.
  Begin(anim->CurrentLength() + delay);
  return *this;
}

DisplayBoardPanelItem& DisplayBoardPanelItem::PlayBackup(float seconds) {
  if (anim) return *this;
  Play();
  Begin(seconds);
  return *this;
}

void DisplayBoardPanelItem::Begin(double seconds) {
  // Playing again starts the time anew; the older timer would otherwise close the item too early.
  sequence.Kill();
  sequence = Tween::Call(seconds, {this, &DisplayBoardPanelItem::OnTimeUp}).RealTime();
}

void DisplayBoardPanelItem::OnTimeUp() {
  if (isAutoKill) Hide();
}

DisplayBoardPanelItem& DisplayBoardPanelItem::Stop() {
  Drop();
  Owner().SetActive(false);
  return *this;
}

void DisplayBoardPanelItem::Drop() {
  sequence.Kill();
  onClose = nullptr;
}

DisplayBoardPanelItem& DisplayBoardPanelItem::SetClose(Callback<void()> value) {
  onClose = std::move(value);
  return *this;
}

void DisplayBoardPanelItem::Hide() {
  // Taken out before the call, so that a listener that calls Hide itself is not told twice.
  std::exchange(onClose, nullptr)();
  Owner().SetActive(false);
}

DisplayBoardPanelItemBossBattle& DisplayBoardPanelItemBossBattle::SetGauge(float gauge) {
  health->fill = gauge;
  return *this;
}

DisplayBoardPanelItemPopup& DisplayBoardPanelItemPopup::SetSelect(Callback<void(int)> value) {
  onSelect = std::move(value);
  return *this;
}

void DisplayBoardPanelItemPopup::OnSelect(int number) {
  // Told before Stop, which drops the close listener: a choice does not also count as a closing.
  onSelect(number);
  Stop();
}
