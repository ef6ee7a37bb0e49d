#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/app/Singleton.h"
#include "game/net/APIRequest.h"

namespace vexa {

/// The one client of the game server. It frames a request with the session's token, the version and the platform,
/// resends it when it fails, and passes every outcome through two hooks, which `AppManager` fills. It shows nothing and
/// calls no failure callback itself: the error hook does both.
///
///     APICallManager::Instance()->Post({{"team_id", id}}, ApiCalls::GET_PLAYERS, {this, &Squad_Page::OnPlayers});
class APICallManager : public Singleton<APICallManager> {
  COMPONENT(APICallManager)
 public:
  using Request = APIRequest;
  using Method = Request::Method;
  using SuccessCallback = Request::SuccessCallback;
  using FailCallback = Request::FailCallback;
  MEMBER_ENUM(ErrorType, CALL_ERROR = 10, PARSE_ERROR = 20, SUCCESS_ERROR = 30, SPECIAL_ERROR = 40);
  using ApiDataEvent = Callback<bool(const Json& reply, Request& request)>;
  using ApiErrorEvent = Event<ErrorType, std::shared_ptr<Request>>;

  /// Made at first use.
  static Ref<APICallManager> Instance();
  /// Sees every reply before its caller, and ends the call by answering false.
  static ApiDataEvent& OnApiData();
  /// Told when a request that isn't silent has failed for good.
  static ApiErrorEvent& OnApiError();

  void Post(WebFields fields, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  void Post(std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  /// Nothing follows a failure of these, not even `onFail`.
  void PostSilent(WebFields fields, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  void PostSilent(std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  /// Puts a JSON object.
  void PostSilent(const SharedJson& body, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  /// Is sent only once.
  void PostNoRepost(WebFields fields, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  /// For what the player can set anew before the reply has come. `setting` names it: of two requests for the same one
  /// the older is given up, since on a bad network it could arrive last and undo the newer.
  void PostSetting(const std::string& setting, WebFields fields, std::string path, SuccessCallback onSuccess = {},
                   FailCallback onFail = {});
  void PostSilentSetting(const std::string& setting, WebFields fields, std::string path,
                         SuccessCallback onSuccess = {});
  /// For what a page shows of settings, and of deeds in turn: waits for those under way whose names begin so.
  void PostAfterSettings(std::string_view settings, WebFields fields, std::string path, SuccessCallback onSuccess);
  /// For deeds that each count but undo one another, as two skins for one place. Each is sent when the one before it in
  /// the same `turn` has been answered, or can't be sent again.
  void PostInTurn(const std::string& turn, WebFields fields, std::string path, SuccessCallback onSuccess = {},
                  FailCallback onFail = {});

  /// A framed request that isn't sent yet. Its body is `json` where that is set, else `fields`.
  std::shared_ptr<Request> createRequest(Method method, std::string path, WebFields fields, const SharedJson& json,
                                         SuccessCallback onSuccess, FailCallback onFail, bool silent) const;
  /// Sends it. An earlier attempt of the same request that is still under way is given up.
  void StartWaitForRequest(std::shared_ptr<Request> request);
  void RetryRequest(std::shared_ptr<Request> request) { StartWaitForRequest(std::move(request)); }
  /// No longer waits for it, and never sends it again.
  void GiveUp(const std::shared_ptr<Request>& request);
  /// The one that its caller or the player sent last, or null.
  const std::shared_ptr<Request>& CurrentRequest() const { return currentRequest; }
  /// Until it has an outcome. Never of a silent one.
  bool IsUnderWay(const std::shared_ptr<Request>& request) const;
  /// Those that were sent at least this many seconds of game time ago and still have no outcome, the oldest first.
  /// Silent ones, and those whose caller is gone, aside.
  std::vector<std::shared_ptr<Request>> UnansweredFor(double seconds) const;

  /// Tells, in a later frame, whether anything on the internet answers within 5 s. With no host to ask, it assumes so.
  void CheckInternetConnection(Callback<void(bool connected)> callback);
  /// Takes the place of the device's own name for its platform.
  void SetPlatform(std::string text) { platform = std::move(text); }

 private:
  static constexpr int _maxRepostCount = 3;

  WebFields FramingFields() const;
  void SendInPlaceOfOlder(const std::string& setting, std::shared_ptr<Request> request);
  Task WaitForRequest(std::shared_ptr<Request> request);
  void OnRequestSuccess(const std::shared_ptr<Request>& request);
  Task OnRequestError(std::shared_ptr<Request> request);
  Task AskConnectivityHost(Callback<void(bool)> callback);

  std::shared_ptr<Request> currentRequest;
  /// Those without an outcome, silent ones aside.
  std::vector<std::shared_ptr<Request>> unanswered;
  /// The last request that was sent since a reply began to be handled, silent ones aside.
  std::shared_ptr<Request> sentByReply;
  /// Of each setting and each turn. Whoever may still send one of these holds it.
  std::map<std::string, std::weak_ptr<Request>> latest;
  std::string platform;
};

}  // namespace vexa
