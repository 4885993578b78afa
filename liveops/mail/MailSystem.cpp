/*
 * Keeps two lists of letters, those on the device and those the server last sent, and pays out
 * what they bring. SyncMails fills the server's list; claims give the rewards and add the ids to
 * receivedMails in the save. That record ties it together: IsTaken reads it when a list is built
 * and when the server answers a claim, so that a letter is not paid again. Answers come later
 * through callbacks, each of which first hides the loading screen that the request has shown.
 */
#include "liveops/mail/MailSystem.h"

#include <algorithm>

#include "battle/dungeons/WorldBossModel.h"
#include "engine/core/Log.h"
#include "framework/time/DateTimeUtil.h"
#include "framework/util/SystemUtil.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedPurchase.h"
#include "game/save/records/UserMail.h"
#include "game/scenes/LoadingManager.h"
#include "game/server/FirebaseManager.h"
#include "game/text/StringUtil.h"

namespace {

bool IsTaken(std::string_view id) { return SavedPurchase::Instance().HasReceivedMail(id); }

// Asks the world boss first, whose items may stand for several others, and otherwise takes the
// item as it is. An empty result means that the item is unknown here: a sync then leaves the
// letter out, and ClaimAllMails neither pays nor names it.
OrderedMap<BigInteger> RewardOf(std::string_view item, const BigInteger& amount) {
  MailSystem::Rewards rewards;
  for (const auto& [earned, count] : WorldBossModel::RewardOf(item, amount.ToInt64()))
    InventoryModel::AddItemInResult(rewards, earned, BigInteger(count));
  if (!rewards.empty()) return rewards;
  InventoryModel::AddItemInResult(rewards, item, amount);
  return InventoryModel::Get(rewards.begin()->first) ? rewards : MailSystem::Rewards();
}

// Gives what is in them, and has the save name them: both are stored together.
void Take(const std::vector<std::string>& ids, const MailSystem::Rewards& rewards) {
  auto& player = SavedPurchase::Instance();
  for (const auto& [item, amount] : rewards) InventoryModel::AddInventoryItem(item, amount, "Mail");
  player.receivedMails.insert(player.receivedMails.end(), ids.begin(), ids.end());
  player.SaveToServer(SaveType::Purchase, SavePriority::Now);
  FirebaseManager::Instance().CheckMails();
}

// The instant of expiry itself already counts as over.
bool IsOpen(const MailItem& mail) {
  return !mail.IsClaimed && mail.ExpiryDate > DateTimeUtil::Now();
}

}  // namespace

std::string MailItem::Text() const {
  using Tandrel::StringUtil;
  // One for a place names it.
  return StringUtil::IsNullOrEmpty(Message, true)
             ? StringUtil::GetString(Message_Idx, RewardAmount.ToString())
             : Message;
}

OrderedMap<BigInteger> MailItem::Reward() const { return RewardOf(RewardType, RewardAmount); }

MailItem MailItem::CreateMailItemFromServerData(const FResult_GetUserMailBoxItem& data) {
  MailItem mail;
  mail.Id = data.idx;
  mail.Message = data.message;
  mail.Message_Idx = data.message_idx;
  mail.RewardType = data.item_id;
  // What is no number brings nothing; the letter itself can still be read.
  if (const auto amount = BigInteger::Parse(data.count)) mail.RewardAmount = *amount;
  mail.SentFrom = "Server";
  mail.ReceivedDate = DateTimeUtil::Now();
  // The server tells the seconds left, not a date: 3600 received at 12:00 by the device gives
  // 13:00.
  mail.ExpiryDate = mail.ReceivedDate + Duration::OfSeconds(data.remaining_time);
  mail.IsAd = data.is_ad == 1;
  return mail;
}

