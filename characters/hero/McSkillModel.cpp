/*
 * Keeps the hero's six slots in step with the bar that shows them. OnStartBattle fills the slots
 * from the equipped items, and ChangeSkillInBattle does the same for a single slot later on. A tap
 * comes in through OnClickSkill and goes out through useSkillAction; the use itself comes back
 * through the skill's onSkillOn callback, which starts the bar's run and the wait that the skills
 * share. CanSkill wants both that wait and the skill's own cool time to be over.
 */
#include "characters/hero/McSkillModel.h"

#include <algorithm>

#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/pools/EffectSpawner.h"
#include "characters/hero/SkillDataSO.h"
#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/core/Wait.h"
#include "engine/system/Preferences.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/SkillPanelConnector.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/save/records/UserEquipItem.h"
#include "progression/skills/SkillModel.h"
#include "tables/skills/DB_SkillCommon.h"
#include "tables/skills/DB_SkillModeChange.h"

DATA_ASSET(McSkillModel)

using Panel = SkillPanelConnector;
using Tandrel::GameManager;

namespace {

constexpr float autoDelay = 0.1f;
// The page of skills in the bottom menu.
constexpr int skillPage = 2;

// Relies on the values from Skill1 on being consecutive: order 2 is Skill1 + 2.
EquippedType SlotOf(int order) {
  return static_cast<EquippedType>(static_cast<int>(EquippedType::Skill1) + order);
}

IBattle& Battle() { return *GameManager::Instance().nowBattle; }

}  // namespace

void McSkillModel::OnLoad() {
  // A skill whose asset is dropped here fails IsImplementSkill and so cannot get into a slot, even
  // when it is equipped.
  for (const std::string& name : Assets::NamesOf("SkillDataSO")) {
    const auto asset = DataAsset::Load<SkillDataSO>(name);
    // An empty slot would take one without a name for its skill.
    if (!asset || asset->skillName.empty()) continue;
    // Only what comes to his help may do without a figure.
    if (asset->spineAsset || asset->skillType == SkillType::Summon)
      skillDataAssets.push_back(asset);
  }
}

// --- Slots ---

void McSkillModel::OnStartBattle() {
  // Left running, the last battle's display would wake on the next frame, find its wait over and
  // stop slots that the new battle has just set.
  StopGlobalCool();
  globalCoolEndTime = 0;
  dicSkillInfo.Clear();
  skills.fill("");

  Battle().SetAutoSkill(Preferences::GetInt("IsAutoSkill", 1) == 1);
  Battle().SetAutoBuff(Preferences::GetInt("IsAutoBuff", 1) == 1);
  Panel::Set();
  Panel::SetAuto(Battle().IsAutoSkill());
  Panel::SetBuff(Battle().IsAutoBuff());
  Panel::SetClickAuto({this, &McSkillModel::OnClickAuto});
  Panel::SetClickSkill({this, &McSkillModel::OnClickSkill});
  for (int order = 0; order < slotCount; ++order) {
    if (SkillModel::IsValidSkillOrder(SlotOf(order)))
      ChangeSkillInBattle(order, true);
    else
      SetMcSKillLock(order);
  }
}

void McSkillModel::ChangeSkillInBattle(int order, bool coolTimeRemove) {
  if (order < 0 || order >= slotCount) return;
  const auto equipped = InventoryModel::GetEquipItem(SlotOf(order));
  const std::string name = equipped ? equipped->Identifier() : "";
  if (IsImplementSkill(name)) return SetMcSkillInfo(name, order, coolTimeRemove);
  if (SkillModel::IsValidSkillOrder(SlotOf(order)))
    SetMcSKillEmpty(order);
  else
    SetMcSKillLock(order);
}

void McSkillModel::SetMcSKillEmpty(int order) {
  skills.at(order).clear();
  Panel::Empty(order);
}

void McSkillModel::SetMcSKillLock(int order) {
  skills.at(order).clear();
  Panel::Lock(order);
}

void McSkillModel::SetMcSkillInfo(const std::string& name, int order, bool coolTimeRemove) {
  skills[order] = name;
  // One info per name for the whole battle: a skill that is taken out and put back keeps its last
  // use and its subscribers, apart from onSkillOn, which is set anew below.
  auto& info = dicSkillInfo[name];
  if (!info) info = MakeMcSkillInfo(name);
  const float coolTime = info->coolTime(), playTime = info->skillPlayDuration;
  // Without removal the full cool time runs from now, however much of it had already passed.
  info->skillCoolEndTime = coolTimeRemove ? 0 : Time::Game() + coolTime;
  if (coolTime < playTime)
    Log::Error(name + " is ready again after " + ToText(coolTime) + " s, but lasts " +
               ToText(playTime) + " s");
  Panel::Stop(order);
  Panel::SetIcon(order, info->data->spriteIcon());
  Panel::SetAttribute(order, SkillModel::GetAttributeType(name));
  Panel::SetPlayTime(order, playTime);
  // The bar runs in two stretches: 12 s of cool time with 2 s of play become 2 s and 10 s.
  Panel::SetCoolTime(order, coolTime - playTime);
  Panel::SetAutoDelay(order, autoDelay);
  info->onSkillOn = {this, &McSkillModel::OnSkillOn};
  if (!coolTimeRemove) Panel::Play(order);
}

