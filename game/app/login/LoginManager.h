#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "game/Engine.h"
#include "game/net/ApiCalls.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

/// Logs the device in, and leads a known team home and a new device to its onboarding.
class LoginManager {
 public:
  static constexpr const char* API_CALL_CONNECT = ApiCalls::CONNECT;

  static LoginManager& Instance();

  /// With the session's token, and without resends. With the flag, it does nothing while connected.
  void Connect(bool alreadyHaveATeamConnected);
  void OnConnect(const Json& result);
  /// Takes a user record into the session: after a login, and after a team has been created.
  void OnUserData(const Json& userdata, bool isNewUser);
  void OnFail(const std::string& fail);
  /// Ends the session.
  void OnTokenRejected();
  /// Whether three logins in a row were each rejected by their first page, so that the player must ask for the next.
  /// It answers so once.
  bool GivesUp();
  /// From `Connect` until its reply or its failure has been handled.
  bool IsConnecting() const { return isConnecting; }

  /// From the login until the server rejects the token.
  bool IsConnected = false;
  /// Set by the connecting view that is on screen.
  Callback<void(const std::string&)> OnConnectFail;

 private:
  void WelcomeKnownDevice(const Json& data);
  void WelcomeNewDevice(bool skipVideo);

  bool isConnecting = false;
  /// Where the last login led, and when, in real time.
  PageState firstPage = PageState::EMPTY;
  double loginTime = 0;
  int rejectedLogins = 0;
};

}  // namespace vexa
