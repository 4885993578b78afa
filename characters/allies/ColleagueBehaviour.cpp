#include "characters/allies/ColleagueBehaviour.h"

#include "engine/core/Log.h"

void ColleagueBehaviour::Set(const std::string&, const ColleagueAssetSet&) {
  NotBuiltYet("ColleagueBehaviour::Set");
}
void ColleagueBehaviour::ChangeInBattle(const std::string&, const ColleagueAssetSet&) {
  NotBuiltYet("ColleagueBehaviour::ChangeInBattle");
}
void ColleagueBehaviour::Release() { NotBuiltYet("ColleagueBehaviour::Release"); }
void ColleagueBehaviour::SetCharacterAni(bool) {
  NotBuiltYet("ColleagueBehaviour::SetCharacterAni");
}
void ColleagueBehaviour::SetAni() { NotBuiltYet("ColleagueBehaviour::SetAni"); }
void ColleagueBehaviour::ResetSkillResumeAction() {
  NotBuiltYet("ColleagueBehaviour::ResetSkillResumeAction");
}
