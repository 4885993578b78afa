#include "liveops/ads/HouseAds.h"

#include <utility>

#include "engine/core/Answers.h"

void HouseAds::Load(Tell hear) {
  tell = std::move(hear);
  tell(News::Loaded);
}

void HouseAds::Show() {
  if (!Answers<HouseAdShown>::Ask({tell})) tell(News::CannotOpen);
}