MailItem MailItem::CreateMailFromLocal(const UserMail& kept) {
  MailItem mail;
  mail.Id = kept.identifier;
  mail.Message = kept.Message;
  mail.RewardType = kept.RewardType;
  mail.RewardAmount = kept.RewardAmount;
  mail.SentFrom = "Local";
  // The age that CleanUpOldMails looks at therefore runs from when this item was made, not from
  // when the letter was first kept.
  mail.ReceivedDate = DateTimeUtil::Now();
  mail.ExpiryDate = kept.ExpiryDate;
  return mail;
}

void MailSystem::SyncMails(Callback<void(bool)> onComplete) {
  LoadingManager::Instance().Show(false);
  // Set when asking, so an attempt that fails counts as well.
  lastSyncTime = DateTimeUtil::Now();
  const auto take = [onComplete](MailSystem& self, const FResult_GetUserMailBox& reply) {
    LoadingManager::Instance().Hide();
    // Those that the server has let go of need not be named any more.
    std::erase_if(SavedPurchase::Instance().receivedMails, [&](const std::string& taken) {
      return std::ranges::find(reply.result, taken, &FResult_GetUserMailBoxItem::idx) ==
             reply.result.end();
    });
    // Has to skip what is taken but still listed. With a and b taken and a reply of b and c, the
    // name of a is dropped, b stays named and hidden, and c can be shown.
    self.OnMailListReceived(reply.result);
    onComplete(true);
  };
  const auto fail = [onComplete](MailSystem& self) {
    LoadingManager::Instance().Hide();
    // Only the server's letters go; those on the device stay and can be claimed without an answer.
    self.serverMailItems.clear();
    onComplete(false);
  };
  FirebaseManager::Instance().fun_getUserMailBox({this, take}, {this, fail});
}

void MailSystem::OnMailListReceived(const std::vector<FResult_GetUserMailBoxItem>& mails) {
  // Emptied first, so that Find below meets only letters on the device and those already added
  // from this reply. The items are built anew, so marks such as IsRead do not outlast a sync.
  serverMailItems.clear();
  for (const auto& mail : mails) {
    if (IsTaken(mail.idx) || Find(mail.idx)) continue;
    const MailItem item = MailItem::CreateMailItemFromServerData(mail);
    // What only a newer version knows waits for it.
    if (!item.Reward().empty()) serverMailItems.push_back(item);
  }
}

std::vector<MailItem> MailSystem::GetMails() {
  std::vector<MailItem> open;
  for (auto* list : {&localMailItems, &serverMailItems}) {
    // Asking for the list also removes claimed and expired letters from the stored lists, which
    // ends pointers got from Find or FindMail.
    std::erase_if(*list, [](const MailItem& mail) { return !IsOpen(mail); });
    for (const MailItem& mail : *list)
      if (std::ranges::find(open, mail.Id, &MailItem::Id) == open.end()) open.push_back(mail);
  }
  // What expires soonest comes first; at the same instant the device's letters stay ahead of the
  // server's.
  std::ranges::stable_sort(open, {}, &MailItem::ExpiryDate);
  return open;
}

MailItem* MailSystem::Find(std::string_view id) {
  for (auto* list : {&localMailItems, &serverMailItems}) {
    const auto found = std::ranges::find(*list, id, &MailItem::Id);
    if (found != list->end()) return &*found;
  }
  return nullptr;
}

const MailItem* MailSystem::FindMail(std::string_view id) const {
  // Find changes nothing itself, and the result is const again, so the cast only spares a second
  // search.
  return const_cast<MailSystem*>(this)->Find(id);
}

void MailSystem::MarkRead(std::string_view id) {
  if (MailItem* mail = Find(id)) mail->IsRead = true;
}

