#pragma once

#include <functional>
#include <memory>
#include <string>

// Goods, as the store of a platform knows them.
struct PaidGoods {
  std::string pid;
  std::string title;
  int price = 0;  // cents
};
struct PaidOrder {
  std::string id;
  std::string pid;
};

// The store of a platform. It keeps its orders itself, and hands each over again and again until it
// has been finished: at every start, and sometimes twice.
class PaymentService {
 public:
  // Both may be called late, and from any thread.
  struct Listener {
    std::function<void(const PaidOrder& order)> onPaid;
    std::function<void(const std::string& pid)> onRefused;
  };

  virtual ~PaymentService() = default;

  // What nobody has finished comes at once.
  virtual void Begin(Listener listener) = 0;
  virtual void Buy(const PaidGoods& goods) = 0;
  // Whether he has ordered it, and it is neither paid nor refused.
  virtual bool IsPending(const std::string& pid) = 0;
  virtual void Finish(const std::string& orderId) = 0;

  // The one that belongs to this build.
  static std::unique_ptr<PaymentService> ForThisBuild();
};
