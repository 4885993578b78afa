#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Object.h"
#include "engine/core/OrderedMap.h"
#include "liveops/mail/MailItem.h"

struct FResult_GetUserMailBoxItem;

// The player's letters. The server has them; what he takes out of one is given at once, the save
// names the letter, and the server lets go of it when that save arrives. So nothing is lost or
// given twice, whatever dies in between.
class MailSystem : public Object {
 public:
  using Rewards = OrderedMap<BigInteger>;

  // Letters kept on the device are forgotten so long after they were read.
  MailSystem(Duration syncInterval, Duration expiryDurationForReadMails)
      : syncInterval(syncInterval), expiryDurationForReadMails(expiryDurationForReadMails) {}

  // Fetches them; false when the server does not answer.
  void SyncMails(Callback<void(bool)> onComplete);
  // Those that can be opened, the next to expire first.
  std::vector<MailItem> GetMails();
  // Null when there is none.
  const MailItem* FindMail(std::string_view id) const;
  void MarkRead(std::string_view id);
  // Called with what he got: nothing when it could not be had.
  void ClaimMail(const std::string& id, Callback<void(const Rewards&)> onComplete);
  void ClaimAllMails(Callback<void(const Rewards&)> onComplete);

  // --- Letters kept on the device: nothing sends any ---

  void MergeServerMailsToLocal();
  void CleanUpOldMails();

  std::vector<MailItem> serverMailItems;
  std::vector<MailItem> localMailItems;
  Date lastSyncTime;

 private:
  void OnMailListReceived(const std::vector<FResult_GetUserMailBoxItem>& mails);
  MailItem* Find(std::string_view id);

  const Duration syncInterval;
  const Duration expiryDurationForReadMails;
};
