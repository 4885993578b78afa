#include "characters/hero/McBehaviour.h"

#include "battle/hits/HealthInfo.h"
#include "characters/hero/McMode.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"

namespace {
const std::string attackerId = "Mc";
}

void McBehaviour::Set(Callback<bool()>) { NotBuiltYet("the hero"); }
void McBehaviour::EndBattle(float) { NotBuiltYet("the hero"); }
void McBehaviour::ResetCharacter(bool) { NotBuiltYet("the hero"); }
void McBehaviour::SetMove(bool) { NotBuiltYet("the hero"); }
void McBehaviour::Heal(double) { NotBuiltYet("the hero"); }
void McBehaviour::KnockBack(const KnockBackInfo&) { NotBuiltYet("the hero"); }
void McBehaviour::AddTreasureEffect(std::shared_ptr<TreasureEffectInfo>) {
  NotBuiltYet("the hero");
}
void McBehaviour::RemoveTreasureEffect(std::string_view) { NotBuiltYet("the hero"); }
void McBehaviour::ApplyTreasureEffect(ActionInfo&, TreasureEffectApplyType) const {
  NotBuiltYet("the hero");
}
void McBehaviour::EndTransitionSkill() { NotBuiltYet("the hero"); }
void McBehaviour::SetSlowForTransition(float) { NotBuiltYet("the hero"); }
void McBehaviour::GetAttackTargets(const McSkillInfo&, Ref<IDamageable>,
                                   std::vector<Ref<IDamageable>>&) const {
  NotBuiltYet("the hero");
}
void McBehaviour::SetCharacterAnimation(CharacterStateType, std::string) {
  NotBuiltYet("the hero");
}
void McBehaviour::SetNowCostume() { NotBuiltYet("the hero"); }
void McBehaviour::EnemySpineSorting(bool) { NotBuiltYet("the hero"); }
void McBehaviour::Cheat(E_BattleCheat) { NotBuiltYet("the hero"); }

float McBehaviour::XPos() const { return Owner().Position().x; }
void McBehaviour::UnderAttack(const std::shared_ptr<ActionInfo>& hit) { TakeDamage(hit); }
void McBehaviour::TakeDamage(const std::shared_ptr<ActionInfo>&) { NotBuiltYet("the hero"); }
void McBehaviour::Die(float) { NotBuiltYet("the hero"); }
const std::string& McBehaviour::AttackerId() const { return attackerId; }
void McBehaviour::Attack() { NotBuiltYet("the hero"); }
const std::shared_ptr<MoveInfo>& McBehaviour::MoveInfo() const {
  static const std::shared_ptr<class MoveInfo> none;
  return none;
}
void McBehaviour::Move() { NotBuiltYet("the hero"); }
void McBehaviour::SetSkillList(std::vector<std::string>) { NotBuiltYet("the hero"); }
void McBehaviour::UseSkill(const std::string&) { NotBuiltYet("the hero"); }
Ref<CharacterSpineSO> McBehaviour::CharacterSpineSO() const { return nullptr; }
Ref<SpineController> McBehaviour::SpineController() const { return nullptr; }
void McBehaviour::OnCreate() {
  mc = this;
  mcForTarget = this;
  healthInfo = std::make_shared<class HealthInfo>(0);
}
void McBehaviour::OnUpdate() {}
void McBehaviour::OnDisable() {}
