#pragma once

#include "server/ServerRequest.h"
#include "server/database/Store.h"

// The game's back end: accounts, saves, mail, rankings and notices. A request in, an answer out. It
// keeps nothing of its own, so that many may stand before one database.
class Service {
 public:
  explicit Service(Store& store) : store(store) {}

  // May be called from several threads at once.
  ServerAnswer Handle(const ServerRequest& request);
  // For whoever has no room for the logs of years.
  void DropOldLogs(Date date);

 private:
  Store& store;
};
