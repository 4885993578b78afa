/*
 * Joins the buff gauge and two pages, the held buffs and the offers, into one panel. Calls are
 * handed to the gauge or page concerned, and events from them come back through OnEvent() to the
 * single listener in onEvent. Set() comes first, since it clears that listener; then SetEvent(),
 * and Select() to show a page and connect it.
 */
#include "ui/hud/buffs/BattleBuff.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/BattleBuffConnector.h"
#include "ui/hud/buffs/BattleBuff_Gauge.h"

COMPONENT(BattleBuff)

namespace {

enum Page { slotPage = 0, offerPage = 1 };

}  // namespace

void BattleBuff::OnCreate() { BattleBuffConnector::controller = this; }

BattleBuff& BattleBuff::Set() {
  // Matches no page, so the next Select() does its full work even for the page shown last.
  nowPage = -1;
  onEvent = nullptr;
  // The gauge drops its listener in Set(), so it is connected again right after.
  gauge->Set().SetEvent({this, &BattleBuff::OnEvent}).SetMax(false);
  for (const auto& page : pages) page->_Set();
  pages.at(offerPage)->_Hide();
  return *this;
}

BattleBuff& BattleBuff::SetEvent(BattleBuffCallback value) {
  onEvent = std::move(value);
  return *this;
}

void BattleBuff::OnEvent(std::shared_ptr<BattleBuffEventData> data, BattleBuffEventType type) {
  onEvent(std::move(data), type);
}

BattleBuff& BattleBuff::Select(int page) {
  // Choosing the same page again does nothing, so its listener is not renewed either.
  if (page == nowPage) return *this;
  nowPage = page;
  auto& shown = *pages.at(page);
  shown._Show();
  shown._SetEvent(BattleBuffCallback{this, &BattleBuff::OnEvent});
  // Works one way only: opening the offers does not hide the slots, but going back to the slots
  // hides the offers.
  if (page == slotPage) pages.at(offerPage)->_Hide();
  return *this;
}

BattleBuff& BattleBuff::Refresh() {
  for (const auto& page : pages) page->_Refresh();
  return *this;
}

bool BattleBuff::IsOpen() const { return Owner().IsActive(); }

BattleBuff& BattleBuff::SetSlotPage(const std::vector<Effect>& rows) {
  pages.at(slotPage)->_Set(rows);
  return *this;
}

BattleBuff& BattleBuff::Play(int slot) {
  pages.at(slotPage)->_Select(slot);
  return *this;
}

BattleBuff& BattleBuff::SetSlotPageSelectMode() {
  pages.at(slotPage)->_Select();
  return *this;
}

BattleBuff& BattleBuff::SetSelectPage(const Effects& offers, bool isFull) {
  pages.at(offerPage)->_Set(offers, isFull);
  return *this;
}

BattleBuff& BattleBuff::ResetSelect(const Effects& offers, bool isFull) {
  pages.at(offerPage)->_Change(offers, isFull);
  return *this;
}

BattleBuff& BattleBuff::SetCount(int resetCount) {
  pages.at(offerPage)->_SetCount(resetCount);
  return *this;
}

BattleBuff& BattleBuff::SetIndi(bool isOn) {
  pages.at(offerPage)->_SetIndi(isOn);
  return *this;
}

BattleBuff& BattleBuff::Auto() {
  // Offers are picked only while the slot page is not the chosen one.
  if (nowPage != slotPage) pages.at(offerPage)->_Play();
  return *this;
}

BattleBuff& BattleBuff::SetGauge(float rate) {
  gauge->SetGauge(rate);
  return *this;
}

BattleBuff& BattleBuff::AddGague(float rate) {
  gauge->AddGauge(rate);
  return *this;
}

BattleBuff& BattleBuff::SetMax(bool isMax) {
  gauge->SetMax(isMax);
  return *this;
}
