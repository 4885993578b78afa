#pragma once

#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/core/Object.h"
#include "liveops/store/PaymentService.h"

// What the player says to an order. The last three are for developers.
ENUM(PaymentChoice, Cancel, Buy, Refuse, PayLater, PayTwice)

// The store asks whether he buys. It takes no money, and says so.
struct PaymentWanted {
  PaidGoods goods;
  // Of his pocket money, in cents. Less than the price, and he cannot buy.
  int left;
  Callback<void(PaymentChoice)> onChoice;
};

// Stands where a platform's store will be: he pays with pocket money, of which there is some each
// month, so that a shop for nothing does not spoil the game. What he saves in one month he has in
// the next, for the dearest things. Its orders have a file of their own, as a platform keeps them
// apart from the save.
class PocketStore : public PaymentService, public Object {
 public:
  static constexpr int moneyPerMonth = 1500;

  PocketStore();

  void Begin(Listener listener) override;
  void Buy(const PaidGoods& goods) override;
  bool IsPending(const std::string& pid) override;
  void Finish(const std::string& orderId) override;

 private:
  struct Order {
    std::string id;
    std::string pid;
    // When it is paid, in UTC ticks.
    int64_t paid = 0;
    FIELDS(id, pid, paid)
  };
  struct Book {
    // Of the year 2026, December is 202612.
    int month = 0;
    // Less than nothing: he has saved it the month before.
    int spent = 0;
    std::vector<Order> orders;
    FIELDS(month, spent, orders)
  };

  void Choose(const PaidGoods& goods, PaymentChoice choice);
  // At once, or when it is paid.
  void HandOver(const Order& order);
  int Left();
  void BeginMonth();
  bool Save() const;

  Book book;
  Listener listener;
};
