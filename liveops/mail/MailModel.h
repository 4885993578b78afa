/*
 * Passes each call on to the MailSystem of the game manager and keeps no state of its own.
 */
#pragma once

#include "liveops/mail/MailSystem.h"

// The player's letters, for screens.
class MailModel {
 public:
  static void Sync(Callback<void(bool)> onComplete) { System().SyncMails(std::move(onComplete)); }
  static std::vector<MailItem> GetList() { return System().GetMails(); }
  // The pointer looks into the system's own list. Do not keep it over a sync, a claim or GetList,
  // which can remove the letter.
  static const MailItem* GetMail(std::string_view id) { return System().FindMail(id); }
  static void MarkRead(std::string_view id) { System().MarkRead(id); }
  static void Receive(const std::string& id,
                      Callback<void(const MailSystem::Rewards&)> onComplete) {
    System().ClaimMail(id, std::move(onComplete));
  }
  static void ReceiveAll(Callback<void(const MailSystem::Rewards&)> onComplete) {
    System().ClaimAllMails(std::move(onComplete));
  }

 private:
  static MailSystem& System();
};