// Needs a skill with an asset, which ChangeSkillInBattle makes sure of through IsImplementSkill.
// The play time of a mode change comes from its table row; types that fall to the default play for
// 0 s, so their whole cool time counts as cooling.
std::shared_ptr<McSkillInfo> McSkillModel::MakeMcSkillInfo(std::string_view name) const {
  const auto row = DB_Skill::GetEntity(name);
  const auto asset = GetSkillDataAsset(name);
  const auto item = InventoryModel::InventoryMap().Get(name);
  switch (row->type()) {
    case SkillType::Summon:
      return Make<McSkillInfo>(row, item, asset, asset->duration);
    case SkillType::Transition:
      return Make<McTransitionSkillInfo>(row, item, asset, GetModeType(name), asset->duration);
    case SkillType::TransitionModeChange:
      return Make<McTransitionSkillInfo>(row, item, asset, GetModeType(name),
                                         DB_SkillModeChange::GetEntity(name)->duration());
    default:
      return Make<McTransitionSkillInfo>(row, item, asset, GetModeType(name), 0.f);
  }
}

bool McSkillModel::IsImplementSkill(std::string_view name) const {
  return static_cast<bool>(GetSkillDataAsset(name));
}

Ref<SkillDataSO> McSkillModel::GetSkillDataAsset(std::string_view name) const {
  const auto found = std::ranges::find_if(
      skillDataAssets, [&](const auto& asset) { return asset->skillName == name; });
  return found == skillDataAssets.end() ? nullptr : *found;
}

std::shared_ptr<McSkillInfo> McSkillModel::GetMcSkill(std::string_view name) const {
  const auto* info = dicSkillInfo.Find(name);
  return info ? *info : throw std::out_of_range("the battle knows no skill " + std::string(name));
}

int McSkillModel::GetSkillNum(std::string_view name) const {
  const auto found = std::ranges::find(skills, name);
  return found == skills.end() ? -1 : static_cast<int>(found - skills.begin());
}

// Wolf and bear alone have a mode here; another form, such as Transition_Kangaroo, gives NONE.
ModeType McSkillModel::GetModeType(std::string_view name) {
  if (name == "Transition_Wolf") return ModeType::Wolf;
  if (name == "Transition_Bear") return ModeType::Bear;
  return ModeType::NONE;
}

bool McSkillModel::CheckSkillName(std::string_view name) const {
  if (dicSkillInfo.Contains(name)) return true;
  Log::Error("the battle knows no skill \"" + std::string(name) + "\"");
  return false;
}

void McSkillModel::SubscribeSkill(std::string_view name, Callback<void(McSkillInfo&)> onSkillOn,
                                  Callback<void(McSkillInfo&)> onSkillCoolEnd) {
  if (!CheckSkillName(name)) return;
  McSkillInfo& info = *GetMcSkill(name);
  if (onSkillOn) info.onSkillOn = std::move(onSkillOn);
  if (onSkillCoolEnd) info.onCoolTimeEnd = std::move(onSkillCoolEnd);
}

void McSkillModel::SetSkillList(const std::vector<std::string>& names) {
  dicSkillAvailable.Clear();
  for (const auto& name : names) dicSkillAvailable[name] = GetMcSkill(name);
}

// --- The player's taps ---

void McSkillModel::OnClickAuto(const std::string& which) {
  if (which == "auto") {
    Battle().SetAutoSkill(!Battle().IsAutoSkill());
    Panel::SetAuto(Battle().IsAutoSkill());
  } else if (which == "buff") {
    Battle().SetAutoBuff(!Battle().IsAutoBuff());
    Panel::SetBuff(Battle().IsAutoBuff());
    const auto buffs = Battle().BattleBuff();
    if (buffs && Battle().IsAutoBuff()) buffs->Auto();
  }
}

void McSkillModel::OnClickSkill(int order) {
  // A copy, so the name stays whole even if using the skill changes the slot.
  const std::string name = skills.at(order);
  if (!name.empty() && CanSkill(name)) return useSkillAction(name);
  BottomConnector::Select(skillPage, 0);
  Log::Info("skill slot " + std::to_string(order + 1) + " cannot be used: \"" + name + "\"");
}

