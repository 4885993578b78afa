/*
 * Answers what treasures are and do, and applies their gifts to the hero. Owning a treasure raises
 * one stat, while wearing it adds its function: a stat, an effect object on the hero, or a stat
 * that follows his equipped skills. SetStatus walks the saved items and pushes both kinds, and
 * OnUnequip takes the worn part back during a battle. Stat entries are keyed by the treasure's
 * name, so setting and removing must use the same name. The remaining methods read rows and levels
 * to build texts for screens.
 */
#include "progression/treasures/TreasureModel.h"

#include <algorithm>

#include "battle/hits/HealthInfo.h"
#include "battle/treasures/TreasureEffects.h"
#include "characters/hero/McBehaviour.h"
#include "engine/system/Format.h"
#include "framework/saved/UserInfoLong.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserEquipItem.h"
#include "game/stats/StatusConnector.h"
#include "game/text/StringUtil.h"
#include "progression/gear/StatText.h"
#include "progression/treasures/TreasureDescription.h"
#include "tables/skills/DB_Skill.h"

using Tandrel::StringUtil;

namespace {

// The order matters: GetCategoryName takes group 1 from the first entry and group 6 from the last.
constexpr std::string_view categories[] = {
    "treasure_category_feather",    "treasure_category_book",  "treasure_category_talisman",
    "treasure_category_instrument", "treasure_category_jewel", "treasure_category_dragonegg"};

constexpr EquippedType skillSlots[] = {EquippedType::Skill1, EquippedType::Skill2,
                                       EquippedType::Skill3, EquippedType::Skill4,
                                       EquippedType::Skill5, EquippedType::Skill6};

float OwnValue(const DB_Treasure& treasure, int64_t level) {
  // Levels 0 and 1 both give the minimum, so callers that add up what is owned must leave out
  // level 0 themselves. A minimum of 5 with an increase of 2 gives 9 at level 3.
  return treasure.statusValueOwnMin() +
         treasure.statusValueOwnIncrease() * static_cast<float>(std::max<int64_t>(level, 1) - 1);
}

Ref<Tandrel::StatusInfo> Stat(std::string_view name) {
  return StatusConnector::Instance()->statusMap.Get(name);
}

std::string StatusNameOf(const DB_Treasure& treasure) {
  // Functions without a stat have no such parameter, so ask only for types that pass
  // HasEquipStatus.
  const std::string* name = treasure.functionParameter().Find("StatusName");
  return name ? *name : "";
}

// The stat of a treasure that counts the hero's skills: so much for each of its kind, once there
// are enough of them.
void SetSkillStat(const DB_Treasure& treasure, int64_t level) {
  // Below the needed number the entry is removed instead of set, so an earlier amount does not
  // stay behind. With an amount of 5 and a need of 2, three matching skills give 15 and a single
  // one gives nothing. The need is at least 1, so no matching skill always removes the entry.
  const auto set = [&](const TreasureParameterStatus& parameter, AttributeType tag, int least) {
    const int count = TreasureModel::CalculateSkillCount(tag);
    if (count < std::max(least, 1))
      TreasureModel::RemoveStatus(parameter.StatusName, treasure.name());
    else
      Stat(parameter.StatusName)->SetStatusItem(treasure.name(), parameter.AtLevel(level) * count);
  };
  if (treasure.functionType() == FunctionType::SkillEquipStatus) {
    const auto parameter = ReadTreasureParameter<TreasureParameterSkillEquipStatus>(treasure);
    set(parameter, parameter.SkillEquipType, 1);
  } else {
    // Everything that is not SkillEquipStatus is read as this struct, so callers may pass only the
    // three types that count skills.
    const auto parameter = ReadTreasureParameter<TreasureParameterTransitionEquip>(treasure);
    const bool isSummon = treasure.functionType() == FunctionType::SummonEquip;
    set(parameter, isSummon ? AttributeType::Summon : AttributeType::Transition,
        parameter.EquipCount);
  }
}

// Follows the hero's skills while he wears such a treasure. He drops it with the treasure, and it
// goes with him.
class SkillWatch : public TreasureEffectInfo, public Object {
 public:
  // Listens to all six skill slots, since a change in one can alter the count. It does not set the
  // stat itself, so whoever adds it must call SetSkillStat once for the skills already in place.
  explicit SkillWatch(const std::string& treasure) : TreasureEffectInfo(treasure) {
    for (const auto slot : skillSlots)
      InventoryModel::GetEquipItem(slot)->AddListener({this, &SkillWatch::OnSkillChanged});
  }
  // Empty because this treasure works through its stat alone and has nothing to add to a single
  // action.
  void ApplyEffect(ActionInfo&, TreasureEffectApplyType) override {}
  // Takes the stat away with the battle, as nothing would follow the skills afterwards.
  void EndBattle() override {
    TreasureModel::RemoveStatus(StatusNameOf(*TreasureModel::Get(Identifier)), Identifier);
  }

