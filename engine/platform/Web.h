#pragma once

#include <functional>
#include <memory>

#include "engine/core/Callback.h"
#include "engine/core/Task.h"
#include "engine/platform/WebRequest.h"

namespace engine {

struct WebCallState;

/// A request that was sent. It goes on when its handles are dropped.
///
///     WebReply reply = co_await Web::Send(WebRequest::Get(url));
class WebCall {
 public:
  /// Stands for no request: it is done, and its reply is a failure.
  WebCall();

  bool IsDone() const;
  /// Throws until it is done.
  const WebReply& Reply() const;
  /// Hangs up. It is done in the next frame, with status 0; harmless when it is done already.
  void Abort() const;

  struct Awaiter;
  Awaiter operator co_await() const;

 private:
  friend class Web;

  explicit WebCall(std::shared_ptr<WebCallState> state) : state_(std::move(state)) {}

  std::shared_ptr<WebCallState> state_;
};

struct WebCall::Awaiter : Wait {
  WebReply await_resume() const { return call.Reply(); }

  WebCall call;
};

enum class Reachability { None, CarrierNetwork, LocalNetwork };

/// Web requests, any number at once, on a thread of their own. Certificates are always checked; the setting
/// "ca-file" names a PEM file of authorities to trust, for a server that has its own.
///
/// A call is done at the beginning of a later frame, never inside Send(); of several, the oldest first. In a stepped
/// app nothing depends on the machine's speed: requests reach their server one by one, and each is done in the very
/// next frame unless the server holds it on purpose.
///
/// An app that ends gives what it has just sent, other than a GET, a second to arrive.
class Web {
 public:
  /// `onDone` is called once, for a failure too.
  static WebCall Send(WebRequest request, Callback<void(const WebReply&)> onDone = {});
  /// How many calls aren't done.
  static int PendingCount();

  /// None when the system has no route to the address's host; loopback always has one.
  static Reachability GetReachability(const std::string& url);
  /// The kind of network that a route counts as; a desktop's is local. With none, every request fails unsent.
  static void SetReachability(Reachability reachability);

  /// Tells a stepped app how many of its requests the server is holding on purpose, so that it doesn't wait for those.
  static void SetHeldCounter(std::function<int()> heldCount);
};

}  // namespace engine
