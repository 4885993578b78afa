#include "town/TownModel.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "framework/time/DateTimeUtil.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedBuilding.h"
#include "game/save/records/UserInfoBuildingFarm.h"
#include "game/save/records/UserInfoBuildingMarket.h"
#include "game/save/records/UserInfoBuildingStorage.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/items/CurrencyType.h"
#include "tables/town/DB_FieldBuilding.h"
#include "tables/town/DB_FieldCommon.h"
#include "tables/town/DB_FieldFarm.h"
#include "tables/town/DB_FieldStorageLevel.h"
#include "tables/town/DB_FieldWorldTree.h"
#include "town/SlowTreeUpgrade.h"

PerRun<Event<const std::string&>> TownModel::onBuilt;
PerRun<Event<const std::string&>> TownModel::onLevelUp;

using Tandrel::NumberDisplay;

namespace {

SavedBuilding& Town() { return SavedBuilding::Instance(); }

// None for what is not built.
RecordPtr<UserInfoBuilding> RecordOf(std::string_view building) {
  auto& state = Town();
  switch (TownModel::GetBuildingType(building)) {
    case TownBuildingType::WorldTree:
      return state.worldTree;
    case TownBuildingType::Storage:
      return state.storage;
    case TownBuildingType::Market:
      return state.market;
    case TownBuildingType::Farm:
      return FindRecord(state.farms, building);
    case TownBuildingType::Factory:
      return FindRecord(state.factories, building);
    default:
      return nullptr;
  }
}

// What discounts leave of a farm's price.
double ShareToPay(const DB_FieldFarm& farm) {
  using enum FinalStatusType;
  const int kind = static_cast<int>(farm.production());
  const auto stat = kind & static_cast<int>(ProduceType::Flower_Flag) ? FlowerLevelupDiscount
                    : kind & static_cast<int>(ProduceType::Tree_Flag) ? TreeLevelupDiscount
                                                                      : StatusLevelupDiscount;
  return std::clamp(1 - StatusConnector::GetValue(stat), 0.0, 1.0);
}

// They rise so many at a time every ten levels.
int64_t SeedsFor(const DB_FieldFarm& farm, int level) {
  int64_t seeds = farm.levelupCost2Base();
  for (int passed = 1; passed < level; ++passed)
    seeds += static_cast<int64_t>(farm.levelupCost2CalculateValue() * (passed / 10 + 1));
  return seeds;
}

// How far it may grow while the tree is so tall.
int MostUnderTree(std::string_view building, int treeLevel) {
  switch (TownModel::GetBuildingType(building)) {
    case TownBuildingType::WorldTree:
      return TownModel::worldTreeMaxLevel();
    case TownBuildingType::Storage:
      return TownModel::GetWorldTreeData(treeLevel)->storageLevelMax();
    case TownBuildingType::Farm:
      return TownModel::GetWorldTreeData(treeLevel)->goldFarmLevelMax();
    default:
      return 1;
  }
}

void CountBuilding(const std::string& counter, int64_t value) {
  if (const auto item = RequirementItemSO::Get(std::string_view(counter))) item->LogValue(value);
}

}  // namespace

// --- What there is ---

RowPtr<DB_FieldBuilding> TownModel::GetBuildingData(std::string_view building) {
  return DB_FieldBuilding::GetEntity(building);
}

RowPtr<DB_FieldFarm> TownModel::GetFarmData(std::string_view farm) {
  return DB_FieldFarm::GetEntity(farm);
}

TownBuildingType TownModel::GetBuildingType(std::string_view building) {
  const auto row = GetBuildingData(building);
  return row ? row->buildingType() : TownBuildingType::NONE;
}

std::string TownModel::GetTitle(std::string_view building) {
  const auto row = GetBuildingData(building);
  return row ? Tandrel::StringUtil::GetString(row->titleLocalizationKey()) : "";
}

std::string TownModel::GetBuildingIcon(std::string_view building) {
  const auto row = GetBuildingData(building);
  return row ? std::string(row->spriteIcon()) : "";
}

float TownModel::GetCommon(std::string_view name) {
  return DB_FieldCommon::GetEntity(name)->value();
}

int TownModel::GetLevel(std::string_view building) {
  const auto record = RecordOf(building);
  const int level = record ? static_cast<int>(record->value) : 0;
  // Tree and store stand from the start. In a newer version of the game they may have grown higher.
  const auto given = [=](int highest) { return std::max(1, std::min(level, highest)); };
  if (building == "WorldTree") return given(DB_FieldWorldTree::CountEntities());
  if (building == "Storage") return given(DB_FieldStorageLevel::CountEntities());
  return level;
}

int TownModel::myWorldTreeLevel() { return GetLevel("WorldTree"); }

int TownModel::worldTreeMaxLevel() {
  const auto& levels = RequirementSystemSO::Instance()->levelMaxEtcMap;
  const auto released = levels.find("WorldTreeLevel");
  const int written = DB_FieldWorldTree::CountEntities();
  // Without a number all there are.
  if (released == levels.end() || released->second < 1) return written;
  return static_cast<int>(std::min<int64_t>(released->second, written));
}

