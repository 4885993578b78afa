#pragma once

#include "engine/core/Enum.h"
#include "engine/core/Task.h"
#include "framework/base/Singleton.h"

// Mismatch: something else answers in the service's place, as the sign-in page of a hotel does.
ENUM(NetworkStatus, Offline = 0, PendingVerification = 1, Error = 2, Mismatch = 3, NetVerified = 4)

// Whether the game can reach its service.
class InternetReachability : public Singleton<InternetReachability> {
 public:
  NetworkStatus Status() const { return status; }
  // Looks anew; the status tells what came of it. A service within the game can be reached at once.
  void Verify();

 private:
  Task<> Probe();

  NetworkStatus status = NetworkStatus::Offline;
};
