/*
 * Checks the saved records of town buildings by calling them directly, without a running game.
 * Each test builds one record, changes it through its own methods or through JSON, and reads back
 * public fields. The listener tests count calls, because subscribing itself already notifies.
 */
#include <gtest/gtest.h>

#include "engine/core/Time.h"
#include "framework/saved/RecordPtr.h"
#include "game/save/records/UserInfoBuildingFarm.h"
#include "game/save/records/UserInfoBuildingMarket.h"
#include "game/save/records/UserInfoBuildingStorage.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"

TEST(TownRecords, AnOfferIsBoughtOnceUntilTheMarketRefreshes) {
  UserInfoBuildingMarket market;
  market.OnRefresh({"Seed", "Ruby"});
  EXPECT_FALSE(market.OnPurchase("Gold"));
  EXPECT_TRUE(market.OnPurchase("Ruby"));
  EXPECT_FALSE(market.OnPurchase("Ruby"));
  EXPECT_EQ(market.purchasedItemList, (std::vector<std::string>{"Ruby"}));
  market.OnRefresh({"Ruby"});
  EXPECT_TRUE(market.OnPurchase("Ruby"));
  EXPECT_FALSE(market.OnPurchase("Seed"));
}

TEST(TownRecords, AnUpgradeThatIsDueTakesEffectAtOnce) {
  UserInfoBuildingWorldTree tree;
  int told = 0;
  tree.SubscribeChangeAction([&](UserInfoBuildingWorldTree&, std::string_view) { ++told; });
  const Date now = DateTimeUtil::Now();
  tree.Upgrade(2, now + Duration::OfHours(1), "Upgrade");
  EXPECT_EQ(tree.value, 0);
  EXPECT_EQ(tree.targetLevel, 2);
  // The same moment on a Korean clock.
  tree.Upgrade(3, DateTimeUtil::ToKST(now), "Upgrade");
  EXPECT_EQ(tree.value, 3);
  // One call came from subscribing and one from each Upgrade, the first of which only set a target
  // for an hour later.
  EXPECT_EQ(told, 3);
}

TEST(TownRecords, ANewListenerOfABuildingWakesAllOfThem) {
  UserInfoBuildingFarm farm("Farm1");
  int first = 0, second = 0;
  farm.SubscribeChangeAction([&](UserInfoBuildingFarm&, std::string_view) { ++first; });
  farm.SubscribeChangeAction([&](UserInfoBuildingFarm&, std::string_view) { ++second; });
  // The first listener hears its own subscription and then the second one's, so a listener must
  // cope with calls that bring no change.
  EXPECT_EQ(first, 2);
  EXPECT_EQ(second, 1);
}

TEST(TownRecords, ABuildingReadsItsOwnFieldsFromJson) {
  UserInfoBuildingStorage storage;
  UserInfoBuilding& building = storage;
  building.SetByJson(
      R"({"identifier":"Storage","value":4,"adCount":2,
          "productions":[{"produceType":"Seed","value":30,"isLocked":true}]})");
  EXPECT_EQ(storage.ToJson(), "4");
  EXPECT_EQ(storage.adCount, 2);
  ASSERT_EQ(storage.productions.size(), 1u);
  EXPECT_TRUE(storage.productions[0]->IsExist(30));
  // Empty text resets value to 0 but leaves adCount at 2, so it is no full reset of the record.
  building.SetByJson("");
  EXPECT_EQ(storage.value, 0);
  EXPECT_EQ(storage.adCount, 2);
  EXPECT_EQ(MakeRecordByJson<UserInfoBuildingWorldTree>(R"({"targetLevel":3})")->targetLevel, 3);
}
