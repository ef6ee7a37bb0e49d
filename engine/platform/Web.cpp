#include "engine/platform/Web.h"

#include <algorithm>
#include <chrono>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/platform/Routes.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Url.h"
#include "engine/platform/WebThread.h"

namespace engine {

struct WebCallState {
  /// Until the outcome is known.
  std::shared_ptr<Transfer> transfer;
  WebReply reply;
  bool done = false;
  double sentAt = 0;
  std::int64_t sentInFrame = 0;
  Callback<void(const WebReply&)> onDone;
};

namespace {

using namespace std::chrono_literals;

/// How long, by the wall clock, a stepped app waits for a server that neither answers nor says that it is holding. It
/// only ends what hangs; on a busy machine an answer may take long.
constexpr auto kSteppedPatience = 2min;
/// How long an app that ends waits for what it has just sent.
constexpr auto kPartingPatience = 1s;

class WebClient : public Entity {
 public:
  WebClient() { App::Current().At(Phase::Platform).Add(this, &WebClient::BeginFrame); }
  /// What the player did last, perhaps at the very moment of closing, must still reach the server.
  ~WebClient() override {
    const auto limit = std::chrono::steady_clock::now() + kPartingPatience;
    while (!App::Current().IsStepped() && IsTellingTheServer() && std::chrono::steady_clock::now() < limit)
      thread_.WaitForNews(1ms);
  }

  void Send(const std::shared_ptr<WebCallState>& call, WebRequest request) {
    pending_.push_back(call);
    call->reply.error = ReasonToRefuse(request);
    if (call->reply.Failed()) return;
    call->transfer = thread_.Start(std::move(request), Settings::Text("ca-file"));
    if (App::Current().IsStepped()) WaitForServer();
  }

  void Fail(WebCallState& call, std::string error) {
    if (call.transfer) thread_.Abort(*call.transfer);
    // The server must have seen the hang-up before it is next asked what it holds.
    while (call.transfer && App::Current().IsStepped() && !call.transfer->finished) thread_.WaitForNews(1ms);
    call.transfer = nullptr;
    call.reply = {.error = std::move(error)};
  }

  int PendingCount() const { return static_cast<int>(pending_.size()); }

  Reachability reachability = Reachability::LocalNetwork;
  std::function<int()> heldCount = [] { return 0; };

 private:
  std::string ReasonToRefuse(const WebRequest& request) const {
    if (reachability == Reachability::None) return "No network";
    if (!request.url.starts_with("https://") && !request.allowPlainHttp && !IsLoopbackUrl(request.url))
      return "Not an https address";
    for (const auto& [name, value] : request.headers)
      if ((name + value).find_first_of("\r\n") != std::string::npos) return "Line break in a header";
    return {};
  }

  void BeginFrame() {
    if (pending_.empty() || App::Current().IsPaused()) return;
    if (App::Current().IsStepped()) {
      // Time-outs go first: when one step passes both a deadline and the time of a late answer, they don't race.
      TimeOut(Clock::GameTime());
      WaitForServer();
    } else {
      Collect();
      // After a long frame, what came in meanwhile may not have been read yet: it gets this frame for that.
      TimeOut(Clock::GameTime() - Clock::DeltaTime());
    }
    Deliver();
  }

  /// A GET only asks.
  bool IsTellingTheServer() const {
    return std::ranges::any_of(pending_, [](const auto& call) {
      return call->transfer && !call->transfer->finished && call->transfer->request.method != "GET";
    });
  }

  void WaitForServer() {
    const auto limit = std::chrono::steady_clock::now() + kSteppedPatience;
    while (!IsServerIdle()) {
      thread_.WaitForNews(1ms);
      if (std::chrono::steady_clock::now() > limit) GiveUpWaiting();
    }
    Collect();
  }

  bool IsServerIdle() const {
    // In this order: what is held is still running, so counts that meet can't have missed a request in between.
    const int running = thread_.RunningCount();
    return running == 0 || running <= heldCount();
  }

  void GiveUpWaiting() {
    Log::Error("A server neither answered nor said that it holds the request; the stepped app goes on without it");
    Collect();
    for (const auto& call : pending_)
      if (call->transfer) Fail(*call, "Request timeout");
  }

  void Collect() {
    for (const auto& call : pending_)
      if (call->transfer && call->transfer->finished) call->reply = std::move(std::exchange(call->transfer, {})->reply);
  }

  /// Goes by game time: while the player is away, nobody reads what comes in.
  void TimeOut(double now) {
    constexpr double kRounding = 1e-6;
    for (const auto& call : pending_) {
      const double timeout = call->transfer ? call->transfer->request.timeout : 0;
      if (timeout > 0 && now - call->sentAt >= timeout - kRounding) Fail(*call, "Request timeout");
    }
  }

  void Deliver() {
    std::vector<std::shared_ptr<WebCallState>> due;
    for (auto& call : std::exchange(pending_, {})) {
      const bool waits = call->transfer || call->sentInFrame == Clock::Frame();
      (waits ? pending_ : due).push_back(std::move(call));
    }
    for (const auto& call : due) {
      call->done = true;
      Guard("the handler of a web reply", [&] { std::exchange(call->onDone, {})(call->reply); });
    }
  }

  std::vector<std::shared_ptr<WebCallState>> pending_;
  WebThread thread_;
};

WebClient& Client() { return PerApp<WebClient>(); }

}  // namespace

WebCall::WebCall()
    : WebCall(std::make_shared<WebCallState>(WebCallState{.reply = {.error = "Not sent"}, .done = true})) {}

bool WebCall::IsDone() const { return state_->done; }

const WebReply& WebCall::Reply() const {
  if (!IsDone()) throw std::logic_error("the reply hasn't come yet");
  return state_->reply;
}

void WebCall::Abort() const {
  if (!IsDone()) Client().Fail(*state_, "Request aborted");
}

WebCall::Awaiter WebCall::operator co_await() const {
  return {Until([call = *this] { return call.IsDone(); }), *this};
}

WebCall Web::Send(WebRequest request, Callback<void(const WebReply&)> onDone) {
  auto call = std::make_shared<WebCallState>(
      WebCallState{.sentAt = Clock::GameTime(), .sentInFrame = Clock::Frame(), .onDone = std::move(onDone)});
  Client().Send(call, std::move(request));
  return WebCall(std::move(call));
}

int Web::PendingCount() { return Client().PendingCount(); }

Reachability Web::GetReachability(const std::string& url) {
  return HasRouteTo(url) ? Client().reachability : Reachability::None;
}

void Web::SetReachability(Reachability reachability) { Client().reachability = reachability; }

void Web::SetHeldCounter(std::function<int()> heldCount) { Client().heldCount = std::move(heldCount); }

}  // namespace engine
