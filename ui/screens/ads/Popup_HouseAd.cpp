#include "ui/screens/ads/Popup_HouseAd.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/system/Random.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/fronts/PopupConnector.h"
#include "game/text/StringUtil.h"
#include "liveops/ads/HouseAds.h"
#include "tables/stages/DB_StageChapter.h"
#include "ui/screens/ads/AdCast.h"
#include "ui/screens/ads/AdStage.h"

COMPONENT(Popup_HouseAd)

namespace {

constexpr double adSeconds = 5;

// Where the hero may come to, whether he has been there or not.
std::string AnyPlace() {
  const int count = static_cast<int>(StageModel::GetLastChapter());
  return StageModel::GetChapterData(Random::Int(count))->mapBackground();
}

bool ShowHouseAd(const HouseAdShown& ad) {
  const auto popup = PopupConnector::Show<Popup_HouseAd>();
  if (popup) popup->Play(ad.tell);
  return static_cast<bool>(popup);
}

}  // namespace

ANSWERS(HouseAdShown, ShowHouseAd)

void Popup_HouseAd::Play(AdService::Tell value) {
  tell = std::move(value);
  end = Time::Real() + adSeconds;
  // The fight behind waits; it goes on as soon as the ad is gone, in whatever way.
  Time::SetFactor(*this, 0);
  PopupConnector::SetCurrency(false);
  const AdStar who = AdCast::Next();
  // A place that is another's picture in its own light has none of its name.
  if (const std::string picture = AnyPlace(); Sprites::Has(picture)) place->SetSprite(picture);
  star->SetText(who.title);
  line->SetText(who.line);
  claim->SetActive(false);
  stage->Play(who.body);
  ShowRest(adSeconds);
}

void Popup_HouseAd::OnUpdate() {
  if (isEarned || !tell) return;
  const double rest = end - Time::Real();
  if (rest > Time::rounding) return ShowRest(rest);
  isEarned = true;
  ring->fill = 1;
  note->SetStyle("good");
  note->SetText(Tandrel::StringUtil::GetString("ad_reward_done"));
  claim->SetActive(true);
  tell(AdService::News::Rewarded);
}

void Popup_HouseAd::ShowRest(double seconds) {
  ring->fill = static_cast<float>(1 - seconds / adSeconds);
  note->SetText(
      Tandrel::StringUtil::GetString("ad_reward_wait", static_cast<int>(std::ceil(seconds))));
}

void Popup_HouseAd::OnDestroy() {
  if (const auto listener = std::exchange(tell, nullptr)) listener(AdService::News::Closed);
}
