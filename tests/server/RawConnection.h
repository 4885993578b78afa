#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <string>
#include <string_view>

// A connection to a server on this machine whose words are the test's own.
class RawConnection {
 public:
  explicit RawConnection(uint16_t port) : connection(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    isOpen = connect(connection, reinterpret_cast<sockaddr*>(&address), sizeof(address)) == 0;
  }
  ~RawConnection() { close(connection); }
  RawConnection(const RawConnection&) = delete;

  void Say(std::string_view words) {
    isOpen = isOpen && send(connection, words.data(), words.size(), MSG_NOSIGNAL) >= 0;
  }
  void Finish() { shutdown(connection, SHUT_WR); }
  // All that comes until the server closes or, where seconds are given, says nothing for so long.
  std::string Hear(int seconds = 0) {
    const timeval patience{seconds, 0};
    setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof(patience));
    std::string heard;
    char buffer[4096];
    for (ssize_t count; (count = read(connection, buffer, sizeof(buffer))) > 0;)
      heard.append(buffer, static_cast<size_t>(count));
    return heard;
  }

  bool isOpen;

 private:
  const int connection;
};
