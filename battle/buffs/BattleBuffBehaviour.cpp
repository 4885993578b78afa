#include "battle/buffs/BattleBuffBehaviour.h"

#include <algorithm>

#include "battle/buffs/BattleBuffModel.h"
#include "battle/stages/NormalStage.h"
#include "battle/stages/NormalStageInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/system/Random.h"
#include "game/fronts/BattleBuffConnector.h"
#include "game/fronts/BattleBuffPanel.h"
#include "game/fronts/SkillBuffConnector.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/text/NumberDisplay.h"
#include "liveops/quests/QuestSystemSO.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/common/AttributeType.h"
#include "tables/quests/BattleLesson.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "tables/stages/DB_StageCombatEffectRankUp.h"
#include "tables/stages/DB_StageCombatEffectTarget.h"

COMPONENT(BattleBuffBehaviour)

using Tandrel::GameManager;

namespace {

constexpr size_t offerCount = 3;
constexpr size_t mostUpgrades = 2;

enum Page { slotPage = 0, offerPage = 1 };

// The one that teaches the pick.
constexpr const char* firstStage = "Chapter1Stage1";

// Takes one out of the list, each as often as its share of the weights. None when nothing weighs.
template <class T, class Weight>
T Draw(std::vector<T>& list, Weight weightOf) {
  int64_t total = 0;
  for (const T& one : list) total += weightOf(one);
  if (total <= 0) return {};
  int64_t left = Random::Int(static_cast<int>(total));
  const auto drawn =
      std::ranges::find_if(list, [&](const T& one) { return (left -= weightOf(one)) < 0; });
  const T result = *drawn;
  list.erase(drawn);
  return result;
}

bool IsBossAhead() {
  const auto battle = GameManager::Instance().nowBattle.As<NormalStage>();
  return !battle || !battle->StageInfo() || battle->StageInfo()->hasBoss;
}

// Whether the hero has skills that it makes stronger, or a boss to meet; all else always is of use.
bool IsOfUse(std::string_view stat) {
  if (stat.starts_with("Boss")) return IsBossAhead();
  const bool isForSummons = stat.starts_with("Summon"),
             isForBeasts = stat.starts_with("Transition");
  if (!isForSummons && !isForBeasts && !stat.starts_with("Skill")) return true;
  return (!isForBeasts && TreasureModel::CalculateSkillCount(AttributeType::Summon) > 0) ||
         (!isForSummons && TreasureModel::CalculateSkillCount(AttributeType::Transition) > 0);
}

// More of a buff that the player holds, by one to three ranks; where there is no such rank, the
// next one below. None when there is no more of it.
RowPtr<DB_StageCombatEffect> RankUp(const DB_StageCombatEffect& held) {
  const auto row = BattleBuffModel::GetBuffRank(held.rank());
  if (!row) return nullptr;
  const int64_t weights[] = {row->rankupWeight1(), row->rankupWeight2(), row->rankupWeight3()};
  std::vector<int> rises{1, 2, 3};
  const int rise = Draw(rises, [&](int one) { return weights[one - 1]; });
  for (int rank = std::min(held.rank() + rise, BattleBuffModel::GetBattleBuffMaxLevel());
       rank > held.rank(); --rank)
    if (const auto better = BattleBuffModel::GetBuff(held.effectTarget(), rank)) return better;
  return nullptr;
}

Tandrel::QuestSystemSO& Quests() { return *Tandrel::QuestSystemSO::Instance(); }

}  // namespace

// --- From stage to stage ---

void BattleBuffBehaviour::OnStart() {
  if (!buffPanel) buffPanel = BattleBuffConnector::controller;
  Set().Show();
}

void BattleBuffBehaviour::OnDestroy() {
  if (!Scenes::IsQuitting()) Empty();
}

void BattleBuffBehaviour::Init() {
  Empty();
  selectBuffs.clear();
  selectBuff = nullptr;
  nowValue = BattleBuffModel::GetBattleBuffStartCost();
  resetCount = count = 0;
  isGaugeFull = false;
  isPicking = true;
}

