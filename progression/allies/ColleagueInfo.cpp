#include "progression/allies/ColleagueInfo.h"

#include <algorithm>

#include "game/counters/RequirementItemSO.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedPart.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/allies/DB_ColleagueTechTree.h"
#include "tables/allies/DB_ColleagueUpgrade.h"

namespace {

void ReadyBattlePower() { Tandrel::GameManager::Instance().ReadyBattlePower(); }

void Count(E_Requirement requirement) { RequirementItemSO::Get(requirement)->LogValue(1); }

}  // namespace

ColleagueInfo::ColleagueInfo(RecordPtr<UserInfoColleague> colleague, bool isNew)
    : colleagueUserInfo(std::move(colleague)) {
  colleagueUserInfo->isNewItem = colleagueUserInfo->isNewItemReal = isNew;
  for (const auto& node : colleagueUserInfo->trees)
    if (const auto data = ColleagueModel::GetTechTreeData(node->identifier))
      techTree.push_back(MakeRecord<ColleagueTechTreeInfo>(node->identifier, data, node->value));
  const auto row = Data();
  // One that another version of the game knows.
  if (!row) return;
  status = StatusConnector::Instance()->statusMap.Get(row->statusOwn());
  RefreshStatus();
}

const std::string& ColleagueInfo::identifier() const { return colleagueUserInfo->identifier; }
int64_t ColleagueInfo::level() const { return colleagueUserInfo->level; }
int64_t ColleagueInfo::upgrade() const { return colleagueUserInfo->upgrade; }
int64_t ColleagueInfo::treePoint() const { return colleagueUserInfo->treePoint; }
bool ColleagueInfo::isNew() const { return colleagueUserInfo->isNewItem; }

RowPtr<DB_Colleague> ColleagueInfo::Data() const { return ColleagueModel::Get(identifier()); }
RowPtr<DB_ColleagueSkill> ColleagueInfo::SkillData() const {
  return DB_ColleagueSkill::GetEntity(Data()->skill());
}
std::string ColleagueInfo::techTreeGroup() const { return Data()->techTreeGroup(); }
bool ColleagueInfo::IsEquipped() const { return identifier() == ColleagueModel::nowColleague(); }

// --- Levels and upgrades ---

int64_t ColleagueInfo::levelMaxInThisUpgrade() const {
  return ColleagueModel::GetLevelMaxWithUpgrade(upgrade());
}
bool ColleagueInfo::IsEnoughCost() const { return ColleagueModel::CanLevelUp(identifier()); }
bool ColleagueInfo::CanLevelUp() const {
  return IsEnoughCost() && level() < levelMaxInThisUpgrade();
}
bool ColleagueInfo::CanUpgradeByLevelMax() const {
  return ColleagueModel::CanUpgradeByMaxLevel(identifier());
}
bool ColleagueInfo::CanUpgrade() const {
  return CanUpgradeByLevelMax() && ColleagueModel::CanUpgradeByCost(identifier());
}

void ColleagueInfo::LevelUp() {
  ReadyBattlePower();
  ++colleagueUserInfo->level;
  RefreshStatus();
  Save(SavePriority::Low);
  if (identifier() == "Colleague1") Count(E_Requirement::CollagueLevelColleague1);
  Count(E_Requirement::CollagueLevel);
  Count(E_Requirement::CollagueLevelupCountAnyone);
}

void ColleagueInfo::Upgrade() {
  ReadyBattlePower();
  ++colleagueUserInfo->upgrade;
  RefreshStatus();
  Save(SavePriority::Low);
}

// --- Tech tree ---

RecordPtr<ColleagueTechTreeInfo> ColleagueInfo::GetTechTreeInfo(std::string_view name) const {
  const auto found = std::ranges::find(techTree, name, [](const auto& node) { return node->name; });
  return found == techTree.end() ? nullptr : *found;
}

