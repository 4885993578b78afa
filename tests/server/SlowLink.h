#pragma once

#include <atomic>
#include <string>
#include <utility>

#include "server/LocalLink.h"

// A service that takes its time over one of its functions, until it is told to answer.
class SlowLink : public LocalLink {
 public:
  SlowLink(const std::string& path, std::string function)
      : LocalLink(path), function(std::move(function)) {}
  ServerAnswer Ask(const ServerRequest& request) override {
    if (request.function == function) isAnswering.wait(false);
    return LocalLink::Ask(request);
  }
  bool IsPrompt() const override { return isAnswering; }
  void Answer() {
    isAnswering = true;
    isAnswering.notify_all();
  }

 private:
  const std::string function;
  std::atomic<bool> isAnswering = false;
};
