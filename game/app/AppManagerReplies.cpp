// The app manager's two hooks in the API client.

#include "engine/core/Log.h"
#include "engine/platform/DeviceInfo.h"
#include "game/app/AppManager.h"
#include "game/app/DataManager.h"
#include "game/app/login/LoginManager.h"
#include "game/net/APILog.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

using ErrorType = APICallManager::ErrorType;
using PopUp = ErrorMessageManager::ErrorType;

constexpr int kEarlierPagesInReport = 5;

std::string MaintenanceMessage(const Json& data) {
  const std::string terms = TextOf(Member(data, "backup_message"));
  std::vector<std::string> paragraphs;
  for (const std::string_view term : Contains(terms, "||") ? Split(terms, '|') : std::vector<std::string_view>{terms})
    if (!term.empty()) paragraphs.push_back(LocalizeHelper::Get(term));
  const std::string message = Join(paragraphs, "\n \n");
  return message.empty() ? LocalizeHelper::Get("Game/Temporarily down for maintenance") : message;
}

void ApplyBalances(const Json& user) {
  const auto apply = [](const Json& block, std::string_view key, void (DataManager::*set)(std::int64_t)) {
    if (const auto amount = Read<std::optional<std::int64_t>>(block, key)) (DataManager::Instance().*set)(*amount);
  };
  apply(user, "cash", &DataManager::SetCash);
  apply(user, "credits", &DataManager::SetCredits);
  const Json& tokens = Member(user, "tokens");
  apply(tokens, "youth", &DataManager::SetYouthTokens);
  apply(tokens, "ladder", &DataManager::SetLadderTokens);
  apply(tokens, "training", &DataManager::SetTrainingTokens);
}

void ApplyAlerts(const Json& user) {
  if (JsonUtility::IsNull(user, "alerts")) return;
  if (const Ref<TopBarV3> topBar = PageManager::Instance()->topBar)
    Alerts::OnAlertsUpdated() = {topBar.Get(), &TopBarV3::AlertsUpdated};
  Alerts::UpdateAlerts(Member(user, "alerts"));
}

/// Empty when the body isn't the game server's, but perhaps a proxy's page.
std::string TextInErrorBody(const APIRequest& request, std::string_view key) {
  try {
    return TextOf(Member(*ParseJson(request.reply.body), key));
  } catch (const JsonError&) {
    return "";
  }
}

std::string CallErrorMessage(const APIRequest& request) {
  // The server that runs inside the game keeps its world on the player's device.
  if (TextInErrorBody(request, "error") == "cannot_save")
    return LocalizeHelper::Get("Game/Error/Cannot Save") + "\n\n" + LocalizeHelper::Get("Game/Error/Free some space");
  return Format("{0}\n{1}\n\nError: {2}", LocalizeHelper::Get("Game/Error/Oops"),
                LocalizeHelper::Get("Game/Error/NoDataAvailable"), request.error);
}

void LogInAgain(const APIRequest& rejected) {
  LoginManager::Instance().OnTokenRejected();
  // A rejected login would come back here without end; its view offers a retry instead.
  if (rejected.apiFunction == LoginManager::API_CALL_CONNECT) return PageManager::HideLoadingOverlay();
  const Ref<PageManager> pages = PageManager::Instance();
  if (pages->DestinationPageState() == PageState::CONNECTING) return;
  // One that fades out would not come up again for the login.
  pages->loadingSpinner->Hide(true);
  pages->ShowPage(PageState::CONNECTING, false);
}

/// With a copy of the text, since the callback may send the request again.
void CallOnFail(const APIRequest& request) { request.OnFail(std::string(request.error)); }

/// A parser's complaint quotes the reply, which may quote the request.
std::string ExceptionText(const APIRequest& request) {
  return request.exception ? APILog::WithoutToken(MessageOf(request.exception)) : "";
}

std::string UtcText() { return DateTimeHelper::Write(Clock::UnixSeconds(), "%Y-%m-%d %H:%M:%S"); }

std::string FormText(const WebFields& form) {
  std::vector<std::string> fields;
  for (const auto& [name, value] : form) fields.push_back(Format("[{0}, {1}]", name, name == "token" ? "" : value));
  return ":" + Join(fields, ",");
}

}  // namespace

bool AppManager::OnApiCallData(const Json& data, APIRequest& request) {
  if (JsonUtility::NotNull(data, "version_deprecated")) {
    RefuseDeprecatedVersion(data);
    return false;
  }
  if (JsonUtility::NotNull(data, "backup")) {
    PageManager::HideLoadingOverlay();
    PopErrorMessage(MaintenanceMessage(data), nullptr, PopUp::Maintenance);
    return false;
  }
  ApplyBalances(Member(data, "user"));
  ApplyAlerts(Member(data, "user"));
  // The page that did it has gone, and these may have been loaded before it was booked.
  if (request.kind == APIRequest::Kind::Deed && request.OnSuccess.IsOrphaned())
    Renewal::ReloadIfShown({PageState::HOME, PageState::TOURNAMENTS_LADDER});
  return true;
}

