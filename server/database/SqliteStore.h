#pragma once

#include <condition_variable>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "server/database/Store.h"

// One file. Waiting for the disk takes longer than all else, so whoever comes meanwhile shares the
// next commit: the first of them does the work of all.
class SqliteStore : public Store {
 public:
  // Made if it is missing, readable by its owner only. Throws a DatabaseDamaged for a file that can
  // only be put aside. Whoever may not begin a game leaves all files alone that hold none, and does
  // not read through the whole of it first.
  explicit SqliteStore(const std::string& path, bool mayBegin = true);
  ~SqliteStore() override;

  void Run(const std::function<void(Database&)>& work) override;

 private:
  class Connection;
  struct Job {
    const std::function<void(Database&)>& work;
    std::exception_ptr failure;
    bool isDone = false;
  };
  void Commit(const std::vector<Job*>& jobs);

  std::unique_ptr<Connection> connection;
  std::mutex mutex;
  std::condition_variable changed;
  std::vector<Job*> waiting;
  bool isBusy = false;
};
