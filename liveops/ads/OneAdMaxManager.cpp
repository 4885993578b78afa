#include "liveops/ads/OneAdMaxManager.h"

#include <utility>

void OneAdMaxManager::CreateRewardVideoAd() {
  isLoaded = isCompleted = false;
  network.Load([this](News news) { Hear(news); });
}

void OneAdMaxManager::Load(Tell hear) {
  tell = std::move(hear);
  if (isLoaded) tell(News::Loaded);
}

void OneAdMaxManager::Show() { network.Show(); }

void OneAdMaxManager::Hear(News news) {
  if (news == News::Rewarded) {
    isCompleted = true;
    return;
  }
  if (news == News::Loaded) isLoaded = true;
  const Tell listener = news == News::Loaded ? tell : std::exchange(tell, nullptr);
  const bool isSeen = news == News::Closed && isCompleted;
  // The next one, before anybody asks for it.
  if (news != News::Loaded) CreateRewardVideoAd();
  if (!listener) return;
  if (isSeen) listener(News::Rewarded);
  listener(news);
}
