#pragma once

#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "server/database/Store.h"

// A PostgreSQL, which many servers may share. Each transaction has a connection to itself: joined
// commits of two servers would lock each other out.
class PostgresStore : public Store {
 public:
  // "postgresql://user@host/veldan"
  explicit PostgresStore(std::string address);
  ~PostgresStore() override;

  void Run(const std::function<void(Database&)>& work) override;

 private:
  class Connection;
  std::unique_ptr<Connection> TakeConnection();

  const std::string address;
  std::mutex mutex;
  std::vector<std::unique_ptr<Connection>> idle;
};
