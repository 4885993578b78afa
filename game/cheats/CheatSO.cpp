#include "game/cheats/CheatSO.h"

#include "engine/content/ContentType.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserInfoColleague.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/items/DB_InventoryView.h"

DATA_ASSET(CheatSO)

bool CheatSO::IsOn(bool isSet) { return isSet && Tandrel::GameManager::Instance().isDevBuild(); }

int CheatSO::SetGetAll(InventoryType kind) {
  if (!IsOn(true)) return 0;
  int given = 0;
  if (kind == InventoryType::Colleague) {
    for (const auto& row : DB_Colleague::FindEntities()) {
      if (FindRecord(SavedInventory::Instance().colleagues, row->name())) continue;
      InventoryModel::AddInventoryItem(row->name(), 1, "Cheat");
      ++given;
    }
  } else if ((static_cast<int>(kind) & static_cast<int>(InventoryType::Equipment_Flag)) ||
             kind == InventoryType::SpiritStone || kind == InventoryType::Skill ||
             kind == InventoryType::Treasure) {
    for (const auto& row : InventoryModel::GetDataList(kind)) {
      if (InventoryModel::isOwn(row->name())) continue;
      InventoryModel::AddInventoryItem(row->name(), 1, "Cheat");
      ++given;
    }
  }
  return given;
}

void CheatSO::Cheat(E_BattleCheat cheat) {
  if (IsOn(Tandrel::GameManager::isBattleScene())) onBattleCheat(cheat);
}
