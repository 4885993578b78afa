#include "server/program/HttpServer.h"

#include <arpa/inet.h>
#include <microhttpd.h>

#include <chrono>
#include <stdexcept>
#include <string>

#include "engine/core/Log.h"
#include "server/Service.h"

namespace {

// Each waits for the disk with those that came at the same time; the more there are, the more share
// a commit.
constexpr unsigned int threads = 64;
constexpr unsigned int secondsOfSilence = 60;
// Ten parts of a save.
constexpr size_t largestRequest = 11 << 20;

struct Incoming {
  std::string text;
  bool isTooLarge = false;
};

unsigned int StatusFor(Outcome outcome) {
  switch (outcome) {
    case Outcome::Done:
      return MHD_HTTP_OK;
    case Outcome::Refused:
      return MHD_HTTP_BAD_REQUEST;
    case Outcome::SignedOut:
      return MHD_HTTP_UNAUTHORIZED;
    case Outcome::OtherDevice:
      return MHD_HTTP_CONFLICT;
    case Outcome::Unreachable:
      break;
  }
  return MHD_HTTP_SERVICE_UNAVAILABLE;
}

MHD_Result Reply(MHD_Connection* connection, unsigned int status, std::string text) {
  MHD_Response* response =
      MHD_create_response_from_buffer(text.size(), text.data(), MHD_RESPMEM_MUST_COPY);
  MHD_add_response_header(response, MHD_HTTP_HEADER_CONTENT_TYPE, "application/json");
  const MHD_Result result = MHD_queue_response(connection, status, response);
  MHD_destroy_response(response);
  return result;
}

std::string SessionOf(MHD_Connection* connection) {
  constexpr std::string_view bearer = "Bearer ";
  const char* header =
      MHD_lookup_connection_value(connection, MHD_HEADER_KIND, MHD_HTTP_HEADER_AUTHORIZATION);
  const std::string_view text = header ? header : "";
  return std::string(text.starts_with(bearer) ? text.substr(bearer.size()) : "");
}

// Called for the head of a request, for each piece of it, and once more at its end.
MHD_Result Handle(void* service, MHD_Connection* connection, const char* url, const char* method,
                  const char*, const char* data, size_t* size, void** state) {
  if (!*state) {
    *state = new Incoming;
    return MHD_YES;
  }
  auto& incoming = *static_cast<Incoming*>(*state);
  if (*size > 0) {
    incoming.isTooLarge |= incoming.text.size() + *size > largestRequest;
    if (!incoming.isTooLarge) incoming.text.append(data, *size);
    *size = 0;
    return MHD_YES;
  }
  if (incoming.isTooLarge) return Reply(connection, MHD_HTTP_CONTENT_TOO_LARGE, "{}");
  if (std::string_view(method) != MHD_HTTP_METHOD_POST)
    return Reply(connection, MHD_HTTP_METHOD_NOT_ALLOWED, "{}");
  ServerAnswer answer = static_cast<Service*>(service)->Handle(
      {url + 1, incoming.text, SessionOf(connection), SystemDate()});
  return Reply(connection, StatusFor(answer.outcome), std::move(answer.text));
}

void Forget(void*, MHD_Connection*, void** state, MHD_RequestTerminationCode) {
  delete static_cast<Incoming*>(*state);
  *state = nullptr;
}

}  // namespace

Date SystemDate() {
  const auto passed = std::chrono::system_clock::now().time_since_epoch();
  const auto seconds = std::chrono::duration_cast<std::chrono::seconds>(passed).count();
  return Date(1970, 1, 1) + Duration(seconds * Duration::perSecond);
}

HttpServer::HttpServer(Service& service, uint16_t port) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(port);
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  daemon = MHD_start_daemon(MHD_USE_EPOLL_INTERNAL_THREAD | MHD_USE_ERROR_LOG, port, nullptr,
                            nullptr, &Handle, &service, MHD_OPTION_SOCK_ADDR, &address,
                            MHD_OPTION_THREAD_POOL_SIZE, threads, MHD_OPTION_CONNECTION_TIMEOUT,
                            secondsOfSilence, MHD_OPTION_CONNECTION_LIMIT, 60000u,
                            MHD_OPTION_LISTENING_ADDRESS_REUSE, 1u, MHD_OPTION_NOTIFY_COMPLETED,
                            &Forget, nullptr, MHD_OPTION_END);
  if (!daemon) throw std::runtime_error("port " + std::to_string(port) + " cannot be had");
}

HttpServer::~HttpServer() { MHD_stop_daemon(daemon); }

uint16_t HttpServer::Port() const {
  return MHD_get_daemon_info(daemon, MHD_DAEMON_INFO_BIND_PORT)->port;
}
