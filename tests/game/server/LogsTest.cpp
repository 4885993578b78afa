#include <gmock/gmock.h>

#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/server/SystemManager.h"
#include "liveops/ads/AdvertisementOriginType.h"
#include "server/database/SqliteStore.h"
#include "tests/game/server/OnlineGame.h"
#include "tests/server/ServerElsewhere.h"

namespace {

// What the service has been told, each with its path before it.
std::vector<std::string> Logged(Store& store) {
  std::vector<std::string> entries;
  store.Run([&](Database& database) {
    for (const SqlRow& row : database.Run("SELECT path, entry FROM logs ORDER BY created, path"))
      entries.push_back(row[0] + " " + row[1]);
  });
  return entries;
}

}  // namespace

using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::Not;

TEST(UsageLogs, TellOfWhatIsDearOnTheDayOfKorea) {
  OnlineGame game;
  SystemManager::SetSeverTime("2026-12-24 00:30:00");
  CurrencyModel::Add(CurrencyType::Ruby, 5, "Gift");
  InventoryModel::AddInventoryItem("Gold", 5, "Gift");
  auto& server = FirebaseManager::Instance();
  server.LogNewUserEvent(1);
  server.LogNewUserEvent(1);
  server.LogNewUserEventQuest(7);
  server.LogEventAdvertisement(AdvertisementOriginType::Store);
  server.LogEventAdvertisement(AdvertisementOriginType::None);
  server.LogEvent("fair", "visitors", 12);
  EXPECT_EQ(server.GetDateStringForLog(Date(2026, 12, 23, 15, 4), true), "20261224000400");
  game.End();
  SqliteStore store(game.File("server.db"));
  const auto entries = Logged(store);
  EXPECT_THAT(entries, Contains(AllOf(HasSubstr("log_currency/log_currency/Currency_20261224"),
                                      HasSubstr(R"("currency_id":"Ruby","currency_count":5)"),
                                      HasSubstr(R"("total":5,)"), HasSubstr(R"("server":"db2")"))));
  EXPECT_THAT(entries, Not(Contains(HasSubstr("\"Gold\""))));
  EXPECT_THAT(entries, Contains(HasSubstr("타이틀")).Times(1));
  EXPECT_THAT(entries, Contains(HasSubstr("메인업적7")));
  EXPECT_THAT(entries, Contains(HasSubstr("advertisement_action")).Times(1));
  EXPECT_THAT(entries, Contains(HasSubstr(R"("visitors":12)")));
}

TEST(UsageLogs, OfTheLastMomentsReachAServerElsewhere) {
  ServerElsewhere server;
  OnlineGame game;
  game.Run(1);
  CurrencyModel::Add(CurrencyType::Ruby, 5, "Gift");
  game.State().SaveAll();
  game.End();
  EXPECT_THAT(Logged(server.store), Contains(HasSubstr("\"Gift\"")));
}
