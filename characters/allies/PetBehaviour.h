#pragma once

#include <memory>
#include <string>
#include <vector>

#include "characters/allies/Companion.h"
#include "characters/sound/CharacterSoundType.h"
#include "engine/core/Math.h"
#include "tables/common/AttributeType.h"
#include "tables/layer/RowPtr.h"

class ActionInfo;
class CharacterStateMachine;
class DB_SpiritStone;
class IDamageable;
class SpiritStoneAttackFactory;
class SpiritStoneDataSO;
struct SpiritStoneAttackInfo;

// The pet that throws the spirit stones which the player has equipped. It hovers beside the hero
// and looks like the first of them.
class PetBehaviour : public Companion {
 public:
  PetBehaviour();
  ~PetBehaviour() override;

  // When each stone is ready again; a pet that takes this one's place goes on with it.
  std::shared_ptr<SpiritStoneAttackFactory> attackFactory;

  // --- The battle's calls ---

  void Set(std::shared_ptr<SpiritStoneAttackFactory> factory,
           std::vector<Ref<SpiritStoneDataSO>> dataAssets, int order);
  // Where it hovers.
  void SetDefaultPosition(Vec3 position);
  // Puts it somewhere else, where it stays until it next looks for a place to hover.
  void SetPosition(Vec3 position) override;
  // It hovers higher while the hero is a beast.
  void SetMovingPositionUp(bool isUp);
  // It shines in the colour of its element, and brighter when it throws.
  void SetAni() { SetAni(false, attributeType()); }
  void SetAni(bool isAttack, AttributeType attribute);
  static std::string GetAnimationTriggerName(bool isAttack, AttributeType attribute);
  // The party starts or stops walking.
  void SetCharacterAni(bool isMove);
  // Its stones are ready at once.
  void ResetResumeAction();
  // It goes, and its effects with it.
  void Release();

  // What the hits of its own stone are multiplied by, all of them together.
  double GetSkillCoefficient() const;

  // --- As other units see it ---

  AttributeType attributeType() const;
  ::CharacterType UnitType() const override { return ::CharacterType::SpiritStone; }
  ::CharacterType CharacterType() const override { return ::CharacterType::SpiritStone; }
  void Attack() override;

 protected:
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  using Stone = std::shared_ptr<SpiritStoneAttackInfo>;

  RowPtr<DB_SpiritStone> Data() const;
  double GetAttackPower() const;
  double GetSkillBaseCoefficient(const DB_SpiritStone& row, int hit) const;

  float XPos() const;
  void SetPetRandom();
  void SetMovingTargetRandom();
  void UpdateMove();

  bool CheckAttack();
  void ShowEffect(const SpiritStoneAttackInfo& stone) const;
  // All hits of one throw. They land whatever becomes of the pet.
  Task<> AttackNow(Stone stone);
  std::shared_ptr<ActionInfo> MakeHit(const DB_SpiritStone& row, const Ref<IDamageable>& foe,
                                      int order, const std::string& effect);
  void PlaySound(const SpiritStoneAttackInfo& stone, CharacterSoundType type) const;

  int64_t level = 1;
  std::unique_ptr<CharacterStateMachine> stateMachine;
  // The stone that is next.
  Stone nowAttack;

  Vec3 defaultPosition;
  // Puts right where it stands: for its figure, and for where it hovers just now.
  float xPosInterpolation = 0;
  float xPosForRandom = 0;
  double timeToRandom = 0;
  bool isUpPosition = false;
  Vec3 targetPos;
};
