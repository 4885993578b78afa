#include "progression/gear/GearStats.h"

#include "engine/core/Log.h"
#include "game/save/UserInfoModel.h"
#include "game/stats/StatusConnector.h"

void GearStats::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("EquipmentModel::SetStatus");
}

void GearStats::SetStatus(UserInfoModel&, StatusConnector&, InventoryType) {
  NotBuiltYet("EquipmentModel::SetStatus");
}

void GearStats::SetStatus(InventoryType kind) {
  SetStatus(UserInfoModel::Instance(), *StatusConnector::Instance(), kind);
}

void GearStats::SetRemoveEquipStatus(const std::string&, const std::string&, const std::string&,
                                     std::string_view) {
  NotBuiltYet("EquipmentModel::SetRemoveEquipStatus");
}
