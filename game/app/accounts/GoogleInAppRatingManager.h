#pragma once

#include "engine/platform/StoreReview.h"
#include "game/app/Singleton.h"

namespace vexa {

/// Runs the store's own sheet on which the player rates the app. Each launch needs a preparation of its own.
class GoogleInAppRatingManager : public Singleton<GoogleInAppRatingManager> {
  COMPONENT(GoogleInAppRatingManager)

 public:
  /// Made at first use.
  static Ref<GoogleInAppRatingManager> Instance();

  void InitRating();
  /// Calls back when the flow has ended, whether or not the store showed its sheet; never when the launch fails.
  void ShowRating(Callback<> callbackAction);

  /// Whether the last preparation has succeeded.
  bool loadingSuccessful = false;

 private:
  void OnPrepared(ReviewError error);
  void OnLaunched(ReviewError error);
  Task ReportEnd();

  Callback<> callbackAction;
};

}  // namespace vexa
