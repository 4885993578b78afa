#include "services/AdModel.h"

#include "engine/core/Log.h"

void AdModel::Init() { NotBuiltYet("AdModel::Init"); }

bool AdModel::HasAds() { return NotBuiltYet("ads"), false; }

void AdModel::Show(AdvertisementOriginType, Callback<void()>, Callback<void()> onFail) {
  NotBuiltYet("AdModel::Show");
  onFail();
}

int64_t AdModel::GetSpecialAdSkipCount() {
  return NotBuiltYet("AdModel::GetSpecialAdSkipCount"), 0;
}

bool AdModel::SpendSpecialAdSkip(int64_t) {
  return NotBuiltYet("AdModel::SpendSpecialAdSkip"), false;
}