// For an unknown or closed letter onComplete is not called.
void MailSystem::ClaimMail(const std::string& id, Callback<void(const Rewards&)> onComplete) {
  MailItem* mail = Find(id);
  if (!mail) return Log::Error("there is no letter " + id);
  if (!IsOpen(*mail)) return;
  // Marked before the server is asked, so that a second claim stops at IsOpen while the first one
  // waits. Failure takes the mark back.
  mail->IsClaimed = true;
  const Rewards rewards = mail->Reward();
  if (std::ranges::find(localMailItems, id, &MailItem::Id) != localMailItems.end()) {
    // The server may know nothing of it.
    Take({id}, rewards);
    return onComplete(rewards);
  }
  LoadingManager::Instance().Show(false);
  // The id, the rewards and the callback are copied, because the answer may come when this call is
  // long over and the letter has left its list.
  const auto take = [=](MailSystem& self, const FResult_ReceiveMailBox& reply) {
    LoadingManager::Instance().Hide();
    // He may have tried again while the first answer was on its way.
    const bool isNew = !IsTaken(id);
    // Has to come before the new list is taken up: the id is then among the taken ones, and a
    // reply that still holds the letter does not bring it back.
    if (isNew) Take({id}, rewards);
    self.OnMailListReceived(reply.result);
    onComplete(isNew ? rewards : Rewards());
  };
  const auto fail = [=](MailSystem& self) {
    LoadingManager::Instance().Hide();
    // Looked up anew, since a sync or GetMails may have removed the letter in the meantime.
    if (MailItem* untouched = self.Find(id)) untouched->IsClaimed = false;
    onComplete({});
  };
  FirebaseManager::Instance().fun_receiveMailBox(id, {this, take}, {this, fail});
}

void MailSystem::ClaimAllMails(Callback<void(const Rewards&)> onComplete) {
  LoadingManager::Instance().Show(false);
  const auto take = [onComplete](MailSystem& self, const FResult_ReceiveAllMailBox& reply) {
    LoadingManager::Instance().Hide();
    Rewards rewards;
    std::vector<std::string> ids;
    // Gathers all rewards into one sum and notes the ids that were paid, so that Take can give and
    // save them in one go.
    const auto add = [&](const std::string& id, const Rewards& reward) {
      // A letter may lie here and there.
      if (reward.empty() || IsTaken(id) || std::ranges::find(ids, id) != ids.end()) return;
      for (const auto& [item, amount] : reward)
        Orvik::SystemUtil::AddItemInResult(rewards, item, amount);
      ids.push_back(id);
    };
    // The server's letters go first, so one that also lies on the device is paid by what the reply
    // says. They come from the reply and not from serverMailItems, which may be older.
    for (const auto& mail : reply.result) add(mail.idx, RewardOf(mail.item_id, mail.count));
    for (MailItem& mail : self.localMailItems) {
      if (!IsOpen(mail)) continue;
      // Marked even when add then skips it as a double, so that the copy on the device is closed
      // too.
      mail.IsClaimed = true;
      add(mail.Id, mail.Reward());
    }
    Take(ids, rewards);
    self.serverMailItems.clear();
    onComplete(rewards);
  };
  // Nothing was marked or given before the answer, so there is nothing to undo, and the device's
  // letters stay open as well.
  const auto fail = [onComplete] {
    LoadingManager::Instance().Hide();
    onComplete({});
  };
  FirebaseManager::Instance().fun_receiveAllMailBox({this, take}, fail);
}

// Once moved, a letter is claimed on the device alone, as ClaimMail does not ask the server for
// one it finds there. Where both lists hold an id, the device's copy stays with its marks.
void MailSystem::MergeServerMailsToLocal() {
  for (const MailItem& mail : serverMailItems)
    if (std::ranges::find(localMailItems, mail.Id, &MailItem::Id) == localMailItems.end())
      localMailItems.push_back(mail);
  serverMailItems.clear();
}

void MailSystem::CleanUpOldMails() {
  // Both must hold, read and old: if the duration were 7 days, a letter read on day 1 would go
  // after day 7, while an unread one would stay.
  const Date oldest = DateTimeUtil::Now() - expiryDurationForReadMails;
  std::erase_if(localMailItems,
                [&](const MailItem& mail) { return mail.IsRead && mail.ReceivedDate < oldest; });
}
