#include "services/mail/MailSystem.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "framework/text/StringUtil.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/InventoryModel.h"
#include "game/save/UserInfoModel.h"
#include "game/scenes/LoadingManager.h"
#include "game/server/FirebaseManager.h"

namespace {

bool IsTaken(std::string_view id) {
  const auto& taken = UserInfoModel::Instance().receivedMails;
  return std::ranges::find(taken, id) != taken.end();
}

// Gives what is in them, and has the save name them: both are stored together.
void Take(const std::vector<std::string>& ids, const MailSystem::Rewards& rewards) {
  auto& player = UserInfoModel::Instance();
  for (const auto& [item, amount] : rewards) InventoryModel::AddInventoryItem(item, amount, "Mail");
  player.receivedMails.insert(player.receivedMails.end(), ids.begin(), ids.end());
  player.SaveToServer(SaveType::Purchase, SavePriority::Now);
}

bool IsOpen(const MailItem& mail) {
  return !mail.IsClaimed && mail.ExpiryDate > DateTimeUtil::Now();
}

}  // namespace

std::string MailItem::Text() const {
  return Message.empty() ? Tandrel::StringUtil::GetString(Message_Idx) : Message;
}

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
  mail.ExpiryDate = mail.ReceivedDate + Duration::OfSeconds(data.remaining_time);
  mail.IsAd = data.is_ad == 1;
  return mail;
}

void MailSystem::SyncMails(Callback<void(bool)> onComplete) {
  LoadingManager::Instance().Show(false);
  lastSyncTime = DateTimeUtil::Now();
  const auto take = [onComplete](MailSystem& self, const FResult_GetUserMailBox& reply) {
    LoadingManager::Instance().Hide();
    // Those that the server has let go of need not be named any more.
    std::erase_if(UserInfoModel::Instance().receivedMails, [&](const std::string& taken) {
      return std::ranges::find(reply.result, taken, &FResult_GetUserMailBoxItem::idx) ==
             reply.result.end();
    });
    self.OnMailListReceived(reply.result);
    onComplete(true);
  };
  const auto fail = [onComplete](MailSystem& self) {
    LoadingManager::Instance().Hide();
    self.serverMailItems.clear();
    onComplete(false);
  };
  FirebaseManager::Instance().fun_getUserMailBox({this, take}, {this, fail});
}

void MailSystem::OnMailListReceived(const std::vector<FResult_GetUserMailBoxItem>& mails) {
  serverMailItems.clear();
  for (const auto& mail : mails)
    if (!IsTaken(mail.idx) && !Find(mail.idx))
      serverMailItems.push_back(MailItem::CreateMailItemFromServerData(mail));
}

std::vector<MailItem> MailSystem::GetMails() {
  std::vector<MailItem> open;
  for (auto* list : {&localMailItems, &serverMailItems}) {
    std::erase_if(*list, [](const MailItem& mail) { return !IsOpen(mail); });
    for (const MailItem& mail : *list)
      if (std::ranges::find(open, mail.Id, &MailItem::Id) == open.end()) open.push_back(mail);
  }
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
  return const_cast<MailSystem*>(this)->Find(id);
}

void MailSystem::ClaimMail(const std::string& id, Callback<void(const Rewards&)> onComplete) {
  MailItem* mail = Find(id);
  if (!mail) return Log::Error("메일이 없습니다." + id);
  if (!IsOpen(*mail)) return;
  mail->IsClaimed = true;
  Rewards rewards;
  InventoryModel::AddItemInResult(rewards, mail->RewardType, mail->RewardAmount);
  LoadingManager::Instance().Show(false);
  const auto take = [=](MailSystem& self, const FResult_ReceiveMailBox& reply) {
    LoadingManager::Instance().Hide();
    Take({id}, rewards);
    self.OnMailListReceived(reply.result);
    onComplete(rewards);
  };
  const auto fail = [=](MailSystem& self) {
    LoadingManager::Instance().Hide();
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
    for (const auto& mail : reply.result) {
      if (IsTaken(mail.idx)) continue;
      InventoryModel::AddItemInResult(rewards, mail.item_id, mail.count);
      ids.push_back(mail.idx);
    }
    for (MailItem& mail : self.localMailItems) {
      if (!IsOpen(mail)) continue;
      mail.IsClaimed = true;
      InventoryModel::AddItemInResult(rewards, mail.RewardType, mail.RewardAmount);
    }
    Take(ids, rewards);
    self.serverMailItems.clear();
    onComplete(rewards);
  };
  const auto fail = [onComplete] {
    LoadingManager::Instance().Hide();
    onComplete({});
  };
  FirebaseManager::Instance().fun_receiveAllMailBox({this, take}, fail);
}

void MailSystem::MergeServerMailsToLocal() {
  for (const MailItem& mail : serverMailItems)
    if (std::ranges::find(localMailItems, mail.Id, &MailItem::Id) == localMailItems.end())
      localMailItems.push_back(mail);
  serverMailItems.clear();
}

void MailSystem::CleanUpOldMails() {
  const Date oldest = DateTimeUtil::Now() - expiryDurationForReadMails;
  std::erase_if(localMailItems,
                [&](const MailItem& mail) { return mail.IsRead && mail.ReceivedDate < oldest; });
}
