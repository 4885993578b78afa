#pragma once

#include <functional>

#include "server/database/Database.h"

// Where the service keeps everything.
class Store {
 public:
  virtual ~Store() = default;

  // Does the work as one transaction. When this returns, all of it is on the disk; when it throws,
  // whatever the work or the disk threw, nothing has changed. The work may be done more than once,
  // and several threads may ask at the same time.
  virtual void Run(const std::function<void(Database&)>& work) = 0;
};
