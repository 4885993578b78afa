#pragma once

#include <chrono>
#include <condition_variable>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "server/database/Store.h"

class PostgresConnection;

// A PostgreSQL, which many servers may share. Each transaction has a connection to itself: joined
// commits of two servers would lock each other out.
class PostgresStore : public Store {
 public:
  static constexpr size_t usualConnections = 32;

  // "postgresql://user@host/veldan". There are only as many connections as are needed, and never
  // more than `most`; whoever finds none waits. Whoever may not begin a game leaves a database
  // alone that holds none.
  explicit PostgresStore(std::string address, size_t most = usualConnections, bool mayBegin = true);
  ~PostgresStore() override;

  void Run(const std::function<void(Database&)>& work) override;

 private:
  using Clock = std::chrono::steady_clock;
  struct Idle {
    std::unique_ptr<PostgresConnection> connection;
    Clock::time_point since;
  };
  struct Returner {
    PostgresStore* store;
    void operator()(PostgresConnection* connection) const { store->TakeBack(connection); }
  };
  using Lent = std::unique_ptr<PostgresConnection, Returner>;

  Lent Lend(Clock::time_point end);
  void TakeBack(PostgresConnection* connection);
  void CloseIdle(std::stop_token end);

  const std::string address;
  const size_t most;
  std::mutex mutex;
  std::condition_variable changed;
  std::vector<Idle> idle;
  // With those that are lent.
  size_t open = 0;
  bool isOpening = false;
  // There was none, and none could be had.
  bool isAway = false;
  Clock::time_point nextOpening;
  std::condition_variable_any ending;
  std::jthread closer;
};