 private:
  void OnSkillChanged() {
    // Reads the level anew at each change, so a level gained since the treasure was put on counts
    // too.
    SetSkillStat(*TreasureModel::Get(Identifier), InventoryModel::GetMyItemLevel(Identifier));
  }
};

template <class Effect>
void Give(McBehaviour& mc, const DB_Treasure& treasure) {
  mc.AddTreasureEffect(std::make_shared<Effect>(
      ReadTreasureParameter<typename Effect::Parameter>(treasure), treasure.name()));
}

// Adds the effect object that fits the function type. It sets no stat: ApplyTreasureFunction does
// that before or after this call.
void GiveEffect(McBehaviour& mc, const DB_Treasure& treasure) {
  switch (treasure.functionType()) {
    case FunctionType::Nature:
      return Give<TreasureEffectNatureInfo>(mc, treasure);
    case FunctionType::Water:
      return Give<TreasureEffectWaterInfo>(mc, treasure);
    case FunctionType::Fire:
      return Give<TreasureEffectFireInfo>(mc, treasure);
    case FunctionType::Electric:
      return Give<TreasureEffectElectricInfo>(mc, treasure);
    case FunctionType::SkillCoefficientMultiplier:
      return Give<TreasureEffectSkillCoefficientMultiplierInfo>(mc, treasure);
    case FunctionType::Berserker:
      return Give<TreasureEffectBerserkerInfo>(mc, treasure);
    case FunctionType::TransitionDamageReduce:
      return Give<TreasureEffectTransitionDamageReduceInfo>(mc, treasure);
    case FunctionType::SummonCooltimeDecrease:
      return Give<TreasureEffectSummonCooltimeDecreaseInfo>(mc, treasure);
    case FunctionType::InstantHeal:
      // Nobody puts it on in the middle of a fight to be healed at once.
      if (mc.HealthInfo().nowHealthPower >= mc.HealthInfo().maxHealthPower)
        Give<TreasureEffectInstantHealInfo>(mc, treasure);
      return;
    // These three differ only in what they count, which SetSkillStat sorts out, so they share one
    // watcher.
    case FunctionType::SkillEquipStatus:
    case FunctionType::TransitionEquip:
    case FunctionType::SummonEquip:
      return mc.AddTreasureEffect(Make<SkillWatch>(treasure.name()));
    // A plain stat needs no effect object, as it is set directly and does not change with the
    // fight.
    case FunctionType::Status:
      return;
  }
}

}  // namespace

// --- What there is ---

RowPtr<DB_Treasure> TreasureModel::Get(std::string_view identifier) {
  return DB_Treasure::GetEntity(identifier);
}

RowPtr<DB_Treasure> TreasureModel::Get(int index) { return DB_Treasure::GetEntity(index); }

std::vector<RowPtr<DB_Treasure>> TreasureModel::GetList(int group) {
  // The group that screens ask for is the grade in the table.
  return DB_Treasure::FindEntities([&](const auto& row) { return row.grade() == group; });
}

