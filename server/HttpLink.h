#pragma once

#include <atomic>
#include <mutex>
#include <string>
#include <vector>

#include "server/ServiceLink.h"

// A service on another machine, or in another program on this one.
class HttpLink : public ServiceLink {
 public:
  // "https://play.example.com". Nobody's session travels over an open wire: plain "http://" only
  // reaches this machine itself. Throws a std::invalid_argument for any other address.
  explicit HttpLink(std::string address);
  ~HttpLink() override;

  ServerAnswer Ask(const ServerRequest& request) override;
  void Abort() override { isAborted = true; }

 private:
  // Connections stay open from one question to the next.
  void* TakeConnection();
  void GiveBack(void* connection);

  const std::string address;
  std::atomic<bool> isAborted = false;
  std::mutex mutex;
  std::vector<void*> idle;
};

// Fetches what lies on the web, under the same rule. The status is 0 where nobody answered; then
// the content tells why.
struct WebPage {
  long status = 0;
  std::string content;
};
WebPage FetchPage(const std::string& url, const std::atomic<bool>& isAborted);