int TownModel::nextWorldTreeLevel() {
  return std::min(myWorldTreeLevel() + 1, worldTreeMaxLevel());
}

int TownModel::GetMaxBuildingLevel(std::string_view building) {
  return MostUnderTree(building, myWorldTreeLevel());
}

int TownModel::GetTreeLevelForNext(std::string_view building) {
  for (int tree = myWorldTreeLevel(); tree <= worldTreeMaxLevel(); ++tree)
    if (GetLevel(building) < MostUnderTree(building, tree)) return tree;
  return 0;
}

RowPtr<DB_FieldWorldTree> TownModel::GetWorldTreeData(int level) {
  return DB_FieldWorldTree::GetEntity("WorldTreeLevel" + std::to_string(level));
}

RowPtr<DB_FieldWorldTree> TownModel::GetMyWorldTreeData() {
  return GetWorldTreeData(myWorldTreeLevel());
}

RowPtr<DB_FieldStorageLevel> TownModel::GetStorageData(int level) {
  return DB_FieldStorageLevel::GetEntity("StorageMaxLevel" + std::to_string(level));
}

std::vector<RowPtr<DB_FieldBuilding>> TownModel::GetUnlockBuilding(int treeLevel) {
  auto rows = GetBuildingList();
  std::erase_if(rows, [=](const auto& row) { return row->worldTreeUnlockLevel() != treeLevel; });
  return rows;
}

std::vector<std::string> TownModel::GetFarmList() {
  std::vector<std::string> farms;
  for (const auto& row : GetBuildingList())
    if (row->buildingType() == TownBuildingType::Farm && GetLevel(row->name()) > 0)
      farms.push_back(row->name());
  return farms;
}

std::string TownModel::StepFarm(std::string_view farm, int by) {
  const auto farms = GetFarmList();
  const auto at = std::ranges::find(farms, farm);
  if (at == farms.end()) return std::string(farm);
  const auto count = static_cast<int>(farms.size());
  return farms[(static_cast<int>(at - farms.begin()) + by + count) % count];
}

// --- Farms that raise a stat ---

double TownModel::GetFarmStatusValue(std::string_view farm, int level) {
  const auto row = GetFarmData(farm);
  if (!row || level < 1) return 0;
  const int counted = std::min(level, row->statusLevelMax());
  return std::min(row->statusValue() + row->statusIncrease() * (counted - 1),
                  row->statusValueMax());
}

void TownModel::SetStatus(UserInfoModel&, StatusConnector&) {
  for (const std::string& farm : GetFarmList()) SetNewStatus(farm);
}

void TownModel::SetNewStatus(std::string_view farm) {
  const auto row = GetFarmData(farm);
  if (!row || row->status() == "None" || GetLevel(farm) < 1) return;
  StatusConnector::Instance()
      ->statusMap.Get(row->status())
      ->SetStatusItem(farm, GetFarmStatusValue(farm, GetLevel(farm)));
}

// --- Seeds that the tree itself bears ---

void TownModel::SaveProduct(int64_t seeds) {
  const int64_t room =
      GetMyWorldTreeData()->storageMax() - CurrencyModel::GetCount(CurrencyType::Seed);
  if (const int64_t kept = std::min(seeds, room); kept > 0)
    CurrencyModel::Add(CurrencyType::Seed, kept, "Field_WorldTree_Save");
}

bool TownModel::IsMaxInStorage() {
  return CurrencyModel::GetCount(CurrencyType::Seed) >= GetMyWorldTreeData()->storageMax();
}

// --- What it costs ---

Price TownModel::GetUpgradeCost(std::string_view building, int nowLevel) {
  const int level = nowLevel < 0 ? GetLevel(building) : nowLevel;
  Price cost;
  const auto add = [&](std::string_view currency, const BigInteger& amount) {
    if (amount != 0) cost[currency] = amount;
  };
  if (const auto farm = GetFarmData(building)) {
    const double share = ShareToPay(*farm);
    add("Gold",
        NumberDisplay::MultiplyWithDouble(
            farm->levelupCost1Base(), std::pow(farm->levelupCost1Multiplier(), level - 1) * share));
    add("Seed", static_cast<int64_t>(static_cast<double>(SeedsFor(*farm, level)) * share));
  } else if (GetBuildingType(building) == TownBuildingType::Storage) {
    if (const auto row = GetStorageData(level)) {
      add("Gold", row->levelupCost1());
      add("Seed", row->levelupCost2());
    }
  } else if (GetBuildingType(building) == TownBuildingType::WorldTree) {
    if (const auto row = GetWorldTreeData(level)) {
      add(row->levelupCurrency1(), row->levelupCost1());
      add(row->levelupCurrency2(), row->levelupCost2());
      add(row->levelupCurrency3(), row->levelupCost3());
    }
  }
  return cost;
}

Price TownModel::GetBuildCost(std::string_view building) {
  const auto row = GetBuildingData(building);
  Price cost{{"Gold", *BigInteger::Parse(row->buildCost1())}};
  if (row->buildCost2() > 0) cost["Seed"] = row->buildCost2();
  return cost;
}

