#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "tables/gacha/GachaType.h"
#include "tables/layer/RowPtr.h"

class DB_GachaAccessory;
class DB_GachaData;
class DB_GachaEquipment;
class DB_GachaLevel;
class DB_GachaSkill;
class DB_GachaSpiritStone;
class DB_GachaStore;
class Table;
enum class CurrencyType : int;

// What draws there are: their prices, their levels and what can be drawn. See GachaModel.
class GachaPools {
 public:
  // Those that are sold, as the store lists them.
  static RowPtr<DB_GachaData> Get(int index);
  static RowPtr<DB_GachaData> Get(std::string_view name);
  static int count();
  static std::string GetIdentifier(int index);
  static std::string GetName(int index);

  // A row is named by its kind and how many it draws.
  static RowPtr<DB_GachaStore> GetStore(std::string_view name);
  static RowPtr<DB_GachaStore> GetStore(GachaType type, int count);
  static int GetGachaPrice(GachaType type, int count);
  static int GetGachaPriceTicket(GachaType type, int count);
  // NONE for kinds that have no tickets.
  static CurrencyType GetTicketByGachaType(GachaType type);

  static int levelCount();
  static RowPtr<DB_GachaLevel> GetLevel(int index);
  static RowPtr<DB_GachaLevel> GetLevel(std::string_view name);
  static RowPtr<DB_GachaLevel> GetLevel(GachaType type, int64_t level);
  static std::string GetLevelIdentifier(int index);
  static int64_t GetMaxLevel();
  static int64_t GetExpRequired(GachaType type, int64_t level);
  static int64_t GetExpRequired(GachaType type);

  // The pools, by level.
  static RowPtr<DB_GachaEquipment> GetEquipment(std::string_view name);
  static RowPtr<DB_GachaAccessory> GetAccessory(std::string_view name);
  static RowPtr<DB_GachaSpiritStone> GetSpiritStone(std::string_view name);
  static RowPtr<DB_GachaSkill> GetSkill(std::string_view name);
  static std::vector<RowPtr<DB_GachaEquipment>> GetEquipGruopList(int64_t group);
  static std::vector<RowPtr<DB_GachaAccessory>> GetAccGroupList(int64_t group);
  static std::vector<RowPtr<DB_GachaSpiritStone>> GetSpiritGroupList(int64_t group);
  static std::vector<RowPtr<DB_GachaSkill>> GetSkillGroupList(int64_t group);
  static int64_t CalcTotalWeight(GachaType type, int64_t group);
  // Any treasure, also one that the player has at its highest level. TreasureModel draws for him.
  static std::string GetGachaTreasure();
  // Null for kinds that have none.
  static const Table* GetTypeForGacha(GachaType type);
};
