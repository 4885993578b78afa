#include "liveops/store/PocketStore.h"

#include <algorithm>

#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "engine/system/Storage.h"
#include "framework/time/Renewal.h"
#include "framework/time/ScheduleSystem.h"
#include "server/Secret.h"

namespace {

const Duration untilPaidLater = Duration::OfMinutes(1);

std::string BookPath() { return StorageFolder() + "/orders.json"; }

int MonthOf(Date date) {
  const Date korean = DateTimeUtil::ToKST(date);
  return korean.Year() * 100 + korean.Month();
}
Date StartOf(int month) {
  month = std::clamp(month, 101, 999912);
  return {month / 100, month % 100, 1, 0, 0, 0, DateTimeUtil::koreanOffset};
}

}  // namespace

std::unique_ptr<PaymentService> PaymentService::ForThisBuild() {
  return std::make_unique<PocketStore>();
}

PocketStore::PocketStore() {
  try {
    if (const auto text = ReadFile(BookPath())) ReadJson(*text, book);
    // Noted at once, for whoever buys nothing this month saves it. What cannot be read stays as it
    // is.
    BeginMonth();
  } catch (const std::exception& error) {
    Log::Error("the store's orders cannot be read: " + std::string(error.what()));
  }
}

bool PocketStore::Save() const { return ReplaceFile(BookPath(), WriteJson(book)); }

void PocketStore::BeginMonth() {
  const Date last = Renewal::Nearest(Period::Month, StartOf(book.month));
  const bool isNew = Renewal::IsDue(Period::Month, last);
  const int month = MonthOf(isNew ? DateTimeUtil::Now() : last);
  if (book.month == month) return;
  const bool isFirst = book.month == 0;
  if (isNew) book.spent = isFirst ? 0 : std::clamp(book.spent - moneyPerMonth, -moneyPerMonth, 0);
  book.month = month;
  Save();
}

int PocketStore::Left() {
  BeginMonth();
  return std::max(moneyPerMonth - book.spent, 0);
}

void PocketStore::Begin(Listener hear) {
  listener = std::move(hear);
  for (const Order& order : std::vector(book.orders)) HandOver(order);
}

void PocketStore::HandOver(const Order& order) {
  const Date paid = DateTimeUtil::ToDateTime(order.paid);
  const auto tell = [order](PocketStore& self) { self.listener.onPaid({order.id, order.pid}); };
  if (paid <= DateTimeUtil::Now())
    tell(*this);
  else
    Orvik::ScheduleSystem::Instance().AddSchedule(paid, {this, tell});
}

void PocketStore::Buy(const PaidGoods& goods) {
  const bool isAsked = Answers<PaymentWanted>::Ask(
      {goods, Left(), {this, [goods](PocketStore& self, PaymentChoice choice) {
                         self.Choose(goods, choice);
                       }}});
  if (!isAsked) listener.onRefused(goods.pid);
}

void PocketStore::Choose(const PaidGoods& goods, PaymentChoice choice) {
  const bool isBought = choice != PaymentChoice::Cancel && choice != PaymentChoice::Refuse;
  if (!isBought || goods.price > Left()) return listener.onRefused(goods.pid);
  const Date paid =
      DateTimeUtil::Now() + (choice == PaymentChoice::PayLater ? untilPaidLater : Duration());
  const Order order{MakeSecret(12), goods.pid, paid.UtcTicks()};
  book.spent += goods.price;
  book.orders.push_back(order);
  // An order that the next start could not find would be lost if the game died now.
  if (!Save()) {
    book.spent -= goods.price;
    book.orders.pop_back();
    return listener.onRefused(goods.pid);
  }
  HandOver(order);
  if (choice == PaymentChoice::PayTwice) HandOver(order);
}

bool PocketStore::IsPending(const std::string& pid) {
  return std::ranges::any_of(book.orders, [&](const Order& order) {
    return order.pid == pid && DateTimeUtil::NowTicks() < order.paid;
  });
}

void PocketStore::Finish(const std::string& orderId) {
  if (std::erase_if(book.orders, [&](const Order& order) { return order.id == orderId; }) > 0)
    Save();
}
