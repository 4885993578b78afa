#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "characters/animation/ModeType.h"
#include "characters/hero/McSkillInfo.h"
#include "engine/content/DataAsset.h"
#include "engine/core/Cancel.h"
#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Task.h"
#include "tables/common/AttributeType.h"

class ISkill;
class SkillDataSO;

// An effect of an attack skill.
struct SkillEffectItem {
  // As the battle's pool of effects calls it.
  std::string effectPrefabName;
  bool isLocalPosition = false;
  Vec3 position;
  Vec3 eulerAngle;
  Vec3 localScale{1, 1, 1};
  // In seconds of game time: until it is shown, and how long it stays.
  float delay = 0;
  float duration = 0;
  FIELDS(effectPrefabName, isLocalPosition, position, eulerAngle, localScale, delay, duration)
};

struct SkillEffect {
  std::string skillName;
  std::string damageEffectName;
  std::vector<SkillEffectItem> effectList;
  FIELDS(skillName, damageEffectName, effectList)
};

// The hero's skills in the battle that is on: which sits in which of his six slots, from 0, and
// which can be used. It tells the bar of skills and hears its taps. Each battle begins with all of
// them ready.
class McSkillModel : public DataAsset {
 public:
  static constexpr int slotCount = 6;

  std::vector<SkillEffect> skillEffects;
  FIELDS(skillEffects)

  // All that are written. A skill without one cannot be used in battle.
  std::vector<Ref<SkillDataSO>> skillDataAssets;

  // By slot; empty where it holds none that can be used.
  std::array<std::string, slotCount> skills;
  // Every skill that has been in a slot during this battle.
  OrderedMap<std::shared_ptr<McSkillInfo>> dicSkillInfo;
  // What a tap on a slot does.
  Callback<void(const std::string&)> useSkillAction;
  // With the new end.
  Callback<void(double)> globalCoolTimeChanged;
  // After a skill all others wait until then, in game time.
  double globalCoolEndTime = 0;

  // --- Slots ---

  void OnStartBattle();
  // The player has put another skill into the slot, or taken it out. Unless its cool time is
  // removed, it has to cool first.
  void ChangeSkillInBattle(int skillOrder, bool coolTimeRemove);
  // The slot holds none that can be used: it is open, or has yet to be.
  void SetMcSKillEmpty(int order);
  void SetMcSKillLock(int order);
  bool IsImplementSkill(std::string_view skillName) const;
  Ref<SkillDataSO> GetSkillDataAsset(std::string_view skillName) const;
  // Asking for a skill that never was in a slot ends the callback that asks.
  std::shared_ptr<McSkillInfo> GetMcSkill(std::string_view skillName) const;
  // -1 when no slot holds it.
  int GetSkillNum(std::string_view skillName) const;
  static ModeType GetModeType(std::string_view skillName);
  // Also logs an error when it is unknown.
  bool CheckSkillName(std::string_view skillName) const;
  // A callback that is none leaves the old one.
  void SubscribeSkill(std::string_view skillName, Callback<void(McSkillInfo&)> onSkillOn,
                      Callback<void(McSkillInfo&)> onSkillCoolEnd);
  void SetSkillList(const std::vector<std::string>& names);
  void SetUseSkillAction(Callback<void(const std::string&)> action) {
    useSkillAction = std::move(action);
  }

  // --- Use and cool times ---

  bool CanSkill(std::string_view skillName) const;
  bool IsGlobalCoolTime() const;
  // Whether the skill of that slot is not ready by itself.
  bool IsSkillCool(int order) const { return !GetMcSkill(skills.at(order))->CanSkill(); }
  static float GetGlobalCoolTime(SkillType skillType);
  void SetGlobalCoolEndTimeChanged(SkillType skillType);
  void StopGlobalCool() { ctsForGlobalCool.Cancel(); }
  // All are ready at once.
  void SetCoolTimeEnd();
  // The bar shows all slots as ready.
  void ResetAll();

  // What an attack skill shows.
  void PlaySkillEffect(const std::string& skillName, ISkill& skiller);

 protected:
  void OnLoad() override;

 private:
  std::shared_ptr<McSkillInfo> MakeMcSkillInfo(std::string_view skillName) const;
  void SetMcSkillInfo(const std::string& skillName, int order, bool coolTimeRemove);
  void OnSkillOn(McSkillInfo& info);
  void OnClickAuto(const std::string& which);
  void OnClickSkill(int order);
  Task<> ShowGlobalCool(CancelSource cancel);
  template <class Show>
  void ForEachReadySlot(Show show) const;
  Task<> PlaySkillEffect(SkillEffectItem item);

  OrderedMap<std::shared_ptr<McSkillInfo>> dicSkillAvailable;
  CancelSource ctsForGlobalCool;
};
