#include "server/net/Listener.h"

#include <arpa/inet.h>
#include <microhttpd.h>
#include <poll.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <sstream>
#include <stdexcept>
#include <utility>

namespace server {
namespace {

std::string Decoded(std::string text) {
  std::ranges::replace(text, '+', ' ');
  text.resize(MHD_http_unescape(text.data()));
  return text;
}

Fields FormFields(const std::string& body) {
  Fields fields;
  std::istringstream stream(body);
  for (std::string pair; std::getline(stream, pair, '&');) {
    const std::size_t equals = pair.find('=');
    const std::string value = equals == std::string::npos ? "" : pair.substr(equals + 1);
    fields.emplace_back(Decoded(pair.substr(0, equals)), Decoded(value));
  }
  return fields;
}

/// Leaves out what is nested deeper than any client's: writing it back into a field takes a call a level.
Fields JsonFields(const std::string& body) {
  constexpr int kDeepestNesting = 100;
  const auto isShallow = [](int depth, auto, auto&) { return depth <= kDeepestNesting; };
  const auto json = nlohmann::ordered_json::parse(body, isShallow, false);
  if (!json.is_object()) return {};
  Fields fields;
  for (const auto& member : json.items()) {
    const auto& value = member.value();
    fields.emplace_back(member.key(), value.is_string() ? value.get<std::string>() : value.dump());
  }
  return fields;
}

std::string Header(MHD_Connection* connection, const char* name) {
  const char* value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
  return value ? value : "";
}

Request ToRequest(MHD_Connection* connection, const char* path, const char* method, std::string body) {
  Request request;
  request.path = path;
  request.method = method;
  request.contentType = Header(connection, "Content-Type");
  request.id = Header(connection, "Idempotency-Key");
  if (request.contentType.starts_with("application/x-www-form-urlencoded")) request.fields = FormFields(body);
  if (request.contentType.starts_with("application/json")) request.fields = JsonFields(body);
  request.body = std::move(body);
  return request;
}

/// The library is written in C: no exception may pass through it.
Response AnswerOf(const Listener::Handler& handler, Request request, Client client) {
  try {
    return handler(std::move(request), client);
  } catch (const std::exception& failure) {
    return {.status = 500, .body = failure.what(), .contentType = "text/plain"};
  }
}

void FreeText(void* text) { delete static_cast<std::string*>(text); }

/// Hands out the first half of a body and then breaks the connection.
ssize_t GiveHalf(void* body, std::uint64_t given, char* room, std::size_t size) {
  const std::string& whole = *static_cast<std::string*>(body);
  const std::size_t count = whole.copy(room, std::min(size, whole.size() / 2 - given), given);
  return count > 0 ? static_cast<ssize_t>(count) : MHD_CONTENT_READER_END_WITH_ERROR;
}

MHD_Result Deliver(MHD_Connection* connection, Response response) {
  using enum Response::Delivery;
  constexpr MHD_Result kHangUp = MHD_NO;
  std::string& body = response.body;
  if (response.delivery == Nothing || (response.delivery == Half && body.empty())) return kHangUp;
  MHD_Response* reply =
      response.delivery == Whole
          ? MHD_create_response_from_buffer(body.size(), body.data(), MHD_RESPMEM_MUST_COPY)
          : MHD_create_response_from_callback(body.size(), body.size(), GiveHalf, new std::string(body), FreeText);
  MHD_add_response_header(reply, "Content-Type", response.contentType.c_str());
  // On a connection that had served it before, a client would send a dropped request again by itself.
  MHD_add_response_header(reply, "Connection", "close");
  const MHD_Result result = MHD_queue_response(connection, response.status, reply);
  MHD_destroy_response(reply);
  return result;
}

/// Called once when the header has come, once for each piece of the body, and once at its end.
MHD_Result Serve(void* handler, MHD_Connection* connection, const char* path, const char* method, const char*,
                 const char* piece, std::size_t* size, void** body) {
  if (!*body) {
    *body = new std::string;
    return MHD_YES;
  }
  std::string& received = *static_cast<std::string*>(*body);
  if (*size > 0) {
    received.append(piece, std::exchange(*size, 0));
    return MHD_YES;
  }
  const Client client(MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd);
  Request request = ToRequest(connection, path, method, std::move(received));
  return Deliver(connection, AnswerOf(*static_cast<Listener::Handler*>(handler), std::move(request), client));
}

void EndRequest(void*, MHD_Connection*, void** body, MHD_RequestTerminationCode) { FreeText(*body); }

MHD_Daemon* Start(Listener::Handler& handler) {
  const sockaddr_in anyLoopbackPort{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  return MHD_start_daemon(MHD_USE_AUTO_INTERNAL_THREAD | MHD_USE_THREAD_PER_CONNECTION, 0, nullptr, nullptr, Serve,
                          &handler, MHD_OPTION_SOCK_ADDR, &anyLoopbackPort, MHD_OPTION_NOTIFY_COMPLETED, EndRequest,
                          nullptr, MHD_OPTION_END);
}

}  // namespace

bool Client::HasHungUp() const {
  pollfd watched{.fd = socket_, .events = POLLRDHUP, .revents = 0};
  return ::poll(&watched, 1, 0) > 0;
}

Listener::Listener(Handler handler) : handler_(std::move(handler)), http_(Start(handler_), MHD_stop_daemon) {
  if (!http_) throw std::runtime_error("The sample server found no free loopback port");
}

Listener::~Listener() = default;

int Listener::Port() const { return MHD_get_daemon_info(http_.get(), MHD_DAEMON_INFO_BIND_PORT)->port; }

}  // namespace server
