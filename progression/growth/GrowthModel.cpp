#include "progression/growth/GrowthModel.h"

#include "engine/core/Log.h"

void GrowthModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("GrowthModel::SetStatus");
}
