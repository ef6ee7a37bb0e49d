#include "game/net/APICallManager.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/platform/DeviceInfo.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/ManagerHost.h"
#include "game/net/APICallStatManager.h"
#include "game/net/APILog.h"

namespace vexa {

DESCRIBE_COMPONENT(APICallManager, Component)

namespace {

using ErrorType = APICallManager::ErrorType;

constexpr double kSecondsBeforeResend = 0.1;
/// Shorter than a load screen may last, so that the page that waits comes in time.
constexpr double kLongestSilenceWhileOthersWait = 8;
/// Unpacked. The largest that the game is sent has a tenth of that, and each byte may take twenty once it is parsed.
constexpr std::size_t kLargestReply = 8 << 20;
/// Nothing is on screen while the check runs, and a network that is down often just stays silent.
constexpr double kSecondsForConnectivityCheck = 5;

struct Hooks {
  APICallManager::ApiDataEvent data;
  APICallManager::ApiErrorEvent error;
};

/// A field that is there already keeps its place.
void SetField(WebFields& fields, const std::string& name, const std::string& value) {
  const auto field = std::ranges::find(fields, name, &WebFields::value_type::first);
  if (field == fields.end())
    fields.emplace_back(name, value);
  else
    field->second = value;
}

WebRequest WebRequestFor(const APIRequest& request) {
  WebRequest web =
      request.json ? WebRequest::Put(request.url, TextOf(*request.json)) : WebRequest::Post(request.url, request.form);
  web.headers.emplace_back("Idempotency-Key", request.id);
  web.parseJson = true;
  web.maxReplyBytes = kLargestReply;
  return web;
}

void RaiseError(ErrorType type, const std::shared_ptr<APIRequest>& request, std::exception_ptr exception = {}) {
  if (exception) request->exception = exception;
  if (!request->silent) APICallManager::OnApiError().Raise(type, request);
}

void CallOnSuccess(const std::shared_ptr<APIRequest>& request, const Json& response) {
  if (request->OnSuccess.IsOrphaned()) return LogUtil::Log("OnSuccess.Target is null");
  try {
    request->OnSuccess(response);
  } catch (...) {
    APILog::LogError("OnSuccess call error: ", MessageOf(std::current_exception()));
    RaiseError(ErrorType::SUCCESS_ERROR, request, std::current_exception());
  }
}

}  // namespace

Ref<APICallManager> APICallManager::Instance() {
  return IsInstantiated() ? Singleton::Instance() : ManagerHost()->Add<APICallManager>();
}

APICallManager::ApiDataEvent& APICallManager::OnApiData() { return PerApp<Hooks>().data; }
APICallManager::ApiErrorEvent& APICallManager::OnApiError() { return PerApp<Hooks>().error; }

void APICallManager::Post(WebFields fields, std::string path, SuccessCallback onSuccess, FailCallback onFail) {
  StartWaitForRequest(createRequest(Method::POST, path, std::move(fields), {}, onSuccess, onFail, false));
}

void APICallManager::Post(std::string path, SuccessCallback onSuccess, FailCallback onFail) {
  Post(WebFields(), path, onSuccess, onFail);
}

void APICallManager::PostSilent(WebFields fields, std::string path, SuccessCallback onSuccess, FailCallback onFail) {
  StartWaitForRequest(createRequest(Method::POST, path, std::move(fields), {}, onSuccess, onFail, true));
}

void APICallManager::PostSilent(std::string path, SuccessCallback onSuccess, FailCallback onFail) {
  PostSilent(WebFields(), path, onSuccess, onFail);
}

void APICallManager::PostSilent(const SharedJson& body, std::string path, SuccessCallback onSuccess,
                                FailCallback onFail) {
  StartWaitForRequest(createRequest(Method::POST, path, {}, body, onSuccess, onFail, true));
}

void APICallManager::PostNoRepost(WebFields fields, std::string path, SuccessCallback onSuccess, FailCallback onFail) {
  const auto request = createRequest(Method::POST, path, std::move(fields), {}, onSuccess, onFail, false);
  request->count = _maxRepostCount;
  StartWaitForRequest(request);
}

void APICallManager::PostSetting(const std::string& topic, WebFields fields, std::string path,
                                 SuccessCallback onSuccess, FailCallback onFail) {
  const auto request = createRequest(Method::POST, path, std::move(fields), {}, onSuccess, onFail, false);
  request->kind = Kind::Setting;
  SendInPlaceOfOlder(topic, request);
}

void APICallManager::PostSilentSetting(const std::string& topic, WebFields fields, std::string path,
                                       SuccessCallback onSuccess) {
  const auto request = createRequest(Method::POST, path, std::move(fields), {}, onSuccess, {}, true);
  request->kind = Kind::Setting;
  SendInPlaceOfOlder(topic, request);
}

void APICallManager::PostInTurn(const std::string& topic, WebFields fields, std::string path, SuccessCallback onSuccess,
                                FailCallback onFail) {
  const auto request = createRequest(Method::POST, path, std::move(fields), {}, onSuccess, onFail, false);
  request->kind = Kind::Setting;
  request->after = {std::exchange(latest[topic], request)};
  StartWaitForRequest(request);
}

void APICallManager::PostDeed(const std::string& topic, WebFields fields, std::string path, SuccessCallback onSuccess,
                              FailCallback onFail) {
  const auto request = createRequest(Method::POST, path, std::move(fields), {}, onSuccess, onFail, false);
  request->kind = Kind::Deed;
  for (const auto& [_, other] : latest)
    if (const auto earlier = other.lock(); earlier && earlier->kind == Kind::Setting) request->after.push_back(earlier);
  SendInPlaceOfOlder(topic, request);
}

void APICallManager::PostAfter(std::string_view topics, WebFields fields, std::string path, SuccessCallback onSuccess,
                               FailCallback onFail) {
  const auto request = createRequest(Method::POST, path, std::move(fields), {}, onSuccess, onFail, false);
  for (const auto& [topic, earlier] : latest)
    if (topic.starts_with(topics)) request->after.push_back(earlier);
  StartWaitForRequest(request);
}

void APICallManager::SendInPlaceOfOlder(const std::string& topic, std::shared_ptr<Request> request) {
  if (const auto older = std::exchange(latest[topic], request).lock()) GiveUp(older);
  StartWaitForRequest(std::move(request));
}

void APICallManager::GiveUp(const std::shared_ptr<Request>& request) {
  request->settled = true;
  ++request->sends;
  request->call.Abort();
  std::erase(unanswered, request);
}

void APICallManager::LeavePage() {
  for (const std::shared_ptr<Request>& request : std::exchange(unanswered, {}))
    if (request->kind == Kind::Setting) StartTask(WaitForRequest(request));
}

std::shared_ptr<APIRequest> APICallManager::createRequest(Method method, std::string path, WebFields fields,
                                                          const SharedJson& json, SuccessCallback onSuccess,
                                                          FailCallback onFail, bool silent) const {
  const auto request = std::make_shared<Request>(Request{.method = method,
                                                         .apiFunction = std::move(path),
                                                         .silent = silent,
                                                         .OnSuccess = std::move(onSuccess),
                                                         .OnFail = std::move(onFail)});
  if (json) {
    Json body = *json;
    for (const auto& [name, value] : FramingFields()) body[name] = value;
    request->json = std::make_shared<const Json>(std::move(body));
  } else {
    request->form = std::move(fields);
    for (const auto& [name, value] : FramingFields()) SetField(request->form, name, value);
  }
  return request;
}

WebFields APICallManager::FramingFields() const {
  WebFields fields;
  if (const std::string& token = DataManager::Instance().ApiToken(); !token.empty())
    fields.emplace_back("token", token);
  else
    APILog::Log("No token on API CALL error");
  fields.emplace_back("APP_VERSION", std::to_string(Config::APP_VERSION));
  fields.emplace_back("DEVICE_PLATFORM", platform.empty() ? DeviceInfo::Platform() : platform);
  return fields;
}

void APICallManager::StartWaitForRequest(std::shared_ptr<Request> request) {
  request->url = Config::URL_PROTOCOL() + Config::API_URL() + "/" + request->apiFunction;
  request->sentAt = Clock::GameTime();
  currentRequest = request;
  std::erase(unanswered, request);
  if (!request->silent) {
    sentByReply = request;
    unanswered.push_back(request);
  }
  StartTask(WaitForRequest(std::move(request)));
}

bool APICallManager::IsUnderWay(const std::shared_ptr<Request>& request) const {
  return std::ranges::count(unanswered, request) > 0;
}

std::vector<std::shared_ptr<APIRequest>> APICallManager::UnansweredFor(double seconds) const {
  std::vector<std::shared_ptr<Request>> found;
  std::ranges::copy_if(unanswered, std::back_inserter(found), [&](const auto& request) {
    return !request->OnSuccess.IsOrphaned() && Clock::GameTime() - request->sentAt + Clock::kTolerance >= seconds;
  });
  return found;
}

bool APICallManager::MustWait(const Request& request) {
  return std::ranges::any_of(request.after, [this](const std::weak_ptr<Request>& other) {
    const std::shared_ptr<Request> earlier = other.lock();
    if (!earlier || earlier->settled) return false;
    const bool isSilent =
        !earlier->call.IsDone() && Clock::GameTime() - *earlier->attemptedAt >= kLongestSilenceWhileOthersWait;
    const bool isToldToPlayer = std::ranges::count(UnansweredFor(0), earlier) > 0;
    if (!isSilent || isToldToPlayer) return true;
    GiveUp(earlier);
    return false;
  });
}

Task APICallManager::WaitForRequest(std::shared_ptr<Request> request) {
  APICallStatManager::Instance()->StartTimer();
  const int send = ++request->sends;
  request->call.Abort();
  while (MustWait(*request) && send == request->sends) co_await NextFrame();
  if (send != request->sends) co_return;
  // Whoever leaves before it went out has changed his mind.
  if (!request->attemptedAt && request->kind != Kind::Setting && request->OnSuccess.IsOrphaned())
    co_return GiveUp(request);
  request->attemptedAt = Clock::GameTime();
  request->call = Web::Send(WebRequestFor(*request));
  WebReply reply = co_await request->call;
  if (send != request->sends) co_return;

  request->call = {};
  request->code = reply.status;
  request->reply = std::move(reply);
  APICallStatManager::Instance()->InsertAPIStatObject(*request);
  if (request->AttemptSucceeded()) {
    std::erase(unanswered, request);
    OnRequestSuccess(request);
  } else {
    co_await OnRequestError(request);
  }
}

void APICallManager::OnRequestSuccess(const std::shared_ptr<Request>& request) {
  APILog::Log("On Data:", request->reply.body);
  // Held here, because a pop-up may reset the request while the reply is being read.
  const SharedJson response = request->reply.json;
  if (!response || !IsObject(*response)) {
    const std::runtime_error failure(response ? "the reply is no JSON object" : request->reply.jsonError);
    APILog::LogError("JSON pase error", failure.what(), request->reply.body);
    return RaiseError(ErrorType::PARSE_ERROR, request, std::make_exception_ptr(failure));
  }

  request->response = response;
  request->settled = true;
  try {
    const ApiDataEvent& hook = OnApiData();
    if (hook && !hook.IsOrphaned() && !hook(*response, *request)) return;
    sentByReply = nullptr;
    CallOnSuccess(request, *response);
    if (sentByReply != request) request->followUp = sentByReply;
  } catch (...) {
    APILog::LogError("data succes run error", MessageOf(std::current_exception()), request->reply.body);
    RaiseError(ErrorType::SUCCESS_ERROR, request, std::current_exception());
  }
}

Task APICallManager::OnRequestError(std::shared_ptr<Request> request) {
  request->error = request->reply.error;
  APILog::LogError(Format("ERROR COUNT:{0} E:{1}", request->count, request->error), "code:", request->code);
  if (request->count >= _maxRepostCount || request->code == 403 || request->code == 500) {
    APILog::LogFinalFailure(*request);
    std::erase(unanswered, request);
    co_return RaiseError(ErrorType::CALL_ERROR, request);
  }

  ++request->count;
  const int send = request->sends;
  co_await Seconds(kSecondsBeforeResend);
  if (send != request->sends) co_return;
  APILog::Log("Recall", request->count);
  StartTask(WaitForRequest(request));
}

void APICallManager::CheckInternetConnection(Callback<void(bool)> callback) {
  if (callback) StartTask(AskConnectivityHost(std::move(callback)));
}

Task APICallManager::AskConnectivityHost(Callback<void(bool)> callback) {
  WebRequest check = WebRequest::Get(Config::CONNECTIVITY_URL());
  check.allowPlainHttp = true;
  check.timeout = kSecondsForConnectivityCheck;
  const WebReply reply = co_await Web::Send(check);
  try {
    callback(!reply.Failed() || check.url.empty());
  } catch (...) {
    APILog::LogError("connectivity callback error", MessageOf(std::current_exception()));
  }
}

}  // namespace vexa