void AppManager::RefuseDeprecatedVersion(const Json& data) {
  PageManager::HideLoadingOverlay();
  Log::Info("This version of the game is deprecated");
  if (const auto version = Read<std::optional<int>>(data, "min_version"))
    DataManager::Instance().SetLatestAppVersion(*version);
  PageManager::Instance()->ShowPage(PageState::VERSIONDEPRECATED, false);
  PopErrorMessage(LocalizeHelper::Get("Game/This version of the game is deprecated"), nullptr,
                  PopUp::VersionDeprecated);
}

void AppManager::OnApiCallError(ErrorType type, const std::shared_ptr<APIRequest>& request) {
  Log::Error(Format("API CALL ERROR >>{0} {1}", NameOf(type), request->error));
  // A server that has answered was reached, whichever way.
  if (request->code == 0 && Web::GetReachability(request->url) == Reachability::None) {
    Log::Info("No Connection");
    return OnNoConnection(request);
  }

  if (type == ErrorType::CALL_ERROR) {
    // Until it is told, the load screen keeps the player from doing the same once more.
    const auto tell = [this, request, send = request->sends](bool connected) {
      // Meanwhile a newer one may have taken its place, or a time-out's Reload has sent it again.
      if (!request->settled && request->sends == send) connected ? OnCallError(request) : OnNoConnection(request);
    };
    APICallManager::Instance()->CheckInternetConnection({this, tell});
  } else if (type == ErrorType::PARSE_ERROR || type == ErrorType::SUCCESS_ERROR) {
    OnUnusableReply(type, request);
  }
}

void AppManager::OnNoConnection(const std::shared_ptr<APIRequest>& request) {
  PageManager::HideLoadingOverlay();
  PopErrorMessage(LocalizeHelper::Get("Game/Error/This game requires connection"), request, PopUp::NoConnection);
  CallOnFail(*request);
}

void AppManager::OnCallError(const std::shared_ptr<APIRequest>& request) {
  if (TextInErrorBody(*request, "status") == "403") {
    LogInAgain(*request);
  } else {
    PageManager::HideLoadingOverlay();
    PopErrorMessage(CallErrorMessage(*request), request, PopUp::CALL_ERROR, ExceptionText(*request));
  }
  CallOnFail(*request);
}

void AppManager::OnUnusableReply(ErrorType type, const std::shared_ptr<APIRequest>& request) {
  PageManager::HideLoadingOverlay();
  const std::string errorId = DeviceInfo::NewGuid();
  SendErrorLog(errorId, type, *request);
  if (request->OnFail) return CallOnFail(*request);

  const std::string details = ExceptionText(*request);
  Log::Error("An error occured calling " + request->OnSuccess.Name());
  Log::Error("Exception: " + details);
  Log::Error("Api Function: " + request->apiFunction);
  Log::Error("Page: " + request->OnSuccess.OwnerName());
  PopErrorMessage(Format("{0}\n{1}\n\n<size=18>E ID: {2}\nT: {3}</size>", LocalizeHelper::Get("Game/Error/Sorry"),
                         LocalizeHelper::Get("Game/Error/An Error occured when loading"), errorId, UtcText()),
                  request, PopUp::General, details);
}

void AppManager::SendErrorLog(const std::string& errorId, ErrorType type, const APIRequest& request) {
  if (request.json) return;
  DataManager& session = DataManager::Instance();
  WebFields report = {{"url", request.url},
                      {"uuid", errorId},
                      {"time_utc", UtcText()},
                      {"page_stack", PageManager::Instance()->GetHistoryString(kEarlierPagesInReport)},
                      {"post", FormText(request.form)}};
  if (request.exception) {
    // An exception carries no call stack; the place where the callback was written comes nearest.
    report.emplace_back("stack", request.OnSuccess.Name());
    report.emplace_back("error_message", ExceptionText(request));
  }
  report.emplace_back("data", APILog::WithoutToken(request.reply.body));
  report.emplace_back("type", NameOf(type));
  if (!request.reply.headers.empty())
    report.emplace_back("headers", APILog::WithoutToken(ToJsonText(request.reply.headers)));
  report.emplace_back("code", std::to_string(request.code));
  report.emplace_back("team_id", std::to_string(session.GetUser().id));
  report.emplace_back("token", session.ApiToken());
  APICallManager::Instance()->PostSilent(std::move(report), "public/log-error");
}

void AppManager::PopErrorMessage(const std::string& message, std::shared_ptr<APIRequest> request, PopUp type,
                                 const std::string& details) {
  PageManager::Instance()->errorMessageManager->PopError(message, std::move(request), type, details);
}

}  // namespace vexa
