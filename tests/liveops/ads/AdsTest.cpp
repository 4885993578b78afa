#include <gtest/gtest.h>

#include "engine/core/Answers.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "framework/time/ScheduleSystem.h"
#include "game/save/UserInfoModel.h"
#include "game/stats/StatusConnector.h"
#include "liveops/ads/AdModel.h"
#include "liveops/ads/AdvertisementSystem.h"
#include "liveops/ads/HouseAds.h"
#include "liveops/store/StoreModel.h"
#include "tests/game/SavedGame.h"

namespace {

class Ads : public testing::Test {
 protected:
  // How many ads ended well, and badly.
  int watched = 0, failed = 0;
  void Watch() {
    AdModel::Show(
        AdvertisementOriginType::Store, [this] { ++watched; }, [this] { ++failed; });
  }
  void Own(const char* right) {
    FindOrAddRecord(SavedGame::State().purchaseInfos, right)->value = 1;
  }

  SavedGame game{"FieldTest"};
};

double AttackDamage() { return StatusConnector::GetValue(FinalStatusType::AttackDamage); }

}  // namespace

TEST_F(Ads, ThatAreSkippedCountNothingOrTenADay) {
  Own("special_adskip");
  for (int i = 0; i < 10; ++i) Watch();
  EXPECT_EQ(watched, 10);
  EXPECT_EQ(AdModel::GetSpecialAdSkipCount(), 0);
  EXPECT_FALSE(AdModel::SpendSpecialAdSkip(1));
  game.PassDays(1);
  EXPECT_FALSE(AdModel::SpendSpecialAdSkip(11));
  EXPECT_TRUE(AdModel::SpendSpecialAdSkip(3));
  EXPECT_EQ(AdModel::GetSpecialAdSkipCount(), 7);
  Own("special_adremove");
  for (int i = 0; i < 20; ++i) Watch();
  EXPECT_EQ(watched, 30);
  EXPECT_EQ(AdModel::GetSpecialAdSkipCount(), INT64_MAX);
}

TEST_F(Ads, BringBuffsThatEndByThemselvesAndAreNotPushedAnew) {
  Own("special_adremove");
  const double before = AttackDamage();
  const auto begin = [](const char* buff) { AdModel::SetBuff(buff, {}, {}); };
  begin("AdBuff1");
  EXPECT_NEAR(AttackDamage(), before * 1.25, before * 1e-6);
  game.Run(60);
  begin("AdBuff1");
  EXPECT_EQ(AdModel::GetBuffEndTime("AdBuff1"), DateTimeUtil::Now() + Duration::OfMinutes(30));
  begin("AdBuff2");
  EXPECT_FALSE(AdModel::IsBuffON("AdBuff4"));
  begin("AdBuff3");
  EXPECT_TRUE(AdModel::IsBuffON("AdBuff4"));

  const auto& stat = StatusConnector::Instance()->GetStatus(FinalStatusType::AttackDamage);
  const auto running = stat->TimeBuffs();
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::advertisement);
  EXPECT_EQ(stat->TimeBuffs(), running);
  game.PassDays(31 / 1440.0);
  EXPECT_NEAR(AttackDamage(), before, before * 1e-6);
  EXPECT_FALSE(AdModel::IsBuffON("AdBuff4"));
  EXPECT_EQ(AdModel::GetBuffEndTick("AdBuff1"), 0);

  StoreModel::PurchaseSuccess("apecial_adbuff", {}, "", false);
  EXPECT_TRUE(AdModel::IsBuffON("AdBuff4"));
  EXPECT_NEAR(AttackDamage(), before * 1.25 * 1.2, before * 1e-6) << "from the moment he pays";
}
