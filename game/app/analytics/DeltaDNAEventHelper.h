#pragma once

#include <string>

#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

class TutorialStep;

/// Events for the analytics service, which the game server relays. They are sent silently.
class DeltaDNAEventHelper {
 public:
  /// `param` is an object, and is passed on to a third party: it must hold no secret. `userid` may be empty.
  static void SendEventPublic(const std::string& eventname, const std::string& userid, const Json& param);
  static void SendTutorialEvent(const std::string& userid, const TutorialStep& tutorialStep, int version);
};

}  // namespace vexa
