#pragma once

#include <functional>
#include <memory>
#include <string>

#include "server/SampleServer.h"

namespace server {

struct Response {
  /// How much of it reaches the client before the connection ends.
  enum class Delivery { Whole, Half, Nothing };

  int status = 200;
  std::string body = {};
  std::string contentType = "application/json";
  Delivery delivery = Delivery::Whole;
};

/// The client's end of a request that is being served.
class Client {
 public:
  explicit Client(int socket) : socket_(socket) {}
  bool HasHungUp() const;

 private:
  int socket_;
};

/// Speaks HTTP on a free loopback port. Every connection carries one request, and each request that is being served has
/// a thread to itself, so a handler may block for as long as it likes without keeping others waiting.
class Listener {
 public:
  /// The request's `path` is that of its address, decoded; its `time` isn't set.
  using Handler = std::function<Response(Request, Client)>;

  explicit Listener(Handler handler);
  /// Waits for the handlers, which must have been told to end, and breaks all connections.
  ~Listener();

  int Port() const { return port_; }

 private:
  class Http;
  std::unique_ptr<Http> http_;
  int port_;
};

}  // namespace server
