#include "progression/growth/TrainingModel.h"

#include "engine/core/Log.h"

void TrainingModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("TrainingModel::SetStatus");
}
