#pragma once

#include <memory>
#include <string>

class ActionInfo;
class HealthInfo;
class SceneObject;

// Somebody who can be hit.
class IDamageable {
 public:
  virtual ~IDamageable() = default;
  // Names this life of the unit; a pooled one gets another each time.
  virtual const std::string& GUID() const = 0;
  virtual void SetGUID(std::string value) = 0;
  virtual class HealthInfo& HealthInfo() const = 0;
  virtual SceneObject& transform() const = 0;
  virtual bool CanKnockBack() const = 0;
  // Where it stands for those who aim.
  virtual float XPos() const = 0;
  // Every hit comes in here; the unit may still turn it aside.
  virtual void UnderAttack(const std::shared_ptr<ActionInfo>& actionData) = 0;
  virtual void TakeDamage(const std::shared_ptr<ActionInfo>& actionData) = 0;
  // Its death shows after that delay.
  virtual void Die(float delayDuration) = 0;
};
