#include "game/app/login/LoginManager.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/platform/Preferences.h"
#include "game/app/AppManager.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/SoundManager.h"
#include "game/app/accounts/Vornix_FBModule.h"
#include "game/app/login/AccountLanguage.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/net/JsonUtility.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr const char* kIntroShownKey = "introShown";
constexpr int kMostRejectedLogins = 3;
/// A session that has lasted this long was a good one, wherever the player is.
constexpr double kSecondsOfAGoodSession = 30;

std::string FailureText(const Json& result) {
  if (JsonUtility::NotNull(result, "error")) return TextOf(Member(result, "error"));
  return LocalizeHelper::Get("Game/Connection fail") + "<br><size=30>" +
         LocalizeHelper::Get("Game/Error/An Error occured when loading");
}

std::string TutorialStatus(const Json& data) {
  if (JsonUtility::IsNull(data, "tutorial")) return "finished";
  return Read<std::string>(RequiredMember(Member(data, "tutorial"), "name"));
}

void StartMusic() {
  const Ref<SoundManager> sound = SoundManager::Instance();
  sound->musicSource->Play();
  sound->FadeInMusicNow(1);
}

void ConnectSocialLogin(const std::string& id) {
  DataManager::Instance().SetFacebookId(id);
  Vornix_FBModule& social = *AppManager::Instance()->faceBookModule;
  social.OnFBInit = [&social] {
    if (!social.CheckAccessToken()) return;
    social.Activate();
    DataManager::Instance().SetFacebookToken(social.GetToken().value_or(""));
  };
  social.Vornix_FBInitialize(Config::FB_APP_ID(), "");
}

}  // namespace

LoginManager& LoginManager::Instance() { return PerApp<LoginManager>(); }

void LoginManager::Connect(bool alreadyHaveATeamConnected) {
  if (IsConnected && alreadyHaveATeamConnected) return;
  isConnecting = true;
  LocalNotificationHelper::loadingStartupPage() = false;
  const auto onReply = [this](const Json& result) {
    // Again, since the error pop-up may have sent a failed login anew.
    isConnecting = true;
    OnConnect(result);
    isConnecting = false;
    firstPage = PageManager::Instance()->DestinationPageState();
    loginTime = Clock::RealTime();
  };
  APICallManager::Instance()->PostNoRepost({}, API_CALL_CONNECT, onReply,
                                           [this](const std::string& fail) { OnFail(fail); });
}

void LoginManager::OnConnect(const Json& result) {
  if (JsonUtility::IsNull(result, "data")) return OnConnectFail(FailureText(result));

  const Json& data = Member(result, "data");
  const bool skipVideo = Read<bool>(data, "skip_video");
  const auto isKnown = Read<std::optional<bool>>(data, "success");
  // The load screen stays, since its time-out is the way on.
  if (!isKnown.has_value()) return PageManager::ShowLoadingOverlay();
  *isKnown ? WelcomeKnownDevice(data) : WelcomeNewDevice(skipVideo);
}

void LoginManager::WelcomeKnownDevice(const Json& data) {
  if (JsonUtility::IsNull(data, "user")) return OnFail("user get error");
  OnUserData(Member(data, "user"), false);
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  tutorial->Init(TutorialStatus(data));
  StartMusic();

  const bool reminderOpensItsPage = std::exchange(LocalNotificationHelper::loadingStartupPage(), false);
  if (TutorialManager::IsRunning()) return tutorial->NextForcedTutorial(true);
  if (!reminderOpensItsPage) PageManager::Instance()->ShowPage(AppManager::HOME_PAGE);
}

void LoginManager::WelcomeNewDevice(bool skipVideo) {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  tutorial->Init();
  if (!TutorialManager::IsRunning())
    return PageManager::Instance()->ShowPage(skipVideo ? AppManager::LOGIN_PAGE : PageState::INTROVIDEO, false);

  Preferences::SetInt(kIntroShownKey, skipVideo ? 0 : 1);
  if (skipVideo)
    StartMusic();
  else
    tutorial->Tutorials.at(1)->LogOnComplete = false;
  tutorial->NextForcedTutorial(true);
}

void LoginManager::OnUserData(const Json& userdata, bool isNewUser) {
  DataManager& session = DataManager::Instance();
  session.SetUser(User::UserFromToken(userdata));
  if (isNewUser && Preferences::Has(kIntroShownKey))
    PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), kIntroShownKey, Preferences::Int(kIntroShownKey));
  AccountLanguage::Adopt(session.GetUser().language);
  AppManager::Instance()->RegisterPushNotifications();
  if (!session.GetUser().facebookId.empty()) ConnectSocialLogin(session.GetUser().facebookId);
  IsConnected = true;
}

void LoginManager::OnTokenRejected() {
  if (!std::exchange(IsConnected, false)) return;
  // A tutorial may take a moment to open the first page.
  const bool isOnFirstPage =
      firstPage == PageState::CONNECTING || firstPage == PageManager::Instance()->DestinationPageState();
  const bool cameAtOnce = isOnFirstPage && Clock::RealTime() - loginTime < kSecondsOfAGoodSession;
  rejectedLogins = cameAtOnce ? rejectedLogins + 1 : 0;
}

bool LoginManager::GivesUp() {
  if (rejectedLogins < kMostRejectedLogins) return false;
  rejectedLogins = 0;
  return true;
}

void LoginManager::OnFail(const std::string& fail) {
  isConnecting = false;
  PageManager::HideLoadingOverlay();
  if (Config::DEBUG()) Log::Error("Connect Error" + fail);
  OnConnectFail(fail);
}

}  // namespace vexa
