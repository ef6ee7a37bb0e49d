#include "game/home/RateUs_Modal.h"

#include <nlohmann/json.hpp>

#include "engine/core/Text.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Url.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/accounts/GoogleInAppRatingManager.h"
#include "game/app/analytics/DeltaDNAEventHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(RateUs_Modal, Modal, stars, pick, litStar, unlitStar, litColor, unlitColor, Choose, Submit)

namespace {

void StoreAnswer(RateUs_Modal::Value answer) {
  const int value = static_cast<int>(answer);
  Preferences::SetText(RateUs_Modal::VEXA_RATE_APP_TIMESTAMP, std::to_string(Clock::UnixSeconds()));
  Preferences::SetInt(RateUs_Modal::VEXA_RATE_APP_LAST_VALUE, value);
  if (App::Current().IsEnding()) return;
  DeltaDNAEventHelper::SendEventPublic("ratingAnswer", std::to_string(DataManager::Instance().GetUser().id),
                                       {{"ratingValue", value}});
}

}  // namespace

RateUs_Modal::Value RateUs_Modal::LastAnswer() {
  return static_cast<Value>(Preferences::Int(VEXA_RATE_APP_LAST_VALUE));
}

std::int64_t RateUs_Modal::LastAnswerTime() {
  return ParseInteger(Preferences::Text(VEXA_RATE_APP_TIMESTAMP)).value_or(0);
}

void RateUs_Modal::Start() {
  GoogleInAppRatingManager::Instance()->InitRating();
  Choose(0);
}

void RateUs_Modal::Destroyed() {
  if (!ratingIsSet) StoreAnswer(Value::CLOSED);
}

void RateUs_Modal::Choose(int starCount) {
  if (ratingIsSet) return;
  chosenStars = starCount;
  for (int index = 0; index < std::ssize(stars); ++index) {
    stars[index]->SetSprite(index < starCount ? litStar : unlitStar);
    stars[index]->SetColor(index < starCount ? litColor : unlitColor);
  }
  pick->SetInteractable(starCount > 0);
}

void RateUs_Modal::Submit() {
  if (ratingIsSet || chosenStars == 0) return;
  ratingIsSet = true;
  const auto answer = static_cast<Value>(chosenStars);
  StoreAnswer(answer);
  answer == Value::FIVE_STARS ? OpenStore() : Close();
}

void RateUs_Modal::OpenStore() {
  const Ref<GoogleInAppRatingManager> review = GoogleInAppRatingManager::Instance();
  if (review->loadingSuccessful) return review->ShowRating({this, &RateUs_Modal::Close});
  const std::string package = Config::APPSFLYER_ANDROID_PACKAGE_NAME();
  if (!package.empty()) AppEvents::OpenLink("market://details?id=" + EscapeUrl(package));
  Close();
}

}  // namespace vexa