bool ColleagueInfo::HasTechTree(std::string_view techTreeId) const {
  return static_cast<bool>(GetTechTreeInfo(techTreeId));
}

bool ColleagueInfo::CanTechTreeLevelUp(std::string_view techTreeId, bool isIncludeCost) const {
  const auto data = ColleagueModel::GetTechTreeData(techTreeId);
  if (!data) return false;
  const auto isFull = [this](const Ref<ColleagueTechTreeData>& node) {
    const auto learned = GetTechTreeInfo(node->name);
    return learned && learned->IsMaxLevel();
  };
  const auto learned = GetTechTreeInfo(techTreeId);
  const bool isOpen =
      learned ? !learned->IsMaxLevel() : std::ranges::all_of(data->previousTechTreeDatas, isFull);
  return isOpen && (!isIncludeCost || treePoint() >= data->cost);
}

bool ColleagueInfo::TechTreeLevelUp(std::string_view techTreeId) {
  if (!CanTechTreeLevelUp(techTreeId, true)) return false;
  ReadyBattlePower();
  const auto data = ColleagueModel::GetTechTreeData(techTreeId);
  colleagueUserInfo->treePoint -= data->cost;
  if (const auto learned = GetTechTreeInfo(techTreeId))
    ++learned->level;
  else
    techTree.push_back(MakeRecord<ColleagueTechTreeInfo>(data->name, data));
  Save(SavePriority::Low);
  RefreshStatus();
  Count(E_Requirement::CollagueTechTreeLevelupCountAnyone);
  Count(E_Requirement::CollagueLevelupColleague1TechTree1_1);
  return true;
}

double ColleagueInfo::GetTechTreeStatusValue(std::string_view statusName) const {
  double sum = 0;
  for (const auto& node : techTree)
    if (!node->data->isSkill && node->data->Data()->techTreeAbility() == statusName)
      sum += node->Value();
  return sum;
}

void ColleagueInfo::ResetTechTree() {
  ReadyBattlePower();
  for (const auto& node : techTree) {
    colleagueUserInfo->treePoint += node->data->cost * node->level;
    if (node->data->status) node->data->status->RemoveStatusItem(node->name);
  }
  techTree.clear();
  // They may have been dearer when he learned them.
  colleagueUserInfo->treePoint = std::max(treePoint(), ColleagueModel::GetTechPointsOf(level()));
  isSkillOpen = false;
  Save(SavePriority::Low);
}

// --- What it gives ---

double ColleagueInfo::GetStatusValue() const {
  const auto row = Data();
  double value = static_cast<double>(row->statusValue()) +
                 static_cast<double>(row->statusIncrease()) * static_cast<double>(level() - 1);
  if (const auto step = ColleagueModel::GetUpgradeData(upgrade()); step && upgrade() >= 1)
    value += step->statusIncrease();
  return value;
}

void ColleagueInfo::RefreshStatus() {
  if (status) status->SetStatusItem(identifier(), GetStatusValue());
  for (const auto& node : techTree) {
    if (node->data->isSkill)
      SetOpenSkill();
    else if (node->data->type() == TechTreeType::Status || IsEquipped())
      node->data->status->SetStatusItem(node->name, node->Value());
  }
}

void ColleagueInfo::SetOpenSkill() {
  // Its cool time goes on.
  if (isSkillOpen) return;
  isSkillOpen = true;
  skillInfo = MakeRecord<ColleagueSkillInfo>(Data()->skill());
}

void ColleagueInfo::Save(SavePriority priority) {
  OrderedMap<int64_t> levels;
  // Nodes that this version of the game does not know: another may.
  for (const auto& node : colleagueUserInfo->trees)
    if (!ColleagueModel::GetTechTreeData(node->identifier)) levels[node->identifier] = node->value;
  for (const auto& node : techTree) levels[node->name] = node->level;
  colleagueUserInfo->Save(levels);
  SavedPart::SaveToServer(SaveType::Inventory, priority);
}
