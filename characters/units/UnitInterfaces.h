#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Ref.h"

class CharacterSpineSO;
class McSkillInfo;
class McTransitionSkillInfo;
class MoveInfo;
class SceneObject;
class SpineController;

// By these the battle, effects and skills speak to a unit without knowing what it is.

class ILocalMovable {
 public:
  virtual ~ILocalMovable() = default;
  virtual const std::shared_ptr<class MoveInfo>& MoveInfo() const = 0;
  // One frame's way.
  virtual void Move() = 0;
};

class ISkill {
 public:
  virtual ~ISkill() = default;
  virtual SceneObject& transform() const = 0;
  virtual void SetSkillList(std::vector<std::string> list) = 0;
  virtual void UseSkill(const std::string& skillName) = 0;
};

class ISpineSkeleton {
 public:
  virtual ~ISpineSkeleton() = default;
  virtual Ref<class CharacterSpineSO> CharacterSpineSO() const = 0;
  virtual Ref<class SpineController> SpineController() const = 0;
};

class IEffectContainer {
 public:
  virtual ~IEffectContainer() = default;
  // Under it stand the effects that go with the unit.
  virtual SceneObject& EffectBaseParent() const = 0;
  // What was made for the unit and goes when it is disabled.
  virtual std::vector<Ref<SceneObject>>& ObjectToDestroyWhenDisable() = 0;
};

class ISkillInfo {
 public:
  virtual ~ISkillInfo() = default;
  virtual const std::shared_ptr<McSkillInfo>& SkillInfo() const = 0;
  virtual void SetSkillInfo(std::shared_ptr<McSkillInfo> value) = 0;
};

class ITransitionSkillInfo {
 public:
  virtual ~ITransitionSkillInfo() = default;
  virtual std::shared_ptr<McTransitionSkillInfo> TransitionSkillInfo() const = 0;
};
