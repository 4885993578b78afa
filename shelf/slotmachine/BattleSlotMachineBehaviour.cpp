/*
 * Runs a slot machine whose coins buy random buffs. Set prepares slots and coins, Show connects
 * the roulette and brings the coins in, and from then on the roulette's events drive it through
 * OnEvent. A click leads to Roll, which draws a row by weight, puts it into the slot and takes one
 * coin. Slots hold their buffs until they are refilled or emptied by Refresh, End, a new Set or
 * OnDestroy.
 */
#include "shelf/slotmachine/BattleSlotMachineBehaviour.h"

#include <algorithm>
#include <limits>

#include "battle/buffs/RouletteEvent.h"
#include "characters/hero/McBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/system/Random.h"
#include "framework/time/DateTimeUtil.h"
#include "framework/time/ScheduleSystem.h"
#include "game/cheats/CheatSO.h"
#include "game/fronts/SkillBuffConnector.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "shelf/slotmachine/BattleSlotMachineSO.h"
#include "shelf/slotmachine/RouletteConnector.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "tables/stages/DB_StageCommon.h"

COMPONENT(BattleSlotMachineBehaviour)
DATA_ASSET(BattleSlotMachineSO)

using Machine = BattleSlotMachineBehaviour;
using Tandrel::GameManager;

namespace {

template <NeededName name>
int Constant() {
  return static_cast<int>(DB_StageCommon::Need<name>().value());
}

// No battle at all counts as not fighting.
bool IsFighting() {
  const auto battle = GameManager::Instance().nowBattle;
  return battle && battle->GetNowState() == StageStateType::StageBattle;
}

}  // namespace

// --- From stage to stage ---

Machine& Machine::Set(const std::string& effectGroup) {
  // Buffs go back before the resize, while all the old slots still exist.
  Empty();
  items.resize(so->slotCount);
  group = effectGroup;
  coinCount = Constant<"CombatEffectCostStageStart">();
  count = 0;
  // Drops the former listener, so SetEvent has to come after Set.
  onEvent = nullptr;
  return *this;
}

Machine& Machine::Show() {
  RouletteConnector::Show();
  RouletteConnector::SetEvent({this, &Machine::OnEvent});
  SkillBuffConnector::Show();
  PlayStart(0);
  return *this;
}

Machine& Machine::Refresh() {
  // Clears only the slots; coins, group and count stay.
  Empty();
  RouletteConnector::Refresh();
  SkillBuffConnector::Refresh();
  return *this;
}

Machine& Machine::End() {
  Empty();
  return *this;
}

void Machine::Empty() {
  for (auto& item : items) item.Set(nullptr);
}

void Machine::OnDestroy() {
  if (!Scenes::IsQuitting()) Empty();
}

Machine& Machine::SetEvent(Callback<void()> value) {
  onEvent = std::move(value);
  return *this;
}

// --- Coins ---

void Machine::PlayStart(int coin) {
  // Shows coins that coinCount already includes, each call scheduling the next. With three coins
  // and delays of 0.5 and 0.15 seconds they appear about 0.5, 0.65 and 0.8 seconds after Show.
  if (coin >= coinCount) return;
  const float delay = coin == 0 ? so->startDelayCoinAction : so->delayCoinAction;
  const auto show = [coin](Machine& self) {
    // Asks again, because coins may have been spent during the delay.
    if (coin < self.coinCount) RouletteConnector::AddCoin(coin);
    self.PlayStart(coin + 1);
  };
  if (delay == 0) return show(*this);
  Orvik::ScheduleSystem::Instance().AddSchedule(DateTimeUtil::Now() + Duration::OfSeconds(delay),
                                                {this, show});
}

Machine& Machine::AddCoin() {
  // Coins are numbered from 0, so with two in hand the new one is number 2 and the count becomes
  // 3.
  if (coinCount < Constant<"CombatEffectCostMax">())
    RouletteConnector::AddCoin(coinCount++);
  else
    onEvent();
  return *this;
}

void Machine::Heal() {
  constexpr double timesHisHealth = 100;
  McBehaviour::mc->Heal(timesHisHealth);
}

// --- Chance ---

bool Machine::IsInSlot(const DB_StageCombatEffect& row) const {
  // Compares addresses, not contents.
  return std::ranges::any_of(items, [&](const auto& item) { return item.Row().Get() == &row; });
}

RowPtr<DB_StageCombatEffect> Machine::GetSlotItem() {
  // Leaves out rows that any slot holds, so a refilled slot never gets the same row again.
  const auto rows = DB_StageCombatEffect::FindEntities(
      [&](const auto& row) { return row.combatEffectGroup() == group && !IsInSlot(row); });
  // Summed in 64 bits, so that a total too large for the int that Random::Int takes can be
  // noticed.
  int64_t total = 0;
  for (const auto& row : rows) total += row->weight();
  if (total > std::numeric_limits<int>::max())
    return Log::Error("the weights of " + group + " add up to too much: " + std::to_string(total)),
           nullptr;
  // Nothing left to draw, or only rows without weight; Roll then stops before a coin is paid.
  if (total <= 0) return nullptr;
  int64_t left = Random::Int(static_cast<int>(total));
  ++count;
  // Takes weights off the draw until it falls below zero. With weights 5, 3 and 2 a draw of 6 goes
  // to 1, then to -2, and picks the second row; a row of weight 0 is never picked.
  return *std::ranges::find_if(rows, [&](const auto& row) { return (left -= row->weight()) < 0; });
}

void Machine::OnEvent(const std::shared_ptr<RouletteEventData>& data, RouletteEventType type) {
  if (type == RouletteEventType::Click) return Roll(data->value);
  // Takes the callback out before calling it, so it runs once for each SetEvent and may itself set
  // a new one.
  if (type == RouletteEventType::ShowComplete) return std::exchange(onEvent, {})();
  if (type == RouletteEventType::ChangeSkillBuffIcon && IsFighting())
    SkillBuffConnector::Select(data->value, items.at(data->value).Row());
}

void Machine::Roll(int slot) {
  if (!IsFighting() || coinCount == 0) return;
  const auto row = GetSlotItem();
  if (!row) return;
  items.at(slot).Set(row);
  // The last coin goes first: with three in hand, number 2 is removed.
  RouletteConnector::RemoveCoin(--coinCount);
  RouletteConnector::Select(slot, row);
}

// --- What others ask ---

int64_t Machine::GetAddGold() const {
  int64_t gold = 0;
  for (const auto& item : items)
    if (item && item->type() == CombatEffectType::Currency && item->effectTarget() == "Gold")
      gold += static_cast<int64_t>(item->value());
  return gold;
}

bool Machine::isActive() const { return so->isActive; }

// Three switches must all be on: the machine as a whole, the ability in its asset, and the
// matching one in the game's CheatSO.
bool Machine::Has(bool BattleSlotMachineSO::*ability, bool CheatSO::*allowed) const {
  return isActive() && (*so).*ability && (*GameManager::Instance().cheat).*allowed;
}

bool Machine::isKnockBack() const {
  return Has(&BattleSlotMachineSO::active_KnockBack, &CheatSO::knockBack);
}
bool Machine::isSlow() const { return Has(&BattleSlotMachineSO::active_Slow, &CheatSO::slow); }
bool Machine::isAvoidance() const {
  return Has(&BattleSlotMachineSO::active_Avoidance, &CheatSO::avoidance);
}
