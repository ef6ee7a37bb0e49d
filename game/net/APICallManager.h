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
  using Kind = Request::Kind;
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

  /// For what only asks, and for deeds that no setting bears on, such as claims.
  void Post(WebFields fields, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  void Post(std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  /// Nothing follows a failure of these, not even `onFail`.
  void PostSilent(WebFields fields, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  void PostSilent(std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  /// Puts a JSON object.
  void PostSilent(const SharedJson& body, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});
  /// Is sent only once.
  void PostNoRepost(WebFields fields, std::string path, SuccessCallback onSuccess = {}, FailCallback onFail = {});

  // A bad network could mix up all else. So that names its topic.

  /// For what may be done twice, as flip a switch. A newer one on the same topic takes the place of the older, which
  /// could else arrive last and undo it. Unanswered, it is sent once more when its page goes.
  void PostSetting(const std::string& topic, WebFields fields, std::string path, SuccessCallback onSuccess = {},
                   FailCallback onFail = {});
  void PostSilentSetting(const std::string& topic, WebFields fields, std::string path, SuccessCallback onSuccess = {});
  /// For settings that each count, as two skins for one place: each waits for the one before it on the same topic.
  void PostInTurn(const std::string& topic, WebFields fields, std::string path, SuccessCallback onSuccess = {},
                  FailCallback onFail = {});
  /// For what must be done only once, as buy or play. It first waits for all settings, since it may use them, and isn't
  /// sent if its caller goes meanwhile. A newer one on the same topic takes its place, but the server may do both: so
  /// let no second tap through before the reply.
  void PostDeed(const std::string& topic, WebFields fields, std::string path, SuccessCallback onSuccess = {},
                FailCallback onFail = {});
  /// For a page that shows what these change: waits for those whose topics begin so.
  void PostAfter(std::string_view topics, WebFields fields, std::string path, SuccessCallback onSuccess,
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
  /// Until it has an outcome, or its page has gone. Never of a silent one.
  bool IsUnderWay(const std::shared_ptr<Request>& request) const;
  /// Those under way that were sent at least this many seconds of game time ago, the oldest first, and whose caller is
  /// still there.
  std::vector<std::shared_ptr<Request>> UnansweredFor(double seconds) const;
  /// The page that waits for replies goes. They are still taken, but nobody is told when they stay away. Settings are
  /// sent once more.
  void LeavePage();

  /// Tells, in a later frame, whether anything on the internet answers within 5 s. With no host to ask, it assumes so.
  void CheckInternetConnection(Callback<void(bool connected)> callback);
  /// Takes the place of the device's own name for its platform.
  void SetPlatform(std::string text) { platform = std::move(text); }

 private:
  static constexpr int _maxRepostCount = 3;

  WebFields FramingFields() const;
  void SendInPlaceOfOlder(const std::string& topic, std::shared_ptr<Request> request);
  /// What stays silent, and of which the player isn't told since its page has gone, is given up: so the server has done
  /// it or never will.
  bool MustWait(const Request& request);
  Task WaitForRequest(std::shared_ptr<Request> request);
  void OnRequestSuccess(const std::shared_ptr<Request>& request);
  Task OnRequestError(std::shared_ptr<Request> request);
  Task AskConnectivityHost(Callback<void(bool)> callback);

  std::shared_ptr<Request> currentRequest;
  /// Those that the page on screen waits for.
  std::vector<std::shared_ptr<Request>> unanswered;
  /// The last request that was sent since a reply began to be handled, silent ones aside.
  std::shared_ptr<Request> sentByReply;
  /// On each topic. Whoever may still send one of these holds it.
  std::map<std::string, std::weak_ptr<Request>> latest;
  std::string platform;
};

}  // namespace vexa
