/*
 * Chooses his skills and carries them out. CheckSkill names the first one that fits the moment,
 * and UseSkill sorts it by type into a summon, a change of form or an attack skill. A summon takes
 * a timed place in summonReservedTimeList and an entry in summons, which its release clears again.
 * GetAttackTargets finds the foes a skill reaches, and Summon also uses it to learn where its
 * creature should stand.
 */
#include <algorithm>

#include "battle/field/CameraShakeBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/hits/HealthInfo.h"
#include "battle/spawners/CharacterSpawner.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McMode.h"
#include "characters/hero/McSkillModel.h"
#include "characters/hero/SkillDataSO.h"
#include "characters/summons/SummonBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/system/Random.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"

using Tandrel::GameManager;

namespace {

// Both how long an attack skill locks him and how long the camera waits before it shakes.
constexpr double attackSkillDuration = 3;
constexpr int attackSkillAnimations = 6;
constexpr double summonDelay = 0.1;
constexpr size_t mostSummons = 6;

}  // namespace

bool McBehaviour::IsAutoSkill() const { return GameManager::Instance().nowBattle->IsAutoSkill(); }

// The order of mcSkill->skills is the order of preference, and an empty string means that none
// fits. In another form only summons are offered, unless the caller asks for transitions alone.
std::string McBehaviour::CheckSkill(float firstX, bool isOnlyTransitionSkill) const {
  const auto isFitting = [&](SkillType type) {
    const bool isTransition =
        type == SkillType::Transition || type == SkillType::TransitionModeChange;
    if (isOnlyTransitionSkill) return isTransition;
    return type == SkillType::Summon || isHuman();
  };
  for (const auto& name : mcSkill->skills) {
    if (name.empty()) continue;
    // An unknown name is logged and passed over, so that it does not keep the later skills from
    // their turn.
    const auto* skill = mcSkill->dicSkillInfo.Find(name);
    if (!skill) {
      Log::Error("the battle knows no skill \"" + name + "\"");
      continue;
    }
    const McSkillInfo& info = **skill;
    // A skill without a conditionFunc has no condition to meet. The foe must stand no further than
    // the skill's observing range ahead of him: at 2 with a range of 5, up to 7.
    if (isFitting(info.skillType()) && info.CanSkill() &&
        (!info.conditionFunc || info.conditionFunc()) &&
        firstX <= XPos() + info.attackObservingRange())
      return name;
  }
  return "";
}

void McBehaviour::UseSkill(const std::string& skillName) {
  // Before the fight nothing would come of it but its cool time.
  if (GameManager::Instance().CanUpdate()) UseSkill(skillName, false);
}

void McBehaviour::UseSkill(const std::string& skillName, bool isChained) {
  if (healthInfo->IsDead() || isEndBattle) return;
  const auto skill = mcSkill->GetMcSkill(skillName);
  switch (skill->skillType()) {
    case SkillType::Summon:
      skill->UseSkill();
      return Summon(skill).Forget();
    case SkillType::Transition:
    case SkillType::TransitionModeChange:
      // Refused before skill->UseSkill(), so a change that cannot happen does not count as a use.
      if (!isHuman() || isTransforming) return;
      skill->UseSkill();
      return Transform(skill, isChained).Forget();
    default:
      skill->UseSkill();
      return UseAttackSkill(*skill);
  }
}

void McBehaviour::UseAttackSkill(const McSkillInfo& skill) {
  mcSkill->PlaySkillEffect(skill.skillName(), *this);
  // In another form he goes on as he was: only the effect and the later shake are seen.
  if (isHuman()) {
    // Drops a blow that has begun but not yet landed, or it would strike in the middle of the
    // skill.
    NowMode().StopAttack();
    Lock(attackSkillDuration);
    // Played by hand, because entering the Skill state starts no animation: McMode subscribes only
    // Idle, Move and Dead.
    SetCharacterAnimation(CharacterStateType::Skill,
                          "Skill" + std::to_string(Random::Int(1, attackSkillAnimations + 1)));
    NowMode().ChangeState(CharacterStateType::Skill, NowMode().resumeActionTime, false);
  }
  ShakeLater().Forget();
}

Task<> McBehaviour::ShakeLater() {
  co_await Delay(attackSkillDuration, ctsForLife);
  if (const auto camera = CameraShakeBehaviour::Instance())
    camera->PlayShake("CameraShakeForRangeSkill");
}

// --- Summons ---

