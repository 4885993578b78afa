#include "progression/offline/AfkModel.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

DATA_ASSET(AfkModel)

AfkModel::Earnings AfkModel::GetNowStageAfk(double) const {
  NotBuiltYet("AfkModel::GetNowStageAfk");
  return {};
}

BigInteger AfkModel::GetMinuteGold(int64_t) const {
  NotBuiltYet("AfkModel::GetMinuteGold");
  return 0;
}
