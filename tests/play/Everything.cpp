#include "tests/play/Everything.h"

#include <algorithm>
#include <array>
#include <string>

#include "battle/dungeons/DungeonModel.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/saved/UserInfoLong.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "liveops/quests/QuestSystemSO.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/growth/TrainingModel.h"
#include "progression/hero/CostumeModel.h"
#include "progression/hero/TierModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/equipment/DB_Option.h"
#include "tables/growth/DB_GrowthTier.h"
#include "tables/growth/DB_Research.h"
#include "tables/growth/DB_TrainingView.h"
#include "tables/hero/DB_UserCostume.h"
#include "tables/hero/DB_UserTier.h"
#include "tables/items/CurrencyType.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/town/DB_FieldBuilding.h"
#include "tables/town/DB_FieldWorldTree.h"
#include "tables/treasures/DB_Treasure.h"
#include "tests/play/Errands.h"
#include "town/TownModel.h"

namespace {

constexpr const char* gift = "Everything";
constexpr int64_t fortune = 999'999'999;
// More than the last levels cost.
const BigInteger& Gold() {
  static const BigInteger gold = BigInteger(fortune) * BigInteger::Pow10(24);
  return gold;
}
// Enough to raise any item to its highest level.
constexpr int64_t copies = 9999;
constexpr int boxes = 99;

void FillPurse() {
  for (const auto& [name, type] : EnumMembers<CurrencyType>())
    if (type != CurrencyType::Gold && InventoryModel::Get(type))
      CurrencyModel::Add(type, fortune - CurrencyModel::GetCount(type), gift);
  CurrencyModel::GetGold()->Set(Gold(), gift);
}

// --- What he won ---

void WinAllBattles() {
  for (const auto& [name, type] : EnumMembers<DungeonType>())
    if (const Table* levels = StageModel::LevelsOf(type))
      StageModel::SetHighStage(type, std::min(DungeonModel::GetLastValidStageLevel(type),
                                              levels->Rows().back()->Get<int64_t>("level")));
}

void FinishQuests() {
  auto& quests = *Tandrel::GameManager::Instance().questSystem;
  // The root does so in its first frame, which may be yet to come.
  quests.Set();
  while (quests.mainQuestOrder != quests.noMoreQuests) quests.SetNextMainQuest();
}

void Promote() {
  auto& root = Tandrel::GameManager::Instance();
  const int64_t before =
      std::exchange(root.nowDungeonLevel, TierModel::Get(TierModel::count() - 1)->tier());
  TierModel::OnTierBattelEnd();
  root.nowDungeonLevel = before;
}

// --- What he owns ---

// The best that dice can throw.
void SetOptions(const std::string& item) {
  const auto record = EquipmentModel::GetEquipment(item);
  const auto options = EquipmentModel::GetOptionGroupList(item);
  for (int order = 0; order < EquipmentModel::GetOpenOptionCount(item); ++order) {
    const auto& option = options[order % options.size()];
    StampBoxInfo stamp(order);
    stamp.status = option->resultKey();
    stamp.grade = static_cast<int>(option->coefficient().size());
    record->SetStamp(order, stamp, gift);
  }
  EquipmentModel::SetOptionStatus(item);
}

void GiveItems() {
  for (const auto& item : InventoryModel::DataMap()) {
    const std::string& name = item->name();
    if (!InventoryModel::IsValidItem(name)) continue;
    switch (item->inventoryType()) {
      case InventoryType::Weapon:
      case InventoryType::Armor:
      case InventoryType::Ring:
      case InventoryType::Necklace:
      case InventoryType::Skill:
      case InventoryType::SpiritStone:
        InventoryModel::AddInventoryItem(name, copies, gift);
        EquipmentModel::LevelUp(name);
        if (EquipmentModel::GetEquipStatusView(name)) SetOptions(name);
        break;
      case InventoryType::Treasure:
        InventoryModel::AddInventoryItem(name, TreasureModel::GetMaxLevel(name), gift);
        break;
      case InventoryType::Consumable:
      case InventoryType::RandomBox:
      case InventoryType::MinuteItem:
        InventoryModel::AddInventoryItem(name, boxes, gift);
        break;
      case InventoryType::CharacterCostume:
      case InventoryType::Colleague:
      case InventoryType::ProfileIcon:
      case InventoryType::ProfileFrame:
        if (!InventoryModel::isOwn(name)) InventoryModel::AddInventoryItem(name, 1, gift);
        break;
      default:
        break;
    }
  }
}

void TeachAllies() {
  for (const auto& ally : ColleagueModel::colleagues()) {
    const std::string& name = ally->identifier();
    while (ColleagueModel::LevelUp(name) || ColleagueModel::Upgrade(name)) {
    }
    for (const auto& node : ColleagueModel::GetTechTreeDatas(ally->techTreeGroup()))
      while (ally->TechTreeLevelUp(node->name)) {
      }
  }
}

void Dress() {
  for (const char* group : {"Equipment", "Skill", "SpiritStone"})
    EquipmentModel::SetStrongestEquipmentAll(group);
  for (int group = 1; group <= 6; ++group)
    EquipmentModel::SetEquip(TreasureModel::GetList(group).back()->name());
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::treasure);
  CostumeModel::SetCostume(CostumeModel::GetList().back()->name());
  InventoryModel::SetEquipItem(ColleagueModel::colleagues().back()->identifier(),
                               EquippedType::Colleague);
}

// --- What he learned ---

void FinishTown() {
  auto& tree = *UserInfoModel::Instance().worldTree;
  tree.Upgrade(DB_FieldWorldTree::CountEntities(), DateTimeUtil::Now(), gift);
  DB_FieldBuilding::ForEachEntity([](const DB_FieldBuilding& building) {
    if (TownModel::GetLevel(building.name()) == 0)
      TownModel::FieldBuildingConstruction(building.name());
  });
}

void FinishTrainings() {
  constexpr int allLevels = 1000;
  for (int tier = 0; tier < GrowthModel::GetCount(); ++tier) {
    const auto row = GrowthModel::Get(tier);
    for (const std::string& training : {row->status1(), row->status2(), row->status3()})
      GrowthModel::LevelUp(training, allLevels);
  }
  for (const auto type : {TrainingType::Training, TrainingType::Field})
    for (const auto& training : TrainingModel::GetDataList(type))
      TrainingModel::LevelUp(training->name(), allLevels);
}

void FinishResearch() {
  for (int i = 0; i < ResearchModel::count(); ++i) {
    const std::string name = ResearchModel::Get(i)->name();
    ResearchModel::StartResearch(name);
    while (ResearchModel::PurchaseResearch(name)) {
    }
  }
}

void DrawOften() {
  for (const auto type : {GachaType::GachaEquipment, GachaType::GachaAccessory,
                          GachaType::GachaSpiritStone, GachaType::GachaSkill})
    while (GachaModel::GetUserLevel(type) < GachaModel::GetMaxLevel())
      GachaModel::AddExp(type, GachaModel::GetExpRequired(type));
}

}  // namespace

void Everything::Open() {
  FillPurse();
  WinAllBattles();
  FinishQuests();
  Errands::ReadNotices();
}

void Everything::Give() {
  Open();
  Promote();
  FinishTown();
  GiveItems();
  TeachAllies();
  FinishTrainings();
  FinishResearch();
  DrawOften();
  Dress();
  FillPurse();
}
