#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "game/items/CurrencyModel.h"
#include "tests/game/SavedGame.h"

namespace {

using enum CurrencyType;

class Currencies : public testing::Test {
 protected:
  static std::string Held() {
    std::string text;
    for (const auto type : {Gold, Ruby, Dice})
      text += std::to_string(CurrencyModel::GetCount(type)) + " ";
    return text;
  }

  SavedGame game;
};

}  // namespace

TEST_F(Currencies, APriceBelowNothingIsRefused) {
  CurrencyModel::Add(Ruby, 80, "test");
  const LogCapture log;
  EXPECT_FALSE(CurrencyModel::Spend(Ruby, -50, "test", false));
  EXPECT_FALSE(CurrencyModel::Spend(Gold, -50, "test", false));
  EXPECT_EQ(Held(), "1000 80 0 ");
  EXPECT_EQ(log.Count(LogLevel::Error), 2);
}

TEST_F(Currencies, MoreGoldThanANumberHoldsIsCountedAsTheLargest) {
  CurrencyModel::Add(Gold, BigInteger::Pow10(30), "test");
  EXPECT_EQ(CurrencyModel::GetCount(Gold), INT64_MAX);
  EXPECT_TRUE(CurrencyModel::IsPurchasable(Gold, BigInteger::Pow10(30)));
  EXPECT_TRUE(CurrencyModel::Spend(Gold, BigInteger::Pow10(30), "test", false));
  EXPECT_EQ(CurrencyModel::GetCount(Gold), 1000);
}

TEST_F(Currencies, WhatIsNoCurrencyBuysNothing) {
  for (const auto type : {NONE, End}) EXPECT_FALSE(CurrencyModel::IsPurchasable(type, 0));
  EXPECT_FALSE(CurrencyModel::IsPurchasable("Weapon1", 0));
  EXPECT_TRUE(CurrencyModel::IsPurchasable("MissionShopCoin", 0));
}

TEST_F(Currencies, WhoeverWatchesOneHearsHowItStandsAndWhyItChanges) {
  std::vector<std::string> heard;
  const CurrencyModel::Listener listener = [&](int64_t count, int64_t added, std::string_view why) {
    heard.push_back(std::to_string(count) + " " + std::to_string(added) + " " + std::string(why));
  };
  CurrencyModel::Subscribe(Dice, listener);
  CurrencyModel::Add(Dice, 3, "Quest");
  CurrencyModel::UnSubscribe(Dice, listener);
  CurrencyModel::Add(Dice, 3, "Quest");
  CurrencyModel::Subscribe(Gold, listener);
  EXPECT_EQ(heard, (std::vector<std::string>{"0 0 ", "3 3 Quest", "1000 0 "}));
}
