#include "server/identity/Tries.h"

#include <algorithm>

namespace {

constexpr size_t fewest = 1000;

}  // namespace

bool Tries::Take(const std::string& who, int64_t now) {
  std::lock_guard lock(mutex);
  if (ends.size() >= nextCleaning) ForgetOld(now);
  const int64_t last = now + atOnce * secondsForOne;
  int64_t& end = ends[who];
  // The clock may have been set back.
  end = std::clamp(end, now, last);
  if (end + secondsForOne > last) return false;
  end += secondsForOne;
  return true;
}

void Tries::GiveBack(const std::string& who) {
  std::lock_guard lock(mutex);
  if (const auto found = ends.find(who); found != ends.end()) found->second -= secondsForOne;
}

void Tries::ForgetOld(int64_t now) {
  std::erase_if(ends, [now](const auto& one) { return one.second <= now; });
  nextCleaning = std::max(fewest, 2 * ends.size());
}
