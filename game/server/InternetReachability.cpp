#include "game/server/InternetReachability.h"

#include "engine/system/JsonValue.h"
#include "game/server/FirebaseManager.h"

void InternetReachability::Verify() {
  if (status == NetworkStatus::PendingVerification) return;
  status = NetworkStatus::PendingVerification;
  if (FirebaseManager::Instance().IsLocal())
    status = NetworkStatus::NetVerified;
  else
    Probe().Forget();
}

Task<> InternetReachability::Probe() {
  const ServerAnswer answer = co_await FirebaseManager::Instance().Ask("ping", JsonValue::Object());
  if (answer.outcome == Outcome::Unreachable)
    status = NetworkStatus::Offline;
  else if (answer.outcome != Outcome::Done)
    status = NetworkStatus::Error;
  else
    status = answer.text == "{}" ? NetworkStatus::NetVerified : NetworkStatus::Mismatch;
}
