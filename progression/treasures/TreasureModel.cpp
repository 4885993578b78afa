#include "progression/treasures/TreasureModel.h"

#include "engine/core/Log.h"

void TreasureModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("TreasureModel::SetStatus");
}

void TreasureModel::OnUnequip(std::string_view) { NotBuiltYet("TreasureModel::OnUnequip"); }
