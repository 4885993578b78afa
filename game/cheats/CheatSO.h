#pragma once

#include "engine/content/DataAsset.h"
#include "engine/core/Enum.h"
#include "engine/core/Event.h"

enum class InventoryType : int;

ENUM(E_BattleCheat, skillCoolTime = 0, colleagueSkillCoolTime = 1, spiritStoneCoolTime = 2)

// What developers switch on to try things out. Only in development builds does any of it count:
// elsewhere every switch reads as off, whatever the asset says.
class CheatSO : public DataAsset {
 public:
  // Hits do these damages, to foes and to the hero; -1 leaves them as they are.
  bool isForceDamage() const { return IsOn(_isForceDamage); }
  double myForceDamage = -1;
  double enemyForceDamage = -1;
  // One hit and the foe is dead.
  bool onePunch() const { return IsOn(_onePunch); }
  bool invincible() const { return IsOn(_invincible); }
  // Foes that would die come back.
  bool autoRevive() const { return IsOn(_autoRevive); }
  // The time of a stage may run out.
  bool isEndlessBattle() const { return IsOn(_isEndlessBattle); }
  bool mcInactiveNormalAttack() const { return IsOn(_mcInactiveNormalAttack); }
  // Whose hits do nothing.
  bool ignoreMcNormalAttack() const { return IsOn(_ignoreMcNormalAttack); }
  bool ignoreMcSkill() const { return IsOn(_ignoreMcSkill); }
  bool ignoreColleague() const { return IsOn(_ignoreColleague); }
  bool ignoreSpiritStone() const { return IsOn(_ignoreSpiritStone); }
  bool ignoreEnemy() const { return IsOn(_ignoreEnemy); }

  // Every foe of a stage is the one of this number, and this many stand there at most; 0 leaves
  // that to the stage.
  bool forceEnemy() const { return IsOn(_forceEnemy); }
  int forceEnemyNum = 0;
  int forceEnemyMaxCount() const { return IsOn(true) ? _forceEnemyMaxCount : 0; }

  // What the slot machine's effects do while they last. No cheats: they count in every build.
  bool knockBack = false;
  bool slow = false;
  bool avoidance = false;

  bool _isForceDamage = false;
  bool _onePunch = false;
  bool _invincible = false;
  bool _autoRevive = false;
  bool _isEndlessBattle = false;
  bool _mcInactiveNormalAttack = false;
  bool _ignoreMcNormalAttack = false;
  bool _ignoreMcSkill = false;
  bool _ignoreColleague = false;
  bool _ignoreSpiritStone = false;
  bool _ignoreEnemy = false;
  bool _forceEnemy = false;
  int _forceEnemyMaxCount = 0;
  FIELDS(_isForceDamage, _onePunch, _invincible, myForceDamage, enemyForceDamage, _autoRevive,
         _isEndlessBattle, _mcInactiveNormalAttack, _ignoreMcNormalAttack, _ignoreMcSkill,
         _ignoreColleague, _ignoreSpiritStone, _ignoreEnemy, _forceEnemy, forceEnemyNum,
         _forceEnemyMaxCount, knockBack, slow, avoidance)

  // Gives the player one of every item of that kind that he does not have; returns how many.
  int SetGetAll(InventoryType kind);
  // Ends the cool times of the hero, or of who fights beside him.
  void Cheat(E_BattleCheat cheat);
  Event<E_BattleCheat> onBattleCheat;

 private:
  static bool IsOn(bool isSet);
};
