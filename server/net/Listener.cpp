#include "server/net/Listener.h"

#include <arpa/inet.h>
#include <microhttpd.h>
#include <poll.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <nlohmann/json.hpp>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <thread>
#include <utility>
#include <vector>

namespace server {
namespace {

/// Threads that are used again and again, since starting one costs more than most answers. Another starts whenever all
/// are busy, so held requests keep nobody waiting.
class Workers {
 public:
  void Do(std::function<void()> job) {
    std::unique_lock lock(mutex_);
    if (closing_) {
      lock.unlock();
      return job();
    }
    jobs_.push_back(std::move(job));
    if (jobs_.size() > idle_) threads_.emplace_back([this] { Work(); });
    changed_.notify_one();
  }

  /// Waits for all jobs. Whoever brings another one later does it himself.
  void Close() {
    {
      std::lock_guard lock(mutex_);
      closing_ = true;
    }
    changed_.notify_all();
    for (std::thread& thread : threads_) thread.join();
  }

 private:
  void Work() {
    std::unique_lock lock(mutex_);
    while (true) {
      ++idle_;
      changed_.wait(lock, [this] { return closing_ || !jobs_.empty(); });
      --idle_;
      if (jobs_.empty()) return;
      const std::function<void()> job = std::move(jobs_.front());
      jobs_.pop_front();
      lock.unlock();
      job();
      lock.lock();
    }
  }

  std::mutex mutex_;
  std::condition_variable changed_;
  std::deque<std::function<void()>> jobs_;
  std::vector<std::thread> threads_;
  std::size_t idle_ = 0;
  bool closing_ = false;
};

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

Response AnswerOf(const Listener::Handler& handler, Request request, Client client) {
  try {
    return handler(std::move(request), client);
  } catch (const std::exception& failure) {
    return {.status = 500, .body = failure.what(), .contentType = "text/plain"};
  }
}

/// Hands out the first half of a body and then breaks the connection.
ssize_t GiveHalf(void* body, std::uint64_t given, char* room, std::size_t size) {
  const std::string& whole = *static_cast<std::string*>(body);
  const std::size_t count = whole.copy(room, std::min(size, whole.size() / 2 - given), given);
  return count > 0 ? static_cast<ssize_t>(count) : MHD_CONTENT_READER_END_WITH_ERROR;
}

/// The response must outlast the request.
MHD_Result Deliver(MHD_Connection* connection, Response& response) {
  using enum Response::Delivery;
  constexpr MHD_Result kHangUp = MHD_NO;
  std::string& body = response.body;
  if (response.delivery == Nothing || (response.delivery == Half && body.empty())) return kHangUp;
  MHD_Response* reply = response.delivery == Half
                            ? MHD_create_response_from_callback(body.size(), body.size(), GiveHalf, &body, nullptr)
                            : MHD_create_response_from_buffer(body.size(), body.data(), MHD_RESPMEM_PERSISTENT);
  MHD_add_response_header(reply, "Content-Type", response.contentType.c_str());
  // On a connection that had served it before, a client would send a dropped request again by itself.
  MHD_add_response_header(reply, "Connection", "close");
  const MHD_Result result = MHD_queue_response(connection, response.status, reply);
  MHD_destroy_response(reply);
  return result;
}

/// One request on its way through the library.
struct Exchange {
  std::string body;
  std::optional<Response> response;
};

}  // namespace

bool Client::HasHungUp() const {
  pollfd watched{.fd = socket_, .events = POLLRDHUP, .revents = 0};
  return ::poll(&watched, 1, 0) > 0;
}

/// One thread of the library's carries all connections. It sets each aside while a worker answers its request.
class Listener::Http {
 public:
  explicit Http(Handler handler) : handler_(std::move(handler)) {
    const sockaddr_in anyLoopbackPort{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    daemon_ = MHD_start_daemon(MHD_USE_AUTO_INTERNAL_THREAD | MHD_ALLOW_SUSPEND_RESUME, 0, nullptr, nullptr, Proceed,
                               this, MHD_OPTION_SOCK_ADDR, &anyLoopbackPort, MHD_OPTION_NOTIFY_COMPLETED, End, nullptr,
                               MHD_OPTION_END);
    if (!daemon_) throw std::runtime_error("The sample server found no free loopback port");
  }

  ~Http() {
    workers_.Close();  // first: the library can't stop while it has set a connection aside
    MHD_stop_daemon(daemon_);
  }

  int Port() const { return MHD_get_daemon_info(daemon_, MHD_DAEMON_INFO_BIND_PORT)->port; }

 private:
  /// Called when a request's header has come, for each piece of its body, at its end, and when it has been answered.
  static MHD_Result Proceed(void* http, MHD_Connection* connection, const char* path, const char* method, const char*,
                            const char* piece, std::size_t* size, void** place) {
    if (!*place) {
      *place = new Exchange;
      return MHD_YES;
    }
    Exchange& exchange = *static_cast<Exchange*>(*place);
    if (exchange.response) return Deliver(connection, *exchange.response);
    if (*size > 0) {
      exchange.body.append(piece, std::exchange(*size, 0));
      return MHD_YES;
    }
    Request request = ToRequest(connection, path, method, std::move(exchange.body));
    static_cast<Http*>(http)->Answer(std::move(request), connection, exchange);
    return MHD_YES;
  }

  void Answer(Request request, MHD_Connection* connection, Exchange& exchange) {
    const Client client(MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd);
    MHD_suspend_connection(connection);
    workers_.Do([=, this, &exchange, request = std::move(request)]() mutable {
      exchange.response = AnswerOf(handler_, std::move(request), client);
      MHD_resume_connection(connection);
    });
  }

  static void End(void*, MHD_Connection*, void** place, MHD_RequestTerminationCode) {
    delete static_cast<Exchange*>(*place);
  }

  const Handler handler_;
  Workers workers_;
  MHD_Daemon* daemon_;
};

Listener::Listener(Handler handler) : http_(std::make_unique<Http>(std::move(handler))), port_(http_->Port()) {}

Listener::~Listener() = default;

}  // namespace server
