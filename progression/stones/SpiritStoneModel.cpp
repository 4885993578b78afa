#include "progression/stones/SpiritStoneModel.h"

#include "engine/core/Log.h"

void SpiritStoneModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("SpiritStoneModel::SetStatus");
}
