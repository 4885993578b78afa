/*
 * Fits the attacks of a figure to the pace of its unit and hands them out in turn. The constructor
 * wraps each action of the figure's list; one of the interval methods must then fill in speeds and
 * times, which are 0 until then. GetNowActionOrder steps through the places and returns pointers
 * into attackOrderInfos, so that list must not be altered while they are in use.
 */
#include "battle/units/AttackOrganizer.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "characters/animation/CharacterSpineSO.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "game/root/GameConfig.h"

namespace {

constexpr int humanAttackCount = 3;
constexpr float offTimeScale = 0.1f;

}  // namespace

AttackOrganizer::AttackOrganizer(Ref<CharacterSpineSO> figure, int attackCount, bool hasCritical,
                                 bool hasMoveAttack)
    : hasCritical(hasCritical),
      hasMoveAttack(hasMoveAttack),
      attackCount(attackCount),
      cs(std::move(figure)) {
  if (cs->actionList.empty()) Log::Error(cs->Name() + " has no attacks");
  const float forced = GameConfig::Instance()->humanAttackTimeScale;
  for (const auto& name : cs->actionList) {
    ActionOrder& action = *cs->FindAction(name);
    // This writes to the figure's own action, not to a copy in this combo. A configured scale of
    // 0.1 or less leaves the action's speed alone.
    if (forced > offTimeScale) action.defaultTimeScale = forced;
    attackOrderInfos.emplace_back(action);
  }
}

// Takes the first normal variant in each place, so critical ones do not count towards the length.
// A place without one throws; the message counts places from 1, while attackOrderNum counts from
// 0.
std::vector<float> AttackOrganizer::NaturalTimes() const {
  std::vector<float> times;
  for (int place = 0; place < attackCount; ++place) {
    const auto found = std::ranges::find_if(attackOrderInfos, [&](const AttackOrderInfo& one) {
      return one.actionOrder->attackOrderNum == place &&
             one.actionOrder->criticalType == DamegeEffectType::Normal;
    });
    if (found == attackOrderInfos.end()) {
      std::string known;
      for (const auto& one : attackOrderInfos)
        known += " " + std::to_string(one.actionOrder->attackOrderNum + 1);
      throw std::logic_error(cs->Name() + " has no attack number " + std::to_string(place + 1) +
                             ", only" + known);
    }
    times.push_back(found->defaultAttackTotalTime());
  }
  return times;
}

void AttackOrganizer::SetAttackInterval(bool shouldNatural, float attackInterval) {
  // Each attack plays at its own speed and is simply given the interval as its total time.
  if (!shouldNatural) {
    for (AttackOrderInfo& one : attackOrderInfos) {
      one.SetTimeScaleDefault();
      one.SetAttackTotalTime(attackInterval);
    }
    return;
  }
  const auto times = NaturalTimes();
  // Natural times of 0.5, 1 and 1.5 s with an interval of 0.5 s give 3 / 1.5 = 2, so the attacks
  // take 0.25, 0.5 and 0.75 s.
  const float scale =
      std::accumulate(times.begin(), times.end(), 0.f) / (attackInterval * humanAttackCount);
  // Negated so that NaN, as from 0 / 0, is caught too. The earlier timing then stays.
  if (!(scale > 0))
    return Log::Error(cs->Name() + " cannot strike every " + ToText(attackInterval) + " s");
  for (AttackOrderInfo& one : attackOrderInfos) {
    // Skills are no part of the combo, and their number need not have an entry in `times`.
    if (one.actionOrder->characterStateType == CharacterStateType::Skill) continue;
    one.SetTimeScale(scale);
    one.SetAttackTotalTime(times.at(one.actionOrder->attackOrderNum) / scale);
  }
}

// Either the attacks are sped up or there is time to spare, not both. With an interval of 1 s,
// natural times of 4.5 s give scale 1.5 and no rest; 2 s give scale 1 and a rest of 1 s, put after
// the last attack or split into thirds.
void AttackOrganizer::SetAttackIntervalForHuman(float defaultAttackInterval) {
  attackCount = humanAttackCount;
  const auto times = NaturalTimes();
  const float sum = std::accumulate(times.begin(), times.end(), 0.f);
  const float whole = defaultAttackInterval * humanAttackCount;
  const float scale = std::max(sum / whole, 1.f);
  const float rest = std::max(whole - sum, 0.f);
  const bool isRestFinal = GameConfig::Instance()->isRestFinal;
  for (AttackOrderInfo& one : attackOrderInfos) {
    one.SetTimeScale(scale);
    const bool isFinal = one.actionOrder->attackOrderNum == humanAttackCount - 1;
    const float pause = !isRestFinal ? rest / humanAttackCount : isFinal ? rest : 0;
    one.SetAttackTotalTime(one.defaultAttackTotalTime() / scale + pause);
  }
}

// Starting from -1, the first call gives place 0, and after the last place it wraps round. A
// variant the combo is not said to have is not asked for; if no attack fits fully, the first one
// in that place is used.
const AttackOrderInfo* AttackOrganizer::GetNowActionOrder(DamegeEffectType criticalType,
                                                          bool isMove) {
  if (++nowAttackOrderNum >= attackCount) nowAttackOrderNum = 0;
  const AttackOrderInfo* inPlace = nullptr;
  for (const AttackOrderInfo& one : attackOrderInfos) {
    const ActionOrder& action = *one.actionOrder;
    if (action.attackOrderNum != nowAttackOrderNum) continue;
    if ((!hasCritical || action.criticalType == criticalType) &&
        (!hasMoveAttack || action.IsMoveAttack() == isMove))
      return &one;
    if (!inPlace) inPlace = &one;
  }
  return inPlace;
}

// Compares addresses, so a copy of an action is not found.
const AttackOrderInfo* AttackOrganizer::GetAoi(const ActionOrder& action) const {
  const auto found = std::ranges::find(attackOrderInfos, &action, &AttackOrderInfo::actionOrder);
  return found == attackOrderInfos.end() ? nullptr : &*found;
}
