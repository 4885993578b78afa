#include "services/AdModel.h"

#include "engine/core/Log.h"

bool AdModel::HasAds() { return NotBuiltYet("ads"), false; }

void AdModel::Show(AdvertisementOriginType, Callback<void()>, Callback<void()> onFail) {
  NotBuiltYet("AdModel::Show");
  onFail();
}

bool AdModel::SpendSpecialAdSkip(int64_t) {
  return NotBuiltYet("AdModel::SpendSpecialAdSkip"), false;
}
