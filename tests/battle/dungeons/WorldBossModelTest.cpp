#include <gtest/gtest.h>

#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/WorldBossModel.h"
#include "engine/core/Time.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/save/parts/SavedStage.h"
#include "game/save/records/WorldBossInfo.h"
#include "game/server/ServerDate.h"
#include "liveops/mail/MailModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"
#include "tables/dungeons/DB_DungeonWorldBossRival.h"
#include "tests/game/server/OnlineGame.h"

namespace {

// By the game's clock, and by that of its own service.
void Go(Date date) {
  Time::ShiftDevice((date - ServerDate::OfDevice()).TotalSeconds());
  DateTimeUtil::SetServerTime(date);
}

}  // namespace

TEST(WorldBossModel, ForgetsNothingAndBringsWhatThePlaceEarns) {
  OnlineGame game;
  const Date tuesday = DateTimeUtil::GetNextWeekStart() + Duration::OfHours(30);
  Go(tuesday);
  WorldBossModel::SetDamage(1e40);
  WorldBossModel::SetDamage(5);
  game.Run(3);
  const auto mine = [] { return DungeonModel::GetMyWorldBossInfo(); };
  EXPECT_EQ(mine().ranking, 1);
  game.Restart();
  Go(tuesday + Duration::OfDays(1));
  EXPECT_EQ(mine().damageScore, 1e40);

  // Another device knows nothing of it, and looking there is no fight.
  *SavedStage::Instance().worldBoss = {};
  for (int times = 0; times < 2; ++times) {
    WorldBossModel::AskRanking();
    game.Run(0.3);
  }
  EXPECT_EQ(mine().damageScore, 1e40);
  const auto& ranking = WorldBossModel::GetRanking();
  ASSERT_EQ(ranking.size(), 1 + DB_DungeonWorldBossRival::FindEntities().size());
  EXPECT_EQ(ranking[0].damage, 1e40);
  EXPECT_EQ(ranking[1].rank, 2) << "the strongest ally";

  Go(tuesday + Duration::OfDays(2));
  MailModel::Sync({});
  game.Run(0.3);
  ASSERT_EQ(MailModel::GetList().size(), 2u) << "the welcome, and one day's";
  const OrderedMap<int64_t> earned = DungeonModel::GetRankingData(1)->dailyReward();
  const auto& [item, amount] = *earned.begin();
  const CurrencyType currency = CurrencyModel::ToCurrencyType(item);
  const int64_t before = CurrencyModel::GetCount(currency);
  for (const MailItem& mail : MailModel::GetList())
    if (mail.RewardType != "Ruby") MailModel::Receive(mail.Id, {});
  game.Run(0.3);
  EXPECT_EQ(CurrencyModel::GetCount(currency) - before, amount);
}