void BattleBuffBehaviour::SetUI() {
  buffPanel->Set().SetEvent({this, &BattleBuffBehaviour::OnEvent});
  SkillBuffConnector::Show();
}

void BattleBuffBehaviour::Empty() {
  for (HeldBuff& buff : buffs) buff.Set(nullptr);
}

BattleBuffBehaviour& BattleBuffBehaviour::Set() {
  Init();
  SetUI();
  return *this;
}

BattleBuffBehaviour& BattleBuffBehaviour::Show() {
  ShowSlots();
  SkillBuffConnector::Show();
  buffPanel->SetGauge(gaugePer());
  return *this;
}

BattleBuffBehaviour& BattleBuffBehaviour::Refresh() {
  Set().Show();
  SkillBuffConnector::Refresh();
  return *this;
}

BattleBuffBehaviour& BattleBuffBehaviour::End() {
  isPicking = false;
  Empty();
  return *this;
}

void BattleBuffBehaviour::ShowSlots() {
  std::vector<Effect> rows;
  for (const HeldBuff& buff : buffs) rows.push_back(buff.Row());
  buffPanel->Select(slotPage).SetSlotPage(rows);
}

// --- The gauge ---

float BattleBuffBehaviour::gaugePer() const {
  const int need = BattleBuffModel::GetBattleBuffNeedCost();
  return nowValue >= need ? 1 : Tandrel::NumberDisplay::GetFloat(nowValue, need);
}

BattleBuffBehaviour& BattleBuffBehaviour::AddGauge(int value) {
  if (!isPicking || IsMax()) return *this;
  nowValue += value;
  if (isGaugeFull)
    buffPanel->SetGauge(gaugePer());
  else
    buffPanel->AddGague(gaugePer());
  return *this;
}

BattleBuffBehaviour& BattleBuffBehaviour::SetGauge(int value) {
  nowValue = value;
  buffPanel->SetGauge(gaugePer());
  return *this;
}

// --- The offer ---

bool BattleBuffBehaviour::IsFull() const {
  return std::ranges::all_of(buffs, [](const HeldBuff& buff) { return static_cast<bool>(buff); });
}

bool BattleBuffBehaviour::IsMax() const {
  return std::ranges::all_of(buffs, [top = BattleBuffModel::GetBattleBuffMaxLevel()](
                                        const auto& buff) { return buff && buff->rank() >= top; });
}

BattleBuffBehaviour::Offers BattleBuffBehaviour::GetSelectItem() const {
  const auto weightOf = [](const auto& target) { return target ? target->weight() : 0; };
  auto targets = BattleBuffModel::GetBuffTargetList();
  std::erase_if(targets, [](const auto& target) { return !IsOfUse(target->effectTarget()); });
  std::vector<Effect> upgradable;
  for (const HeldBuff& held : buffs) {
    if (!held) continue;
    std::erase_if(targets, [&](const auto& target) {
      return target->effectTarget() == held->effectTarget();
    });
    if (held->rank() < BattleBuffModel::GetBattleBuffMaxLevel()) upgradable.push_back(held.Row());
  }
  if (upgradable.size() > mostUpgrades) {
    std::vector<Effect> drawn;
    while (drawn.size() < mostUpgrades) {
      const Effect one = Draw(upgradable, [&](const Effect& held) {
        return weightOf(BattleBuffModel::GetBuffTarget(held->effectTarget()));
      });
      if (!one) break;
      drawn.push_back(one);
    }
    upgradable = drawn;
  }

  Offers offers;
  for (const Effect& held : upgradable)
    if (const Effect better = RankUp(*held)) offers.emplace_back(held->rank(), better);
  while (offers.size() < offerCount) {
    const auto target = Draw(targets, weightOf);
    if (!target) break;
    if (const Effect row = BattleBuffModel::GetBuff(target->effectTarget(), 1))
      offers.emplace_back(0, row);
  }
  return offers;
}

bool BattleBuffBehaviour::OpenOffer() {
  if (isGaugeFull || nowValue < BattleBuffModel::GetBattleBuffNeedCost()) return false;
  selectBuffs = GetSelectItem();
  if (selectBuffs.empty()) return false;
  isGaugeFull = true;
  buffPanel->Select(offerPage).SetCount(resetCount).SetSelectPage(selectBuffs, IsFull()).Auto();
  return true;
}

