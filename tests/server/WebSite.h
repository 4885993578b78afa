#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <string>
#include <thread>

// Answers every question on the web with the same page.
class WebSite {
 public:
  explicit WebSite(std::string answer) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(address);
    listener = socket(AF_INET, SOCK_STREAM, 0);
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener, 5);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
    thread = std::thread([this, answer] {
      for (int guest; (guest = accept(listener, nullptr, nullptr)) >= 0; close(guest)) {
        char request[4096];
        const ssize_t count = read(guest, request, sizeof(request));
        asked.assign(request, std::max<ssize_t>(count, 0));
        if (write(guest, answer.data(), answer.size()) < 0) break;
      }
    });
  }
  ~WebSite() {
    shutdown(listener, SHUT_RDWR);
    thread.join();
    close(listener);
  }
  std::string url, asked;

 private:
  int listener;
  std::thread thread;
};

// With its status, as "404 Not Found".
inline std::string Page(const std::string& status, const std::string& body) {
  return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) +
         "\r\nConnection: close\r\n\r\n" + body;
}
