#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"
#include "framework/saved/RecordPtr.h"
#include "progression/gacha/GachaAds.h"
#include "progression/gacha/GachaPools.h"
#include "tables/gacha/GachaType.h"

class UserInfoGacha;
enum class CurrencyType : int;

ENUM(GachaCountType, None = -1, Advertise = 0, ten = 1, ThirtyFive = 2, End = 3)

// Draws of random gear, for tickets, rubies or watched ads. The more the player draws of a kind,
// the better the pool that the next draws come from.
class GachaModel : public GachaPools, public GachaAds {
 public:
  struct Drawn {
    std::string identifier;
    // He did not have it before.
    bool isNew;
    // Its pool gives it to one in a hundred, or fewer.
    bool isLucky = false;
  };
  // What pays for so many draws now; of no currency when nothing does.
  struct Payment {
    CurrencyType currency;
    int64_t price;
    int draws;
  };

  // --- How far the player has come with a kind ---

  static RecordPtr<UserInfoGacha> GetGachaLevel(GachaType type);
  static RecordPtr<UserInfoGacha> GetInfo(GachaType type);
  static int64_t GetUserLevel(GachaType type);
  static int64_t GetUserExp(GachaType type);
  static int64_t GetPlayAdCount(GachaType type);
  static void AddExp(GachaType type, int64_t exp);

  // --- Draws ---

  static std::string GetNowRandomGroup(GachaType type);
  // So many items of that kind, drawn but not given; none when there is nothing to draw.
  static std::vector<std::string> GetGachaItems(GachaType type, int count);
  // Draws them and gives them to the player.
  static std::vector<Drawn> GetGachaResult(GachaType type, int count);

  static Payment GetPayment(GachaType type, int count);
  static bool IsPurchasable(GachaType type, GachaCountType countType);
  // Pays, draws, gives and tells of it (GachaDrawn); the callback runs when the player has seen
  // enough. Tickets pay before rubies: of ten, as many as he has. False, and nothing changed, when
  // he cannot pay or nothing can be drawn. What an ad has paid for is free.
  static bool GoGacha(GachaType type, bool isPaid, int count, bool isAuto, bool isSkip,
                      Callback<void()> callback);
  // The next of those that go on by themselves. Whoever began with tickets does not go on with
  // rubies unasked.
  static bool GoAutoGacha(GachaType type, bool isTicket, bool isSkip, Callback<void()> callback);
};

// A draw was paid for, and the player has what it gave.
struct GachaDrawn {
  GachaType gacha;
  const std::vector<GachaModel::Drawn>& results;
  CurrencyType paidWith;
  // More follow by themselves.
  bool isAuto;
  // All is shown at once.
  bool isSkip;
  // The player has seen enough.
  Callback<void()> onClosed;
};
