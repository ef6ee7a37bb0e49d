/*
 * Splits the store's review into a preparation and a launch, each answered by a callback. The
 * caller runs `InitRating` first and can read `loadingSuccessful`; `ShowRating` doesn't check it.
 */
#include "game/app/accounts/GoogleInAppRatingManager.h"

#include "game/app/ManagerHost.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(GoogleInAppRatingManager, Component)

Ref<GoogleInAppRatingManager> GoogleInAppRatingManager::Instance() {
  return IsInstantiated() ? Singleton::Instance() : ManagerHost()->Add<GoogleInAppRatingManager>();
}

void GoogleInAppRatingManager::InitRating() {
  // Cleared first, so that an earlier success isn't taken for this preparation's while the answer
  // is pending.
  loadingSuccessful = false;
  StoreReview::Prepare({this, &GoogleInAppRatingManager::OnPrepared});
}

void GoogleInAppRatingManager::OnPrepared(ReviewError error) {
  loadingSuccessful = error == ReviewError::None;
  if (!loadingSuccessful) LogUtil::LogError("Google play review failed loading, error: " + NameOf(error));
}

void GoogleInAppRatingManager::ShowRating(Callback<> callback) {
  // There is room for one callback: another call replaces it.
  callbackAction = std::move(callback);
  StoreReview::Launch({this, &GoogleInAppRatingManager::OnLaunched});
}

void GoogleInAppRatingManager::OnLaunched(ReviewError error) {
  if (error == ReviewError::None)
    StartTask(ReportEnd());
  else
    LogUtil::LogError("Google play review failed launching, error: " + NameOf(error));
}

Task GoogleInAppRatingManager::ReportEnd() {
  // Lets the frame finish first, so the caller's code doesn't run inside the store's own callback.
  co_await EndOfFrame();
  callbackAction();
}

}  // namespace vexa
