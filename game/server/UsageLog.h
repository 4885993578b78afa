#pragma once

#include "engine/system/JsonValue.h"

class FirebaseManager;

// What players do, a few times a minute in one letter. What does not arrive is lost.
class UsageLog {
 public:
  explicit UsageLog(FirebaseManager& server) : server(server) {}

  // The path names where the entry belongs: "log_item/log_item/item_20261223".
  void Add(std::string path, JsonValue entry);
  void OnUpdate();
  void Send();

 private:
  FirebaseManager& server;
  JsonValue entries = JsonValue::List();
  double nextTime = 0;
};