std::string TreasureModel::GetCategoryName(int group) {
  // Groups count from 1, so 1 to 6 are valid and everything else gives an empty name instead of
  // reading past the list.
  if (group < 1 || group > static_cast<int>(std::size(categories))) return "";
  return StringUtil::GetString(categories[group - 1]);
}

std::string TreasureModel::GetIcon(std::string_view identifier) {
  return InventoryModel::GetIcon(identifier);
}
std::string TreasureModel::GetName(std::string_view identifier) {
  return InventoryModel::GetLocalText(identifier);
}
std::string TreasureModel::GetTitle(std::string_view identifier) {
  return Get(identifier)->titleLocalizationKey();
}
std::string TreasureModel::GetTitleLocalText(std::string_view identifier) {
  return StringUtil::GetString(GetTitle(identifier));
}
int64_t TreasureModel::GetMaxLevel(std::string_view identifier) {
  return Get(identifier)->levelMax();
}
bool TreasureModel::IsMaxLevel(std::string_view identifier) {
  return IsMaxLevel(identifier, InventoryModel::GetMyItemLevel(identifier));
}
bool TreasureModel::IsMaxLevel(std::string_view identifier, int64_t level) {
  // At or above, so a saved level beyond the highest also counts as full.
  return level >= GetMaxLevel(identifier);
}

// --- What they do ---

void TreasureModel::SetStatus(UserInfoModel&, StatusConnector& statusConnector) {
  // Null outside a battle. Stats are still pushed then, but no effects are given.
  const auto mc =
      Tandrel::GameManager::isBattleScene() ? McBehaviour::mcForTarget.As<McBehaviour>() : nullptr;
  for (const auto& item : SavedInventory::Instance().inventoryEtc) {
    // Skips items without a copy before looking for a row. The list also holds other items, for
    // which the row is missing.
    const auto treasure = item->value > 0 ? Get(item->identifier) : nullptr;
    if (!treasure) continue;
    // The gift for owning applies whether the treasure is worn or not.
    statusConnector.statusMap.Get(treasure->statusOwn())
        ->SetStatusItem(treasure->name(), OwnValue(*treasure, item->value));
    // A treasure that is not worn may still have its worn stat from before, so that entry is
    // cleared. Types without a stat have no entry to clear.
    if (GetEquipTreasure(treasure->name()))
      ApplyTreasureFunction(*item, mc.Get());
    else if (HasEquipStatus(treasure->functionType()))
      RemoveStatus(StatusNameOf(*treasure), treasure->name());
  }
}

// A plain stat is set even without a hero, while all other functions need him. The row is used
// without a check, so the item must be a treasure.
void TreasureModel::ApplyTreasureFunction(const UserInfoLong& item, McBehaviour* mc) {
  const auto treasure = Get(item.identifier);
  if (treasure->functionType() == FunctionType::Status) {
    const auto parameter = ReadTreasureParameter<TreasureParameterStatus>(*treasure);
    Stat(parameter.StatusName)->SetStatusItem(treasure->name(), parameter.AtLevel(item.value));
  }
  if (!mc) return;
  GiveEffect(*mc, *treasure);
  // The watcher added above reacts only to later changes, so the stat for the present skills is
  // set here. Plain stats were already set at the top.
  if (HasEquipStatus(treasure->functionType()) && treasure->functionType() != FunctionType::Status)
    SetSkillStat(*treasure, item.value);
}

// Takes back the stat and then the effect, but only during a battle. Elsewhere the call does
// nothing, and the next SetStatus clears the stat of a treasure that is no longer worn.
void TreasureModel::OnUnequip(std::string_view identifier) {
  const auto treasure = Get(identifier);
  if (!treasure || !McBehaviour::mc || !Tandrel::GameManager::isBattleScene()) return;
  if (HasEquipStatus(treasure->functionType())) RemoveStatus(StatusNameOf(*treasure), identifier);
  McBehaviour::mc->RemoveTreasureEffect(identifier);
}