// --- Use and cool times ---

void McSkillModel::OnSkillOn(McSkillInfo& info) {
  if (const int order = GetSkillNum(info.skillName()); order >= 0) {
    // Treasures and stats may have shortened it since the skill was put in.
    Panel::SetCoolTime(order, std::max(info.coolTime() - info.skillPlayDuration, 0.f));
    Panel::Play(order);
  }
  // Outside the check, since a skill that no longer sits in a slot still makes the others wait.
  SetGlobalCoolEndTimeChanged(info.skillType());
}

bool McSkillModel::CanSkill(std::string_view name) const {
  // CheckSkillName comes before GetMcSkill, which throws for an unknown name; this way the answer
  // is a plain no.
  return !IsGlobalCoolTime() && CheckSkillName(name) && GetMcSkill(name)->CanSkill();
}

bool McSkillModel::IsGlobalCoolTime() const { return globalCoolEndTime > Time::Game(); }

float McSkillModel::GetGlobalCoolTime(SkillType type) {
  switch (type) {
    case SkillType::Summon:
      return DB_SkillCommon::Need<"GlobalCoolTimeSummon">().value();
    case SkillType::Transition:
      return DB_SkillCommon::Need<"GlobalCoolTimeTransition">().value();
    case SkillType::TransitionModeChange:
      return DB_SkillCommon::Need<"GlobalCoolTimeTransitionModeChange">().value();
    default:
      return 0;
  }
}

void McSkillModel::SetGlobalCoolEndTimeChanged(SkillType type) {
  const double end = Time::Game() + GetGlobalCoolTime(type);
  // A use can lengthen the shared wait but not shorten it: with its end at 105, a skill that asks
  // for 103 changes nothing.
  if (globalCoolEndTime >= end) return;
  globalCoolEndTime = end;
  globalCoolTimeChanged(end);
  StopGlobalCool();
  ShowGlobalCool(ctsForGlobalCool.Renew()).Forget();
}

Task<> McSkillModel::ShowGlobalCool(CancelSource cancel) {
  // If this is 0 the loop is not entered, so nothing is divided by it. With a total of 2 s, 0.5 s
  // before the end shows 0.25.
  const double total = globalCoolEndTime - Time::Game();
  // The end is read anew each frame, so setting it to 0, as SetCoolTimeEnd does, finishes the
  // display on the next one.
  while (IsGlobalCoolTime()) {
    const double left = (globalCoolEndTime - Time::Game()) / total;
    ForEachReadySlot([&](int order) { Panel::GlobalCoolTime(order, static_cast<float>(left)); });
    co_await NextFrame(cancel);
  }
  ForEachReadySlot([](int order) { Panel::Stop(order); });
}

// Slots whose skill is still cooling are left out, so the shared display leaves their own run
// alone. The check for empty ones comes first, because IsSkillCool has to look a skill up.
template <class Show>
void McSkillModel::ForEachReadySlot(Show show) const {
  for (int order = 0; order < slotCount; ++order)
    if (!skills[order].empty() && !IsSkillCool(order)) show(order);
}

void McSkillModel::SetCoolTimeEnd() {
  globalCoolEndTime = 0;
  // Covers skills that have since been taken out of their slots too; only those in a slot have a
  // place on the bar.
  for (const auto& [name, info] : dicSkillInfo) {
    info->SetCoolTimeEnd();
    if (const int order = GetSkillNum(name); order >= 0) Panel::Stop(order);
  }
}

void McSkillModel::ResetAll() {
  for (int order = 0; order < slotCount; ++order) Panel::Stop(order);
}

// --- What attack skills show ---

void McSkillModel::PlaySkillEffect(const std::string& name, ISkill&) {
  const auto found = std::ranges::find(skillEffects, name, &SkillEffect::skillName);
  if (found == skillEffects.end())
    return Log::Error("there is no effect for skill \"" + name + "\"");
  // Each effect runs as a task of its own, so the delays count from the same moment: 0.2 s and 0.5
  // s show at 0.2 and 0.5, not at 0.7.
  for (const auto& item : found->effectList) PlaySkillEffect(item).Forget();
}

Task<> McSkillModel::PlaySkillEffect(SkillEffectItem item) {
  if (item.delay > 0) co_await Delay(item.delay);
  const auto effect = Battle().EffectSpawner()->SpawnItem(item.effectPrefabName, item.position);
  if (!effect) co_return;
  effect->SetDuration(item.duration);
  SceneObject& object = effect->Owner();
  // SpawnItem has had the same figures as its position; here they count from the parent instead.
  if (item.isLocalPosition) object.SetLocalPosition(item.position);
  object.SetLocalRotation(item.eulerAngle);
  object.SetLocalScale(item.localScale);
}
