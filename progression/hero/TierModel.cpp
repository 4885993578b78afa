#include "progression/hero/TierModel.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoLong.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedGrowth.h"
#include "game/stats/StatusConnector.h"
#include "game/text/StringUtil.h"
#include "progression/hero/CostumeModel.h"
#include "tables/common/DB_DataStatus.h"
#include "tables/hero/DB_UserTier.h"

namespace {

constexpr std::string_view origin = "tier";

RowPtr<DB_UserTier> Tier(int64_t tier) { return TierModel::Get("Tier" + std::to_string(tier)); }

// Who came further in a newer version of the game has the last there is.
RowPtr<DB_UserTier> Reached(int64_t tier) {
  return Tier(std::min<int64_t>(tier, TierModel::Get(TierModel::count() - 1)->tier()));
}

}  // namespace

int64_t TierModel::nowTier() { return SavedGrowth::Instance().characterTier->value; }
int TierModel::count() { return DB_UserTier::CountEntities(); }
RowPtr<DB_UserTier> TierModel::Get(std::string_view identifier) {
  return DB_UserTier::GetEntity(identifier);
}
RowPtr<DB_UserTier> TierModel::Get(int num) { return DB_UserTier::GetEntity(num); }
std::string TierModel::GetID(int num) { return Get(num)->name(); }
RowPtr<DB_UserTier> TierModel::GetNowTierData() { return Reached(nowTier()); }

std::string TierModel::GetLocalName(std::string_view identifier) {
  return Tandrel::StringUtil::GetString(Get(identifier)->titleLocalizationKey());
}
int64_t TierModel::GetTier(std::string_view identifier) { return Get(identifier)->tier(); }
std::string TierModel::GetCostume(std::string_view identifier) {
  return CostumeModel::GetSpine(Get(identifier)->reward());
}

std::vector<std::pair<RowPtr<DB_DataStatus>, double>> TierModel::GetStatus(
    std::string_view identifier) {
  std::vector<std::pair<RowPtr<DB_DataStatus>, double>> list;
  for (const auto& [status, value] : Get(identifier)->statusValue())
    list.emplace_back(DB_DataStatus::GetEntity(status), value);
  return list;
}

bool TierModel::IsValid(int64_t tier) {
  const int64_t released = RequirementSystemSO::Instance()->levelMaxEtcMap["Tier"];
  return Tier(tier) && (released == 0 || tier <= released);
}

RowPtr<DB_UserTier> TierModel::GetChallengeOpenData(int worldTreeLevel) {
  return DB_UserTier::FindEntity(
      [=](const auto& row) { return row.worldTreeLevel() == worldTreeLevel; });
}
bool TierModel::IsChallengeOpenLevel(int worldTreeLevel) {
  return static_cast<bool>(GetChallengeOpenData(worldTreeLevel));
}

void TierModel::OnTierBattelEnd() {
  const int64_t won = Tandrel::GameManager::Instance().nowDungeonLevel;
  if (nowTier() >= won) return Log::Error("promotion " + std::to_string(won) + " was won again");
  auto& userInfo = SavedGrowth::Instance();
  userInfo.characterTier->Set(won, "TierBattle");
  userInfo.SaveToServer(SaveType::Growth, SavePriority::Middle);
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::tier);
}

void TierModel::SetStatus(UserInfoModel&, StatusConnector& statusConnector) {
  const auto row = Reached(SavedGrowth::Instance().characterTier->value);
  // What the tier before raised and this one does not.
  for (const auto& [name, status] : statusConnector.statusMap)
    if (!row || !row->statusValue().Contains(name)) status->RemoveStatusItem(origin);
  if (!row || row->statusValue().empty())
    return Log::Error("promotion " + std::to_string(SavedGrowth::Instance().characterTier->value) +
                      " raises no stat");
  for (const auto& [status, value] : row->statusValue())
    statusConnector.statusMap.Get(status)->SetStatusItem(origin, value);
}
