/*
 * Shows the offered buffs as cards and passes on the player's choice or wish for others. _Set()
 * fills the cards at once, while _Change() fills them one by one as the animation turns them;
 * isPlay holds back taps meanwhile. With auto buff on, AutoLater() leads to Auto(), which marks
 * the first card, and then to Take(), which selects it. Both steps run on game time and ask
 * CanAuto() again, since the battle may have moved on.
 */
#include "ui/hud/buffs/BattleBuff_Select.h"

#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/buffs/BattleBuffModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "framework/time/ScheduleSystem.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/text/StringUtil.h"
#include "ui/hud/buffs/UI_BattleBuffSelectItem.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(BattleBuff_Select)

using Orvik::ScheduleSystem;
using Tandrel::StringUtil;

namespace {

// In seconds of game time: until one is chosen for the player, and how long he sees which.
constexpr double autoDelay = 0.35;
constexpr double chosenTime = 0.35;
// Of the tray, above and below the cards.
constexpr float trayEdge = 18;

void ScheduleOnce(double delay, const Callback<void()>& action) {
  auto& schedules = ScheduleSystem::Instance();
  // Asking again starts the wait over instead of adding a second call.
  schedules.RemoveSheduleInGame(action);
  schedules.AddScheduleInGame(Time::Game() + delay, action);
}

}  // namespace

BattleBuff_Select& BattleBuff_Select::_Set() {
  isPlay = false;
  onEvent = nullptr;
  GridFit::Apply(fits, grid);
  if (tray) {
    Box& box = Box::Of(*tray);
    // The size is taken before scaling: a grid 200 high at scale 0.5 gives 100, plus 18 on either
    // side, so 136.
    box.height = Box::Of(*grid).Size().y * grid->LocalScale().y + 2 * trayEdge;
    box.Changed();
  }
  return *this;
}

BattleBuff_Select& BattleBuff_Select::_SetEvent(BuffCallback value) {
  onEvent = std::move(value);
  return *this;
}

BattleBuff_Select& BattleBuff_Select::_Show() {
  panel->SetActive(true);
  return *this;
}

BattleBuff_Select& BattleBuff_Select::_Hide() {
  animPlay->Stop();
  // The stopped animation may not reach OnChanged(), and with isPlay left on the cards would
  // ignore taps.
  isPlay = false;
  panel->SetActive(false);
  return *this;
}

// --- The cards ---

BattleBuff_Select& BattleBuff_Select::_Set(const Effects& value, bool areSlotsFull) {
  offers = value;
  isFull = areSlotsFull;
  for (size_t card = 0; card < items.size(); ++card) Fill(card);
  return *this;
}

void BattleBuff_Select::Fill(size_t card) {
  UI_BattleBuffSelectItem& item = *items[card];
  // With three cards and two offers, the third card is hidden.
  item.Owner().SetActive(card < offers.size());
  if (card >= offers.size()) return;
  const auto& [beforeLevel, row] = offers[card];
  // isPlay is read at the tap, not when the card is filled, so a card filled in mid-turn works
  // once the turn is over.
  item.Set(beforeLevel, row, isFull).SetEvent({this, [](auto& self, auto data, auto type) {
                                                 if (!self.isPlay) self.onEvent(data, type);
                                               }});
}

BattleBuff_Select& BattleBuff_Select::_Change(const Effects& value, bool areSlotsFull) {
  // The cards keep their old content until FillNext() reaches them, but read the new offers from
  // then on.
  offers = value;
  isFull = areSlotsFull;
  filled = 0;
  isPlay = true;
  animPlay->SetEvent({this, &BattleBuff_Select::FillNext})
      .PlayTrigger("change", {this, &BattleBuff_Select::OnChanged});
  return *this;
}

void BattleBuff_Select::FillNext() {
  // Events beyond the last card do nothing.
  if (filled < items.size()) Fill(filled++);
}

// Fills the cards for which the animation had no event, so none keeps an old offer.
void BattleBuff_Select::OnChanged() {
  while (filled < items.size()) FillNext();
  isPlay = false;
  AutoLater();
}

BattleBuff_Select& BattleBuff_Select::_SetIndi(bool isOn) {
  for (const auto& item : items) item->SetIndi(isOn);
  return *this;
}

// --- Others, please ---

BattleBuff_Select& BattleBuff_Select::_SetCount(int resetCount) {
  // With 2 free renewals, counts of 0 and 1 show the free text and 2 shows the price.
  const std::string text =
      resetCount < BattleBuffModel::GetBattleBuffFreeRenewCount()
          ? StringUtil::GetString("stage_combat_select_btn_reset_free")
          : StringUtil::Format("{0}<sprite name=\"Ruby\">{1}",
                               StringUtil::GetString("stage_combat_select_btn_reset"),
                               BattleBuffModel::GetBattleBuffRenewCost());
  for (const auto& label : labels) label->SetText(text);
  return *this;
}

void BattleBuff_Select::OnClickReset() {
  // Closed while the cards turn, and to players on auto buff, whose pick may already be on its
  // way.
  if (!isPlay && !IsAuto()) onEvent(nullptr, BattleBuffEventType::Reset);
}

// --- For players who let them be picked ---

bool BattleBuff_Select::IsAuto() {
  const auto battle = Tandrel::GameManager::Instance().nowBattle;
  return battle && battle->IsAutoBuff();
}

BattleBuff_Select& BattleBuff_Select::_Play() {
  // During a turn nothing is scheduled here, because OnChanged() does it at the end.
  if (!isPlay) AutoLater();
  return *this;
}

void BattleBuff_Select::AutoLater() {
  if (IsAuto()) ScheduleOnce(autoDelay, {this, &BattleBuff_Select::Auto});
}

bool BattleBuff_Select::CanAuto() const {
  if (!IsAuto() || !panel->IsActive()) return false;
  // IsAuto() has just found a battle, so nowBattle can be followed without another check.
  const auto pick = Tandrel::GameManager::Instance().nowBattle->BattleBuff();
  return pick && pick->isPlay();
}

void BattleBuff_Select::Auto() {
  if (!CanAuto()) return;
  items.front()->SetChosen(true);
  ScheduleOnce(chosenTime, {this, &BattleBuff_Select::Take});
}

void BattleBuff_Select::Take() {
  // The mark goes even when the pick has become void, or it would stay on the card.
  items.front()->SetChosen(false);
  if (CanAuto()) items.front()->OnSelect();
}

void BattleBuff_Select::OnDestroy() {
  // The scheduler may be gone before this page is. While it exists, both calls must be taken back,
  // as they point at this object.
  if (!ScheduleSystem::Exists()) return;
  ScheduleSystem::Instance().RemoveSheduleInGame({this, &BattleBuff_Select::Auto});
  ScheduleSystem::Instance().RemoveSheduleInGame({this, &BattleBuff_Select::Take});
}
