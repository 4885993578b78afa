/*
 * Gives the building classes one shared way to read themselves from JSON. Each override passes its
 * own type to Read(), so that ReadRecord() copies and visits the whole class and not just its
 * base.
 */
#include "framework/saved/UserInfoBuilding.h"

#include "framework/saved/RecordJson.h"
#include "framework/saved/UserInfoBuildingFarm.h"
#include "framework/saved/UserInfoBuildingMarket.h"
#include "framework/saved/UserInfoBuildingStorage.h"
#include "framework/saved/UserInfoBuildingWorldTree.h"

namespace {

// ReadRecord() ignores an empty text, so that case is handled here: value drops to 0 while the
// other fields stay. A text that cannot be parsed changes nothing.
template <class Building>
void Read(std::string_view json, Building& building) {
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
