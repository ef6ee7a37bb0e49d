/*
 * Keeps a token and a queue of messages until somebody listens, and raises both events from
 * `Announce` in the frame's platform phase.
 */
#include "engine/platform/PushMessaging.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/platform/DeviceInfo.h"

namespace engine {
namespace {

struct PushState : Entity {
  PushState() { App::Current().At(Phase::Platform).Add(this, &PushState::Announce); }

  void Announce() {
    // The token is cleared before the event is raised, so one that a listener sets meanwhile isn't
    // lost.
    if (newToken && onToken.Count() > 0) onToken.Raise(*std::exchange(newToken, std::nullopt));
    if (onMessage.Count() == 0) return;
    // The queue is emptied first, so messages delivered by a listener wait for the next frame.
    // Guarding each one separately lets the rest follow a failure.
    for (const PushMessage& message : std::exchange(waiting, {}))
      Guard("a push message", [&] { onMessage.Raise(message); });
  }

  Event<std::string> onToken;
  Event<PushMessage> onMessage;
  std::optional<std::string> newToken = "push-" + DeviceInfo::UniqueId();
  std::vector<PushMessage> waiting;
};

}  // namespace

Event<std::string>& PushMessaging::OnToken() { return PerApp<PushState>().onToken; }

Event<PushMessage>& PushMessaging::OnMessage() { return PerApp<PushState>().onMessage; }

void PushMessaging::ChangeToken(std::string token) { PerApp<PushState>().newToken = std::move(token); }

void PushMessaging::Deliver(PushMessage message) { PerApp<PushState>().waiting.push_back(std::move(message)); }

}  // namespace engine
