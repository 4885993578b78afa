#include "liveops/ads/AdModel.h"

#include "liveops/ads/AdvertisementSystem.h"

void AdModel::Init() { AdvertisementSystem::Instance()->Init(); }

void AdModel::Show(AdvertisementOriginType origin, Callback<void()> onSuccess,
                   Callback<void()> onFail) {
  AdvertisementSystem::Instance()->ShowAd(origin, std::move(onSuccess), std::move(onFail));
}

int64_t AdModel::GetSpecialAdSkipCount() { return AdvertisementSystem::Instance()->GetSkipsLeft(); }
bool AdModel::SpendSpecialAdSkip(int64_t count) {
  return AdvertisementSystem::Instance()->SpendSpecialAdSkip(count);
}

void AdModel::SetBuff(const std::string& buff, Callback<void()> onSuccess,
                      Callback<void()> onFail) {
  AdvertisementSystem::Instance()->SetBuff(buff, std::move(onSuccess), std::move(onFail));
}
bool AdModel::IsBuffON(std::string_view buff) {
  return AdvertisementSystem::Instance()->IsBuffed(buff);
}
Date AdModel::GetBuffEndTime(std::string_view buff) {
  return AdvertisementSystem::Instance()->GetBuffEndTime(buff);
}
int64_t AdModel::GetBuffEndTick(std::string_view buff) {
  return IsBuffON(buff) ? GetBuffEndTime(buff).UtcTicks() : 0;
}
