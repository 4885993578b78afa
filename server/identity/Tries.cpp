#include "server/identity/Tries.h"

#include <arpa/inet.h>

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

std::string NetworkOf(const std::string& address) {
  // Some proxies name the port as well, and each connection has another.
  std::string host = address;
  if (host.starts_with('['))
    host = host.substr(1, host.find(']') - 1);
  else if (std::ranges::count(host, ':') == 1)
    host.resize(host.find(':'));
  in6_addr parts;
  const bool isLong =
      inet_pton(AF_INET6, host.c_str(), &parts) == 1 && !IN6_IS_ADDR_V4MAPPED(&parts);
  return isLong ? std::string(reinterpret_cast<const char*>(parts.s6_addr), 8) : host;
}

void Tries::ForgetOld(int64_t now) {
  std::erase_if(ends, [now](const auto& one) { return one.second <= now; });
  nextCleaning = std::max(fewest, 2 * ends.size());
}
