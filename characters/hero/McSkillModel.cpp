#include "characters/hero/McSkillModel.h"

#include "engine/core/Log.h"

void McSkillModel::OnStartBattle() { NotBuiltYet("the hero's skills in battle"); }
void McSkillModel::ChangeSkillInBattle(int, bool) { NotBuiltYet("the hero's skills in battle"); }
bool McSkillModel::IsImplementSkill(std::string_view) const {
  NotBuiltYet("the hero's skills in battle");
  return false;
}
void McSkillModel::SetCoolTimeEnd() { NotBuiltYet("the hero's skills in battle"); }
