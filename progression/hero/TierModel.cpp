#include "progression/hero/TierModel.h"

#include "engine/core/Log.h"

void TierModel::SetStatus(UserInfoModel&, StatusConnector&) { NotBuiltYet("TierModel::SetStatus"); }
