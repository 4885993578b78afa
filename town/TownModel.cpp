#include "town/TownModel.h"

#include "framework/saved/UserInfoBuildingFarm.h"
#include "framework/saved/UserInfoBuildingWorldTree.h"
#include "game/save/UserInfoModel.h"

int TownModel::GetFarmLevel(std::string_view objectId) const {
  const auto farm = FindRecord(UserInfoModel::Instance().farms, objectId);
  return farm ? static_cast<int>(farm->value) : 0;
}

int TownModel::myWorldTreeLevel() const {
  return static_cast<int>(UserInfoModel::Instance().worldTree->value);
}