Task<> McBehaviour::Summon(std::shared_ptr<McSkillInfo> skill) {
  // In another form, or while he changes, he makes no gesture and the creature comes without the
  // short delay.
  if (isHuman() && !isTransforming) {
    McMode& mode = NowMode();
    mode.StopAttack();
    mode.resumeActionTime = Time::Game() + GameConfig::Instance()->summonSkillWaitDuration;
    Play(skill->actionOrder().c_str());
    mode.ChangeState(CharacterStateType::Skill, mode.resumeActionTime, false);
    // He calls it as he walks on.
    mode.moveInfo->resumeMoveTime = 0;
    co_await Delay(summonDelay, ctsForLife);
  }
  // The fight may have ended during the delay; then no place is taken and nothing is made.
  if (!GameManager::Instance().CanUpdate()) co_return;

  summonReservedTimeList[GetSummonReservedTimeIndex()] = Time::Game() + skill->skillPlayDuration;

  const auto& place = skill->dataAsset->summonPlusData;
  Vec3 position{place.spawnPos.x, place.spawnPos.y};
  // A local place is counted from the first target. With spawnPos (-1, 0.5) and a foe at (4, 2),
  // the creature stands at (3, 2.5), or at (3, 0.5) if its height is fixed. Otherwise spawnPos is
  // used as it is.
  if (place.isLocalPosition) {
    std::vector<Ref<IDamageable>> targets;
    GetAttackTargets(*skill, nullptr, targets);
    const Vec2 heights = GameConfig::Instance()->enemyYPositionRandomRange;
    // Without a target it is placed as if a foe stood at x 1, halfway up the range of enemy
    // heights.
    const Vec3 from = targets.empty() ? Vec3{1, (heights.x + heights.y) / 2}
                                      : targets.front()->transform().Position();
    position.x += from.x;
    if (!place.isFixedY) position.y += from.y;
  }
  SceneObject& creature = skill->dataAsset->prefab.Make();
  creature.SetPosition(position);
  const Ref<SummonBehaviour> summon = creature.Find<SummonBehaviour>();
  // Entries whose creature is already gone are swept out before the new one joins.
  std::erase_if(summons, [](const auto& one) { return !one; });
  summons.push_back(summon);
  summon->onRelease = {this, [](McBehaviour& self, SummonBehaviour& gone) {
                         std::erase(self.summons, Ref<SummonBehaviour>(&gone));
                       }};
  summon->Set(skill->dataAsset, skill);
}

// Gives the first place whose time has passed, or a new one while there are fewer than six. If all
// six still run, place 0 is given again and the caller overwrites its time.
int McBehaviour::GetSummonReservedTimeIndex() {
  auto& ends = summonReservedTimeList;
  const auto isOver = [](double end) { return end < Time::Game(); };
  const auto free = std::ranges::find_if(ends, isOver);
  if (free != ends.end()) return static_cast<int>(free - ends.begin());
  if (ends.size() == mostSummons) return 0;
  ends.push_back(0);
  return static_cast<int>(ends.size()) - 1;
}

// --- Whom they strike ---

void McBehaviour::GetAttackTargets(const McSkillInfo& skill, Ref<IDamageable> mainTarget,
                                   std::vector<Ref<IDamageable>>& targets) const {
  // The caller's list is emptied first, so nothing from an earlier search remains.
  targets.clear();
  const EnemySpawner& foes = *GameManager::Instance().EnemySpawner();
  if (skill.attackRangeType() == AttackRangeType::SmallRange) {
    // A main target that is missing or dead is replaced by a search. If that finds nobody, the
    // list stays empty.
    if (!mainTarget || mainTarget->HealthInfo().IsDead())
      mainTarget = foes.GetEnemy(skill.attackRange(), skill.rangePointType(), false);
    if (mainTarget) foes.GetEnemiesInSmallRange(mainTarget, skill.attackRadius(), false, targets);
  } else {
    foes.GetEnemiesInRange(skill.attackRange(), false, targets);
  }
  EnemySpawner::GetCountByRangePoint(skill.targetCount(), skill.rangePointType(), targets);
}

void McBehaviour::SetCooltimeEnd() { mcSkill->SetCoolTimeEnd(); }

void McBehaviour::Cheat(E_BattleCheat cheatType) {
  if (cheatType == E_BattleCheat::skillCoolTime)
    SetCooltimeEnd();
  else if (const auto party = GameManager::Instance().CharacterSpawner())
    party->Cheat(cheatType);
}
