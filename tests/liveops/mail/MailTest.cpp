#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserMail.h"
#include "liveops/mail/MailModel.h"
#include "server/database/SqliteStore.h"
#include "server/program/Operator.h"
#include "tests/game/server/OnlineGame.h"
#include "tests/server/SlowLink.h"

namespace {

// A service that tells only whether letters wait, not which.
class OlderLink : public LocalLink {
 public:
  using LocalLink::LocalLink;
  ServerAnswer Ask(const ServerRequest& request) override {
    if (request.function != "watch") return LocalLink::Ask(request);
    return {Outcome::Done, R"({"isMailAlarm": true})"};
  }
};

class Mail : public testing::Test {
 protected:
  void Send(const char* item, const char* amount) {
    SqliteStore store(game.File("server.db"));
    Operator::Run(store, std::vector<std::string>{"mail", "all", item, amount, "Hello"},
                  DateTimeUtil::Now());
  }
  size_t Fetch() {
    MailModel::Sync({});
    game.Run(0.3);
    return MailModel::GetList().size();
  }
  static int64_t Rubies() { return CurrencyModel::GetCount(CurrencyType::Ruby); }

  OnlineGame game;
};

}  // namespace

TEST_F(Mail, BringsWhatIsInItOnce) {
  Send("Ruby", "5");
  ASSERT_EQ(Fetch(), 2u);
  const auto mails = MailModel::GetList();
  EXPECT_EQ(mails[0].Text(), "Hello") << "the next to expire stands first";
  size_t kinds = 0;
  MailModel::Receive(mails[0].Id, [&](const auto& rewards) { kinds = rewards.size(); });
  game.Run(0.3);
  EXPECT_EQ(kinds, 1u);
  EXPECT_EQ(Rubies(), 5);
  EXPECT_EQ(Fetch(), 1u) << "also before the save has arrived";
  game.Run(3);
  EXPECT_EQ(Fetch(), 1u);
  EXPECT_TRUE(game.State().receivedMails.empty());
  game.Run(5);
  const bool& isCalled = FirebaseManager::Instance().isMailAlarm;
  EXPECT_TRUE(isCalled);
  MailModel::ReceiveAll({});
  for (int tenth = 0; tenth < 80; ++tenth) {
    game.Run(0.1);
    if (MailModel::GetList().empty()) EXPECT_FALSE(isCalled) << "nothing waits for him any more";
  }
  EXPECT_EQ(Rubies(), 305);
  game.Restart();
  EXPECT_EQ(Fetch(), 0u);
  EXPECT_EQ(Rubies(), 305);
}

TEST_F(Mail, BringsItOnceToWhoeverAskedAgainBecauseTheServerWasSlow) {
  ASSERT_EQ(Fetch(), 1u);
  const std::string id = MailModel::GetList()[0].Id;
  auto slow = std::make_unique<SlowLink>(game.File("server.db"), "fun_receiveMailBox");
  SlowLink& link = *slow;
  FirebaseManager::Instance().Connect(std::move(slow));
  const LogCapture quiet;
  int answers = 0;
  const auto ask = [&] { MailModel::Receive(id, [&](const auto&) { ++answers; }); };
  ask();
  game.Run(11);
  EXPECT_EQ(answers, 1) << "he is told that it failed";
  ask();
  link.Answer();
  game.Run(0.3);
  EXPECT_EQ(answers, 3);
  EXPECT_EQ(Rubies(), 300);
}

TEST_F(Mail, IsAnnouncedByAnOlderServerToo) {
  game.Run(1);
  FirebaseManager::Instance().Connect(std::make_unique<OlderLink>(game.File("server.db")));
  game.Run(6);
  EXPECT_TRUE(FirebaseManager::Instance().isMailAlarm);
}

TEST_F(Mail, IsOfferedAgainToWhoeverDiedBeforeHeSaved) {
  ASSERT_EQ(Fetch(), 1u);
  const std::string id = MailModel::GetList()[0].Id;
  game.State().stopSave = true;
  MailModel::Receive(id, {});
  game.Run(1);
  EXPECT_EQ(Rubies(), 300);
  game.Restart();
  EXPECT_EQ(Rubies(), 0);
  EXPECT_EQ(Fetch(), 1u);
}

TEST_F(Mail, KeptOnTheDeviceIsOpenedWithoutTheServersKnowledge) {
  auto& system = *Tandrel::GameManager::Instance().mailSystem;
  const auto keep = [&](const char* id, int64_t amount) {
    UserMail mail(id);
    mail.RewardType = "Ruby";
    mail.RewardAmount = amount;
    mail.ExpiryDate = DateTimeUtil::Now() + Duration::OfMinutes(1);
    mail.IsRead = mail.IsClaimed = true;
    system.localMailItems.push_back(MailItem::CreateMailFromLocal(mail));
  };
  ASSERT_EQ(Fetch(), 1u);
  keep("here", 5);
  keep("there", 7);
  ASSERT_EQ(MailModel::GetList().size(), 3u);
  MailModel::Receive("here", {});
  EXPECT_EQ(Rubies(), 5);
  // The welcome lies here, and still at the server.
  system.MergeServerMailsToLocal();
  MailModel::ReceiveAll({});
  game.Run(1);
  EXPECT_EQ(Rubies(), 5 + 7 + 300);
  EXPECT_TRUE(MailModel::GetList().empty());
  game.Run(3);
  EXPECT_EQ(Fetch(), 0u);

  keep("old", 5);
  keep("unread", 5);
  MailModel::MarkRead("old");
  for (MailItem& mail : system.localMailItems)
    mail.ReceivedDate = DateTimeUtil::Now() - Duration::OfDays(16);
  system.CleanUpOldMails();
  ASSERT_EQ(system.localMailItems.size(), 1u);
  EXPECT_EQ(system.localMailItems[0].Id, "unread");
}
