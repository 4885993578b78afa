#include "progression/growth/ResearchModel.h"

#include "engine/core/Log.h"

void ResearchModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("ResearchModel::SetStatus");
}

void ResearchModel::Set() { NotBuiltYet("ResearchModel::Set"); }
