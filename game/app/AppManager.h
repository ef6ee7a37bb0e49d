#pragma once

#include <memory>
#include <string>

#include "game/app/Singleton.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageState.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"

namespace vexa {

class Vornix_FBModule;

/// Opens the first page, starts the outside services, and while it is enabled handles what every reply and every failed
/// request have in common.
class AppManager : public Singleton<AppManager> {
  COMPONENT(AppManager)

 public:
  static constexpr const char* PLAYER_PREF_APP_RESUME = "appresumex";
  /// Megabytes.
  static constexpr int MEMORY_DEFINITION_FOR_LOW_END = 512;
  static constexpr PageState HOME_PAGE = PageState::HOME;
  static constexpr PageState LOGIN_PAGE = PageState::LOGOCREATOR;
  static constexpr PageState CONNECTING_PAGE = PageState::CONNECTING;

  /// Made at first use.
  static Ref<AppManager> Instance();

  /// Only the first call counts.
  void StartApp();
  /// After each login. A failure is logged and goes no further.
  void RegisterPushNotifications();

  bool IsLowEndDevice() const { return isLowEndDevice; }
  /// The page that `StartApp` opens.
  PageState FirstPageAfterLogin() const { return firstPageAfterLogin; }
  void SetFirstPageAfterLogin(PageState pageState) { firstPageAfterLogin = pageState; }

  /// Reads the envelope: balances, alerts, and the notices that end the call, for which it answers false.
  bool OnApiCallData(const Json& data, APIRequest& request);
  /// Shows the pop-up that fits, and then calls the request's failure callback.
  void OnApiCallError(APICallManager::ErrorType type, const std::shared_ptr<APIRequest>& request);
  /// Tells the server of a reply that couldn't be read or used.
  void SendErrorLog(const std::string& errorId, APICallManager::ErrorType type, const APIRequest& request);
  /// The pop-up resets the request, and its button sends it again.
  void PopErrorMessage(const std::string& message, std::shared_ptr<APIRequest> request,
                       ErrorMessageManager::ErrorType type, const std::string& details = "");

  std::shared_ptr<Vornix_FBModule> faceBookModule;

 private:
  void WakeAsInstance() override;
  void Enable() override;
  void Disable() override;

  void RefuseDeprecatedVersion(const Json& data);
  void OnNoConnection(const std::shared_ptr<APIRequest>& request);
  void OnCallError(const std::shared_ptr<APIRequest>& request);
  void OnUnusableReply(APICallManager::ErrorType type, const std::shared_ptr<APIRequest>& request);

  bool _appStarted = false;
  bool isLowEndDevice = false;
  PageState firstPageAfterLogin = CONNECTING_PAGE;
};

}  // namespace vexa
