#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "framework/saved/RecordPtr.h"
#include "game/items/CurrencyType.h"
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
class UserInfoGacha;

ENUM(GachaCountType, None = -1, Advertise = 0, ten = 1, ThirtyFive = 2, End = 3)

// Draws of random gear, for tickets, rubies or watched ads. The more the player draws of a kind,
// the better the pool that the next draws come from.
class GachaModel {
 public:
  struct Drawn {
    std::string identifier;
    // He did not have it before.
    bool isNew;
  };

  // --- What there is ---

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
  // Null for kinds that have none.
  static const Table* GetTypeForGacha(GachaType type);

  // --- How far the player has come with a kind ---

  static RecordPtr<UserInfoGacha> GetGachaLevel(GachaType type);
  static RecordPtr<UserInfoGacha> GetInfo(GachaType type);
  static int64_t GetUserLevel(GachaType type);
  static int64_t GetUserExp(GachaType type);
  static int64_t GetPlayAdCount(GachaType type);
  static void AddExp(GachaType type, int64_t exp);

  // --- Draws ---

  static std::string GetNowRandomGroup(GachaType type);
  // So many items of that kind, drawn but not given; none when there is nothing to draw.
  static std::vector<std::string> GetGachaItems(GachaType type, int count);
  // Draws them and gives them to the player.
  static std::vector<Drawn> GetGachaResult(GachaType type, int count);
  // One of treasures.
  static std::string GetGachaTreasure();

  static bool IsPurchasable(GachaType type, GachaCountType countType);
  // Pays, draws, gives and shows it; from there the player can go on. False, and nothing changed,
  // when he cannot pay. A draw that an ad has paid for is free.
  static bool GoGacha(GachaType type, bool isPaid, int count, bool isAuto, bool isSkip,
                      Callback<void()> callback);

  // --- Draws for watched ads: a few a day, with a wait between them ---

  static int64_t GetAdCoolTime(GachaType type);
  static int64_t GetAdDailyMaxCount(GachaType type);
  static int64_t GetAdGachaBaseCount(GachaType type);
  static int64_t GetAdGachaIncrease(GachaType type);
  static int64_t GetAdGachaMaxCount(GachaType type);
  static bool IsAdCoolTime(GachaType type);
  static bool IsAdMaxView(GachaType type);
  static bool CanViewAdGacha(GachaType type);
  // How many the next ad draws.
  static int64_t GetAdGachaCount(GachaType type);
  // Offers one.
  static void OpenAdPopup(GachaType type, Callback<void()> callback);
  // False when there is none now.
  static bool GoAdGacha(GachaType type, Callback<void()> onComplete);
};
