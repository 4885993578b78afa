#include "town/TownModel.h"

#include "game/save/UserInfoModel.h"
#include "game/save/records/UserInfoBuildingFarm.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"

int TownModel::GetFarmLevel(std::string_view objectId) const {
  const auto farm = FindRecord(UserInfoModel::Instance().farms, objectId);
  return farm ? static_cast<int>(farm->value) : 0;
}

int TownModel::myWorldTreeLevel() const {
  return static_cast<int>(UserInfoModel::Instance().worldTree->value);
}
