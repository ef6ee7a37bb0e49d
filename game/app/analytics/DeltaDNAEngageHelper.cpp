/*
 * Asks the server what should happen at a decision point, and may end by asking the player for a
 * rating. `Engage` counts and posts the request; the reply passes through `CheckEngagement` and
 * then goes to the caller. An "app_rating" action waits until a dialog may open, and
 * `PopAppRating` then decides by the player's last answer and its age. Failures end here and don't
 * reach the caller.
 */
#include "game/app/analytics/DeltaDNAEngageHelper.h"

#include <map>

#include "engine/core/Log.h"
#include "game/app/Config.h"
#include "game/home/support/RateUs_Modal.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {
namespace {

/// How often each decision point was asked in this run.
struct EngageCounts : std::map<std::string, int> {};

WebFields EngagementForm(const std::string& decisionPoint, int count) {
  WebFields form = {{"decision_point", decisionPoint}, {"dp_count", std::to_string(count)}};
  if (Config::DEBUG()) form.insert(form.end(), {{"use_dev_key", "1"}, {"return_params", "1"}});
  return form;
}

void OpenRatingDialog() { ModalManager::Instance()->SetModalAndShow(ModalType::RATEUS); }

}  // namespace

void DeltaDNAEngageHelper::Engage(const std::string& decisionPoint, Callback<void(const Json&)> onCompleted) {
  // Captures copies, since the reply may come after `Engage` has returned.
  const auto onReply = [decisionPoint, onCompleted](const Json& reply) {
    try {
      // A missing member throws, and the catch below ends the matter without calling back. The
      // same catch covers what `onCompleted` throws.
      const Json& engagement = RequiredMember(RequiredMember(reply, "data"), "engagement");
      CheckEngagement(decisionPoint, engagement);
      onCompleted(engagement);
    } catch (const std::exception&) {
      // Nothing here is worth troubling the player or the server with.
    }
  };
  // A new entry starts at 0, so the first request sends 1. It counts even when the post fails.
  const int count = ++PerApp<EngageCounts>()[decisionPoint];
  try {
    APICallManager::Instance()->PostSilent(EngagementForm(decisionPoint, count), "delta-dna/request-engagement",
                                           onReply);
  } catch (...) {
    Log::Error("DDNA Engage error: " + MessageOf(std::current_exception()));
  }
}

void DeltaDNAEngageHelper::CheckEngagement(const std::string&, const Json& engagement) {
  // Parameters are optional: without them there is nothing to open, but the caller still gets the
  // engagement.
  if (JsonUtility::IsNull(engagement, "parameters")) return;
  const Json& parameters = Member(engagement, "parameters");
  if (IsObject(parameters) && TextOf(Member(parameters, "action")) == "app_rating")
    ModalManager::Instance()->OpenWhenFree(PopAppRating);
}

void DeltaDNAEngageHelper::PopAppRating() {
  // Checked here and not when the reply came, because an error may have appeared during the wait.
  // The request is then dropped, not put off.
  if (PageManager::Instance()->errorMessageManager->IsVisible()) return;
  const std::int64_t timeStamp = RateUs_Modal::LastAnswerTime();
  using enum RateUs_Modal::Value;
  // The lower the rating, the longer the player is left alone; after five stars the question
  // doesn't come again.
  switch (RateUs_Modal::LastAnswer()) {
    case NOT_YET_RATED: return OpenRatingDialog();
    case ONE_STAR:
    case TWO_STARS: return CheckDaysAndOpen(timeStamp, 27);
    case THREE_STARS:
    case FOUR_STARS: return CheckDaysAndOpen(timeStamp, 13);
    case CLOSED: return CheckDaysAndOpen(timeStamp, 3);
    case FIVE_STARS: return;
  }
}

void DeltaDNAEngageHelper::CheckDaysAndOpen(std::int64_t timeStamp, int days) {
  // The limit itself isn't enough: after a closed dialog, 3 days don't open it and 4 do.
  if (DateAndTimeHelper::DaysLapsedSinceDate(timeStamp) > days) OpenRatingDialog();
}

}  // namespace vexa
