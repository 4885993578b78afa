#pragma once

#include <cstdint>
#include <memory>

#include "framework/time/Date.h"

class Service;

// By this machine's clock.
Date SystemDate();

// Lets games on other machines reach the service: POST /FUNCTION with a JSON object, the session in
// "Authorization: Bearer". Only this machine itself can connect: what adds HTTPS stands before it,
// and names the player's address last in "X-Forwarded-For".
class HttpServer {
 public:
  // Port 0 takes any that is free. Throws a std::runtime_error that says why it cannot be had.
  HttpServer(Service& service, uint16_t port);
  // Answers whoever has asked already.
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;

  uint16_t Port() const;

 private:
  struct Running;
  const std::unique_ptr<Running> running;
};