// Tells whether wearing the treasure sets a stat. Clearing depends on it: a new type that sets a
// stat must be listed here and carry a StatusName, or its stat would stay after the treasure is
// taken off.
bool TreasureModel::HasEquipStatus(FunctionType type) {
  return type == FunctionType::Status || type == FunctionType::SkillEquipStatus ||
         type == FunctionType::TransitionEquip || type == FunctionType::SummonEquip;
}

// Counts equipped skills whose attributes include the exact enum name. If two of the six carry
// Summon, the result for it is 2, and a skill with several attributes counts once for each of them
// that is asked for.
int TreasureModel::CalculateSkillCount(AttributeType skillType) {
  const std::string tag = EnumName(skillType);
  return static_cast<int>(
      std::count_if(std::begin(skillSlots), std::end(skillSlots), [&](EquippedType slot) {
        // A slot whose identifier has no skill row, such as one without a skill, counts as no
        // match.
        const auto skill = DB_Skill::GetEntity(InventoryModel::GetEquipItem(slot)->identifier);
        return skill && std::find(skill->attributeType().begin(), skill->attributeType().end(),
                                  tag) != skill->attributeType().end();
      }));
}

void TreasureModel::RemoveStatus(std::string_view statusName, std::string_view originId) {
  // The origin must be the treasure's name, under which the amount was set.
  Stat(statusName)->RemoveStatusItem(originId);
}

// Tells by its result whether the treasure is worn, which SetStatus uses as a plain condition.
RecordPtr<UserEquipItem> TreasureModel::GetEquipTreasure(std::string_view identifier) {
  return InventoryModel::GetUserInfoEquipment(identifier);
}

RecordPtr<UserEquipItem> TreasureModel::GetEquipTreasure(EquippedType slot) {
  return InventoryModel::GetEquipItem(slot);
}

// --- What screens tell about them ---

std::string TreasureModel::GetEquipDescription(std::string_view, const DB_Treasure& data,
                                               int64_t level) {
  std::string text = StringUtil::GetString(data.explainLocalizationKey());
  int place = 0;
  // Places count from 1 in the order of the list. A Berserker treasure fills {1} with its health
  // limit and {2} with its highest multiplier.
  for (const auto& value : DescribeTreasure(data, level)) FillPlace(text, ++place, value);
  return text;
}

// Uses the player's present level, and for a treasure he lacks it gives the value of level 1.
float TreasureModel::CalcOwnStatusValue(std::string_view identifier) {
  return OwnValue(*Get(identifier), InventoryModel::GetMyItemLevel(identifier));
}

std::string TreasureModel::GetOwnStatusLocalText(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(Get(identifier)->statusOwn());
}

std::string TreasureModel::GetOwnStatus(std::string_view identifier) {
  return StatLine(Get(identifier)->statusOwn(), CalcOwnStatusValue(identifier));
}

float TreasureModel::CalcOwnStatusTotalValue() {
  float total = 0;
  // Goes through the whole table, so the level check is what keeps treasures that he does not have
  // from adding their minimum.
  for (const auto& treasure : DB_Treasure::FindEntities())
    if (InventoryModel::GetMyItemLevel(treasure->name()) > 0)
      total += CalcOwnStatusValue(treasure->name());
  return total;
}

std::string TreasureModel::GetOwnStatusTotalValue() {
  // All treasures raise the same stat.
  return StatAmount(Get(0)->statusOwn(), CalcOwnStatusTotalValue());
}

std::string TreasureModel::GetOwnStatusTotal() {
  // The first row stands for all of them when the stat's name is needed.
  return StringUtil::GetString("treasure_desc_get_status", GetOwnStatusLocalText(Get(0)->name()),
                               GetOwnStatusTotalValue());
}

bool TreasureModel::AddNew(std::string_view identifier) {
  return SavedInventory::Instance().AddNew(identifier);
}
bool TreasureModel::IsNew(std::string_view identifier) {
  return SavedInventory::Instance().IsNew(identifier);
}
bool TreasureModel::RemoveNew(std::string_view identifier) {
  return SavedInventory::Instance().RemoveNew(identifier);
}
