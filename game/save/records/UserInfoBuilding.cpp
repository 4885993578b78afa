/*
 * Gives each kind of building its SetByJson through one shared template, which either resets the
 * level or reads the whole record.
 */
#include "game/save/records/UserInfoBuilding.h"

#include "framework/saved/RecordJson.h"
#include "game/save/records/UserInfoBuildingFarm.h"
#include "game/save/records/UserInfoBuildingMarket.h"
#include "game/save/records/UserInfoBuildingStorage.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"

namespace {

// Takes the concrete type, so that ReadRecord gets the derived building with its own saved fields
// and not just the base.
template <class Building>
void Read(std::string_view json, Building& building) {
  // Only the level is reset; dates, position and goods keep their values.
  if (json.empty())
    building.value = 0;
  else
    ReadRecord(json, building);
}

}  // namespace

void UserInfoBuilding::SetByJson(std::string_view json) { Read(json, *this); }
void UserInfoBuildingFarm::SetByJson(std::string_view json) { Read(json, *this); }
void UserInfoBuildingMarket::SetByJson(std::string_view json) { Read(json, *this); }
void UserInfoBuildingStorage::SetByJson(std::string_view json) { Read(json, *this); }
void UserInfoBuildingWorldTree::SetByJson(std::string_view json) { Read(json, *this); }
