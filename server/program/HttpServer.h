#pragma once

#include <cstdint>

#include "framework/time/Date.h"

class Service;
struct MHD_Daemon;

// By this machine's clock.
Date SystemDate();

// Lets games on other machines reach the service: POST /FUNCTION with a JSON object, the session in
// "Authorization: Bearer". Only this machine itself can connect: what adds HTTPS stands before it.
class HttpServer {
 public:
  // Port 0 takes any that is free. Throws a std::runtime_error when it cannot be had.
  HttpServer(Service& service, uint16_t port);
  // Answers whoever has asked already.
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;

  uint16_t Port() const;

 private:
  MHD_Daemon* daemon;
};
