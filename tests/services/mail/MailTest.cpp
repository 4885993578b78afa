#include <gtest/gtest.h>

#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "server/database/SqliteStore.h"
#include "server/program/Operator.h"
#include "services/mail/MailModel.h"
#include "tests/game/server/OnlineGame.h"

namespace {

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
  MailModel::ReceiveAll({});
  game.Run(3);
  EXPECT_EQ(Rubies(), 305);
  game.Restart();
  EXPECT_EQ(Fetch(), 0u);
  EXPECT_EQ(Rubies(), 305);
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
