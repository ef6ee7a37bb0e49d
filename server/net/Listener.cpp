#include "server/net/Listener.h"

#include <httplib.h>
#include <poll.h>
#include <sys/socket.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>
#include <stdexcept>
#include <thread>
#include <vector>

namespace server {
namespace {

/// Starts another thread whenever all are busy. The library's pool has a fixed size, which held requests would use up.
class GrowingPool final : public httplib::TaskQueue {
 public:
  void enqueue(std::function<void()> job) override {
    std::lock_guard lock(mutex_);
    jobs_.push_back(std::move(job));
    if (jobs_.size() > idle_) threads_.emplace_back([this] { Work(); });
    changed_.notify_one();
  }

  void shutdown() override {
    {
      std::lock_guard lock(mutex_);
      closing_ = true;
    }
    changed_.notify_all();
    for (std::thread& thread : threads_) thread.join();
  }

 private:
  void Work() {
    while (std::function<void()> job = NextJob()) job();
  }

  std::function<void()> NextJob() {
    std::unique_lock lock(mutex_);
    ++idle_;
    changed_.wait(lock, [this] { return closing_ || !jobs_.empty(); });
    --idle_;
    if (jobs_.empty()) return nullptr;
    std::function<void()> job = std::move(jobs_.front());
    jobs_.pop_front();
    return job;
  }

  std::mutex mutex_;
  std::condition_variable changed_;
  std::deque<std::function<void()>> jobs_;
  std::vector<std::thread> threads_;
  std::size_t idle_ = 0;
  bool closing_ = false;
};

/// The library's own form reader sorts the fields and refuses forms above 8 kB.
Fields FormFields(const std::string& body) {
  Fields fields;
  std::istringstream stream(body);
  for (std::string pair; std::getline(stream, pair, '&');) {
    const std::size_t equals = pair.find('=');
    const std::string value = equals == std::string::npos ? "" : pair.substr(equals + 1);
    fields.emplace_back(httplib::detail::decode_url(pair.substr(0, equals), true),
                        httplib::detail::decode_url(value, true));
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

Request ToRequest(const httplib::Request& http, std::string body) {
  Request request;
  request.path = http.path;
  request.method = http.method;
  request.contentType = http.get_header_value("Content-Type");
  request.id = http.get_header_value("Idempotency-Key");
  if (request.contentType.starts_with("application/x-www-form-urlencoded")) request.fields = FormFields(body);
  if (request.contentType.starts_with("application/json")) request.fields = JsonFields(body);
  request.body = std::move(body);
  return request;
}

/// The connection that this thread serves. The library doesn't hand it to handlers.
thread_local int servedSocket = -1;

void Deliver(const Response& response, httplib::Response& http) {
  using enum Response::Delivery;
  http.status = response.status;
  if (response.delivery == Whole) return http.set_content(response.body, response.contentType);
  if (response.delivery == Nothing || response.body.empty()) {
    ::shutdown(servedSocket, SHUT_RDWR);
    return;
  }
  http.set_content_provider(response.body.size(), response.contentType,
                            [body = response.body](std::size_t, std::size_t, httplib::DataSink& sink) {
                              sink.write(body.data(), body.size() / 2);
                              return false;
                            });
}

}  // namespace

bool Client::HasHungUp() const {
  pollfd watched{.fd = socket_, .events = POLLRDHUP, .revents = 0};
  return ::poll(&watched, 1, 0) > 0;
}

class Listener::Http final : public httplib::Server {
 public:
  explicit Http(Listener::Handler handler) : handler_(std::move(handler)) {
    new_task_queue = [] { return new GrowingPool; };
    set_tcp_nodelay(true);
    // By default ports are shared, and two servers that run side by side could be given the same one.
    set_socket_options([](socket_t) {});

    const auto withBody = [this](const httplib::Request& request, httplib::Response& response,
                                 const httplib::ContentReader& read) {
      std::string body;
      const bool complete = read([&](const char* data, std::size_t size) {
        body.append(data, size);
        return true;
      });
      if (complete) Serve(ToRequest(request, std::move(body)), response);
    };
    Post(".*", withBody);
    Put(".*", withBody);
    Get(".*", [this](const httplib::Request& request, httplib::Response& response) {
      Serve(ToRequest(request, ""), response);
    });
  }

  ~Http() override {
    if (!acceptor_.joinable()) return;
    BreakConnections();
    while (!is_running()) std::this_thread::yield();  // the library ignores a stop that comes before its loop began
    stop();
    acceptor_.join();
  }

  int Start() {
    const int port = bind_to_any_port("127.0.0.1");
    if (port < 0) throw std::runtime_error("The sample server found no free loopback port");
    // The library queues five connections; the sixth of a burst would be tried again a second later.
    ::listen(svr_sock_, SOMAXCONN);
    acceptor_ = std::thread([this] { listen_after_bind(); });
    return port;
  }

 private:
  void Serve(server::Request request, httplib::Response& response) {
    Deliver(handler_(std::move(request), server::Client(servedSocket)), response);
  }

  /// Takes the place of the library's keep-alive loop, which can't be interrupted.
  bool process_and_close_socket(socket_t socket) override {
    servedSocket = socket;
    const bool served = Admit(socket) && httplib::detail::process_client_socket(
                                             socket, read_timeout_sec_, 0, write_timeout_sec_, 0,
                                             [this](httplib::Stream& stream) { return ServeOnce(stream); });
    std::lock_guard lock(mutex_);
    connections_.erase(socket);
    httplib::detail::close_socket(socket);
    return served;
  }

  bool ServeOnce(httplib::Stream& stream) {
    bool closed = false;
    // Compressing for loopback would take many times longer than the rest of the reply.
    return process_request(stream, true, closed,
                           [](httplib::Request& request) { request.headers.erase("Accept-Encoding"); });
  }

  bool Admit(socket_t socket) {
    std::lock_guard lock(mutex_);
    connections_.insert(socket);
    return !closing_;
  }

  void BreakConnections() {
    std::lock_guard lock(mutex_);
    closing_ = true;
    for (const socket_t socket : connections_) ::shutdown(socket, SHUT_RDWR);
  }

  Listener::Handler handler_;
  std::thread acceptor_;
  std::mutex mutex_;
  std::set<socket_t> connections_;
  bool closing_ = false;
};

Listener::Listener(Handler handler) : http_(std::make_unique<Http>(std::move(handler))), port_(http_->Start()) {}

Listener::~Listener() = default;

}  // namespace server
