#include "progression/gacha/GachaAds.h"

#include <algorithm>

#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "framework/time/DateTimeUtil.h"
#include "framework/time/Renewal.h"
#include "game/save/parts/SavedPart.h"
#include "game/save/records/UserInfoGacha.h"
#include "liveops/ads/AdModel.h"
#include "liveops/ads/AdvertisementSystem.h"
#include "progression/gacha/GachaModel.h"
#include "tables/gacha/DB_GachaCommon.h"

namespace {

struct Kind {
  GachaType type;
  // Of its constants.
  const char* prefix;
  AdvertisementOriginType origin;
};
constexpr Kind kinds[] = {
    {GachaType::GachaEquipment, "Equipment", AdvertisementOriginType::SummonEquipments},
    {GachaType::GachaAccessory, "Accessory", AdvertisementOriginType::SummonAccessories},
    {GachaType::GachaSpiritStone, "SpiritStone", AdvertisementOriginType::SummonSpiritStones},
    {GachaType::GachaSkill, "Skill", AdvertisementOriginType::SummonSkills},
};

const Kind* Find(GachaType type) {
  const auto found = std::find_if(std::begin(kinds), std::end(kinds),
                                  [&](auto& kind) { return kind.type == type; });
  return found == std::end(kinds) ? nullptr : found;
}

// 1 for kinds that have none.
int64_t Constant(GachaType type, const char* name) {
  const Kind* kind = Find(type);
  if (!kind) return 1;
  const std::string row = std::string(kind->prefix) + "GachaAd" + name;
  return static_cast<int64_t>(DB_GachaCommon::GetEntity(row)->value());
}

void OnWatched(GachaType type, const Callback<void()>& onComplete) {
  AdvertisementSystem::Instance()->AddRequirement();
  const auto draws = static_cast<int>(GachaAds::GetAdGachaCount(type));
  const auto info = GachaModel::GetInfo(type);
  info->todayAdCount = GachaModel::GetPlayAdCount(type) + 1;
  info->totalAdCount += 1;
  info->SetLastAdDate(Renewal::Stamp(info->lastAdDate()));
  SavedPart::SaveToServer(SaveType::Growth, SavePriority::High);
  GachaModel::GoGacha(type, true, draws, false, false, {});
  onComplete();
}

}  // namespace

int64_t GachaAds::GetAdCoolTime(GachaType type) { return Constant(type, "Cooltime"); }
int64_t GachaAds::GetAdDailyMaxCount(GachaType type) { return Constant(type, "DailyCount"); }
int64_t GachaAds::GetAdGachaBaseCount(GachaType type) { return Constant(type, "AmountMin"); }
int64_t GachaAds::GetAdGachaIncrease(GachaType type) { return Constant(type, "AmountIncrease"); }
int64_t GachaAds::GetAdGachaMaxCount(GachaType type) { return Constant(type, "AmountMax"); }

int64_t GachaAds::GetAdGachaCount(GachaType type) {
  return std::min(GetAdGachaBaseCount(type) +
                      GetAdGachaIncrease(type) * GachaModel::GetInfo(type)->totalAdCount,
                  GetAdGachaMaxCount(type));
}

Date GachaAds::GetAdCoolTimeEnd(GachaType type) {
  return GachaModel::GetInfo(type)->lastAdDate() +
         Duration::OfSeconds(static_cast<double>(GetAdCoolTime(type)));
}

bool GachaAds::IsAdCoolTime(GachaType type) {
  const Date now = DateTimeUtil::Now();
  // One that was watched while the clock was ahead keeps nobody waiting.
  return GachaModel::GetInfo(type)->lastAdDate() <= now && now < GetAdCoolTimeEnd(type);
}

bool GachaAds::IsAdMaxView(GachaType type) {
  return GachaModel::GetPlayAdCount(type) >= GetAdDailyMaxCount(type);
}

bool GachaAds::CanViewAdGacha(GachaType type) { return !IsAdCoolTime(type) && !IsAdMaxView(type); }

std::optional<Date> GachaAds::GetNextAdTime() {
  std::optional<Date> next;
  for (const Kind& kind : kinds)
    if (IsAdCoolTime(kind.type) && !IsAdMaxView(kind.type))
      next = std::min(next.value_or(GetAdCoolTimeEnd(kind.type)), GetAdCoolTimeEnd(kind.type));
  return next;
}

void GachaAds::OpenAdPopup(GachaType type, Callback<void()> callback) {
  // Nobody sees an ad unasked.
  Answers<AdGachaOffered>::Ask({type, std::move(callback)});
}

bool GachaAds::GoAdGacha(GachaType type, Callback<void()> onComplete) {
  const Kind* kind = Find(type);
  if (!kind || !CanViewAdGacha(type)) {
    Log::Info("no ad pays for " + EnumName(type) + " now");
    return false;
  }
  AdModel::Show(kind->origin, [=] { OnWatched(type, onComplete); });
  return true;
}
