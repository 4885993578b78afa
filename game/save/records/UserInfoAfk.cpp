/*
 * Gathers rewards and moves the time up to which they are paid. Both methods put lastSaveDate back
 * by the unpaid rest.
 */
#include "game/save/records/UserInfoAfk.h"

#include "framework/time/DateTimeUtil.h"

namespace {

// At 12:00:00 with a rest of 40 seconds this gives 11:59:20, so those 40 seconds count again next
// time.
int64_t TicksBefore(double seconds) {
  return (DateTimeUtil::Now() - Duration::OfSeconds(seconds)).UtcTicks();
}

}  // namespace

// lastRewardedDate copies lastSaveDate, which works because lastSaveDate is declared first.
UserInfoAfk::UserInfoAfk(std::string identifier)
    : identifier(std::move(identifier)),
      lastSaveDate(DateTimeUtil::NowTicks()),
      lastRewardedDate(lastSaveDate) {}

void UserInfoAfk::AddReward(const OrderedMap<int64_t>& items, const BigInteger& goldAmount,
                            double restSeconds) {
  gold.Add(goldAmount, "");
  for (const auto& [item, amount] : items) FindOrAddRecord(rewards, item)->Add(amount, "");
  lastSaveDate = TicksBefore(restSeconds);
}

void UserInfoAfk::SetRewarded(double restSeconds) {
  gold.Set(0, "");
  rewards.clear();
  lastRewardedDate = lastSaveDate = TicksBefore(restSeconds);
}