bool TownModel::CanLevelUp(std::string_view building) {
  const int level = GetLevel(building);
  if (GetBuildingType(building) == TownBuildingType::WorldTree && SlowTreeUpgrade::IsOn())
    return false;
  return level > 0 && level < GetMaxBuildingLevel(building) &&
         InventoryModel::CanPay(GetUpgradeCost(building));
}

TownBuildingState TownModel::GetBuildingState(std::string_view building) {
  const auto row = GetBuildingData(building);
  if (!row) return TownBuildingState::None;
  if (row->buildingType() == TownBuildingType::WorldTree && SlowTreeUpgrade::IsOn())
    return SlowTreeUpgrade::GetWorldTreeLevelUpRemainTime().Ticks() > 0
               ? TownBuildingState::LevelUpPlaying
               : TownBuildingState::LeveUpComplete;
  if (GetLevel(building) > 0)
    return CanLevelUp(building) ? TownBuildingState::LevelUpEnable
                                : TownBuildingState::LevelUpUnable;
  if (myWorldTreeLevel() < row->worldTreeUnlockLevel()) return TownBuildingState::LevelLessToBuild;
  return InventoryModel::CanPay(GetBuildCost(building)) ? TownBuildingState::EnableToBuild
                                                        : TownBuildingState::UnableToBuild;
}

std::vector<RowPtr<DB_FieldBuilding>> TownModel::GetBuildingList() {
  std::vector<RowPtr<DB_FieldBuilding>> rows;
  DB_FieldBuilding::ForEachEntity([&](const DB_FieldBuilding& row) {
    if (row.order() > 0) rows.push_back(GetBuildingData(row.name()));
  });
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->order(); });
  return rows;
}

bool TownModel::CanBuildAnyFarm() {
  return std::ranges::any_of(GetBuildingList(), [](const auto& row) {
    return GetBuildingState(row->name()) == TownBuildingState::EnableToBuild;
  });
}

std::vector<std::string> TownModel::GetLevelUpEnableFarmList() {
  auto farms = GetFarmList();
  std::erase_if(farms, [](const std::string& farm) { return !CanLevelUp(farm); });
  std::ranges::stable_sort(farms, {},
                           [](const auto& farm) { return GetUpgradeCost(farm).Of("Gold"); });
  return farms;
}

// --- Building ---

bool TownModel::FieldBuildingConstruction(std::string_view building) {
  const auto buildingState = GetBuildingState(building);
  const bool isDue = buildingState == TownBuildingState::EnableToBuild ||
                     buildingState == TownBuildingState::UnableToBuild;
  if (!isDue || !InventoryModel::PayCosts(GetBuildCost(building),
                                          "Field_" + std::string(building) + "_Create", true))
    return false;
  Construct(building);
  return true;
}

void TownModel::Construct(std::string_view building) {
  const std::string name(building);
  auto& state = Town();
  RecordPtr<UserInfoBuilding> record;
  if (GetBuildingType(building) == TownBuildingType::Farm)
    record = FindOrAddRecord(state.farms, building);
  else if (GetBuildingType(building) == TownBuildingType::Market)
    record = state.market = state.market ? state.market : MakeRecord<UserInfoBuildingMarket>();
  else
    record = FindOrAddRecord(state.factories, building);
  record->value = 1;
  record->createDate = record->updateDate = DateTimeUtil::NowTicks();
  SetNewStatus(building);
  state.SaveToServer(SaveType::Building, SavePriority::High);

  CountBuilding("BuildingConstruction" + name, 1);
  CountBuilding("BuildingConstructionCount", 0);
  onBuilt(name);
}

bool TownModel::FieldBuildingLevelUp(std::string_view building) {
  const int level = GetLevel(building);
  if (level < 1 || level >= GetMaxBuildingLevel(building)) return false;
  if (GetBuildingType(building) == TownBuildingType::WorldTree && SlowTreeUpgrade::IsOn())
    return false;
  if (!InventoryModel::PayCosts(GetUpgradeCost(building),
                                "Field_" + std::string(building) + "_LevelUp", true))
    return false;
  Raise(building);
  return true;
}

void TownModel::Raise(std::string_view building) {
  const std::string name(building);
  const auto record = RecordOf(building);
  const bool isTree = GetBuildingType(building) == TownBuildingType::WorldTree;
  record->value += 1;
  record->updateDate = DateTimeUtil::NowTicks();
  if (isTree) {
    Town().worldTree->targetLevel = record->value;
    for (const auto& [item, amount] : GetMyWorldTreeData()->worldTreeReward())
      InventoryModel::AddInventoryItem(item, amount, "Fied_WorldTree_LevelUp_Reward");
  }
  SetNewStatus(building);
  Tandrel::GameManager::Instance().ReadyBattlePower(0.1F);
  Town().SaveToServer(SaveType::Building, isTree ? SavePriority::Now : SavePriority::High);
  CountBuilding("BuildingLevel" + name, record->value);
  onLevelUp(name);
}
