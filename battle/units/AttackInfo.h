#pragma once

#include <limits>

// How a unit attacks. Times are game time; ranges are world units ahead of it.
struct AttackInfo {
  // Never used yet: it may attack at once.
  AttackInfo(float coolTime, float attackRange, float attackSpeed, bool isRangeAttack)
      : coolTime(coolTime),
        attackRange(attackRange),
        attackSpeed(attackSpeed),
        attackObservingRange(attackRange),
        lastUseTime(std::numeric_limits<float>::lowest()),
        isRangeAttack(isRangeAttack) {}
  // For units that fill it in by themselves.
  AttackInfo() = default;

  // Seconds at least between uses.
  float coolTime = 0;
  float attackRange = 0;
  // Seconds from one attack to the next.
  float attackSpeed = 0;
  // How far ahead it looks out for somebody to stop for.
  float attackObservingRange = 0;
  double lastUseTime = 0;
  bool isForceAvailable = false;
  bool isRangeAttack = false;
  bool canMoveAttack = false;

  bool IsCoolTime() const;
  bool IsAvailable() const { return isForceAvailable || !IsCoolTime(); }
};