BattleBuffBehaviour& BattleBuffBehaviour::Auto() {
  if (isPicking) buffPanel->Auto();
  return *this;
}

void BattleBuffBehaviour::Reroll() {
  if (!isGaugeFull || selectBuff || !BattleBuffModel::ResetBattleBuffSelect(resetCount)) return;
  selectBuffs = GetSelectItem();
  buffPanel->SetCount(++resetCount).ResetSelect(selectBuffs, IsFull());
}

// --- What the player does with it ---

void BattleBuffBehaviour::OnEvent(const std::shared_ptr<BattleBuffEventData>& data,
                                  BattleBuffEventType type) {
  if (!isPicking || IsMax()) return;
  switch (type) {
    case BattleBuffEventType::Select:
      return Take(data->identifier);
    case BattleBuffEventType::Change:
      if (selectBuff) Place(data->value);
      return;
    case BattleBuffEventType::Complete:
      if (OpenOffer()) Teach();
      return;
    case BattleBuffEventType::ShowComplete:
      Teach();
      OpenOffer();
      return;
    case BattleBuffEventType::Reset:
      return Reroll();
    default:
      return;
  }
}

void BattleBuffBehaviour::Take(const std::string& name) {
  const auto offer = std::ranges::find_if(
      selectBuffs, [&](const auto& one) { return one.second->name() == name; });
  if (!isGaugeFull || selectBuff || offer == selectBuffs.end()) return;
  if (Lesson() && Quests().AddDialogue(BattleLesson::buffOffer)) buffPanel->SetIndi(false);
  selectBuff = offer->second;

  const auto sameOr = [&](const auto& isOther) {
    const auto same = std::ranges::find_if(buffs, [&](const HeldBuff& buff) {
      return buff && buff->effectTarget() == selectBuff->effectTarget();
    });
    return same != buffs.end() ? same : std::ranges::find_if(buffs, isOther);
  };
  const auto slot = sameOr([](const HeldBuff& buff) { return !buff; });
  if (slot != buffs.end()) return Place(static_cast<int>(slot - buffs.begin()));
  ShowSlots();
  buffPanel->SetSlotPageSelectMode();
}

void BattleBuffBehaviour::SetBuff(int slot, const Effect& row) {
  buffs.at(slot).Set(row);
  if (row) SkillBuffConnector::Select(slot, row);
}

void BattleBuffBehaviour::Place(int slot) {
  SetBuff(slot, std::exchange(selectBuff, nullptr));
  ShowSlots();
  buffPanel->Play(slot);
  selectBuffs.clear();
  isGaugeFull = false;
  SetGauge(nowValue - BattleBuffModel::GetBattleBuffNeedCost());
  ++count;
  if (IsMax()) buffPanel->SetMax(true);
}

// --- The lesson ---

NormalStage* BattleBuffBehaviour::Lesson() {
  const auto battle = GameManager::Instance().nowBattle.As<NormalStage>();
  return battle && battle->StageInfo() && battle->StageInfo()->stageName == firstStage
             ? battle.Get()
             : nullptr;
}

void BattleBuffBehaviour::Teach() {
  NormalStage* const battle = Lesson();
  if (!battle) return;
  const Callback<void()> onSlotLesson{this, [](BattleBuffBehaviour& self) {
                                        Quests().AddDialogue(BattleLesson::buffPicked);
                                        if (NormalStage* stage = Lesson())
                                          stage->isPlayTuto = false;
                                        self.GoOnAfterDialogue();
                                      }};
  if (Quests().DialogueOpen(BattleLesson::buffOffer,
                            {this, &BattleBuffBehaviour::GoOnAfterDialogue}) ||
      Quests().DialogueOpen(BattleLesson::buffPicked, onSlotLesson))
    battle->isGameOn = false;
}

void BattleBuffBehaviour::GoOnAfterDialogue() {
  if (!Quests().CheckDailogue(BattleLesson::buffOffer)) buffPanel->SetIndi(true);
  if (NormalStage* battle = Lesson()) battle->isGameOn = true;
}
