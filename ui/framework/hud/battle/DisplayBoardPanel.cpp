#include "ui/framework/hud/battle/DisplayBoardPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "framework/text/VeldanUtil.h"
#include "ui/framework/hud/DisplayBoardPanelConnector.h"
#include "ui/framework/motion/AnimatorUtil.h"

COMPONENT(DisplayBoardPanel)
COMPONENT(DisplayBoardPanelItem)
COMPONENT(DisplayBoardPanelItemBossBattle)
COMPONENT(DisplayBoardPanelItemPopup)
COMPONENT(AttackPowerMessageItem)

// --- The board ---

void DisplayBoardPanel::OnCreate() { DisplayBoardPanelConnector::controller = this; }

DisplayBoardPanel& DisplayBoardPanel::Set() {
  onSelect = nullptr;
  onClose = nullptr;
  for (int place = 0; place < static_cast<int>(items.size()); ++place)
    items[place]
        ->Set()
        .SetSelect({this, [=](auto& board, int value) { board.onSelect(place, value); }})
        .SetClose({this, [=](auto& board) { board.onClose(place); }});
  return *this;
}

DisplayBoardPanel& DisplayBoardPanel::SetAutoKill(int position, bool isAuto) {
  items.at(position)->SetAutoKill(isAuto);
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::Play(int position) {
  items.at(position)->Play();
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::Play(int position, float delay) {
  items.at(position)->Play(delay);
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::Stop(int position) {
  items.at(position)->Stop();
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::StopAll() {
  for (const auto& item : items) item->Stop();
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::SetSelect(Callback<void(int, int)> value) {
  onSelect = std::move(value);
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::SetClose(Callback<void(int)> value) {
  onClose = std::move(value);
  return *this;
}

// --- An announcement ---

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
  std::exchange(onClose, nullptr)();
  Owner().SetActive(false);
}

DisplayBoardPanelItemPopup& DisplayBoardPanelItemPopup::SetSelect(Callback<void(int)> value) {
  onSelect = std::move(value);
  return *this;
}

void DisplayBoardPanelItemPopup::OnSelect(int number) {
  onSelect(number);
  Stop();
}

// --- A battle power's change ---

AttackPowerMessageItem& AttackPowerMessageItem::Set() {
  onComplete = nullptr;
  Owner().SetActive(false);
  return *this;
}

AttackPowerMessageItem& AttackPowerMessageItem::UpdatePower(int64_t value, int64_t change) {
  const bool isFall = change < 0;
  power->SetText(Tandrel::VeldanUtil::CurrencyString(BigInteger(value)));
  changeValue->SetText(Tandrel::VeldanUtil::CurrencyString(BigInteger(change)));
  changeValue->color = isFall ? Color::Hex(0xff5050) : Color::Hex(0x24e715);
  AnimatorUtil::PlayAnimation(anim, isFall ? "AttackPowerDowngrade" : "AttackPowerShow",
                              {this, [](AttackPowerMessageItem& item) { item.onComplete(); }});
  return *this;
}
