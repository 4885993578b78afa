#include "progression/AfkModel.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

DATA_ASSET(AfkModel)

AfkModel::Earnings AfkModel::GetNowStageAfk(double) {
  NotBuiltYet("AfkModel::GetNowStageAfk");
  return {};
}

BigInteger AfkModel::GetMinuteGold(int64_t) {
  NotBuiltYet("AfkModel::GetMinuteGold");
  return 0;
}
