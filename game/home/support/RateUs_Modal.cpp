#include "game/home/support/RateUs_Modal.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/core/Text.h"
#include "engine/motion/Tween.h"
#include "engine/platform/Preferences.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/accounts/GoogleInAppRatingManager.h"
#include "game/app/analytics/DeltaDNAEventHelper.h"
#include "game/home/OuterLinks.h"
#include "game/home/support/RateUs.h"
#include "game/net/APICallManager.h"

namespace vexa {

DESCRIBE_COMPONENT(RateUs_Modal, Modal, staffImageAnimationObject, UIElements, rateUsElement)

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
  rateUsElement->Init({this, &RateUs_Modal::RateCallback}, {this, &RateUs_Modal::HideAllCallback},
                      {this, &RateUs_Modal::FeedBackCallback});
  staffImageAnimationObject->SetAnchoredPosition({staffImageAnimationObject->AnchoredPosition().x, -40});
  Tween::MoveAnchored(staffImageAnimationObject, Axis::Y, 0, 0.35f);
}

void RateUs_Modal::Destroyed() {
  if (!rateUsElement->IsSubmitted()) StoreAnswer(Value::CLOSED);
}

void RateUs_Modal::RateCallback() {
  StoreAnswer(static_cast<Value>(rateUsElement->Rating()));
  if (!std::exchange(openStoreCalled, true)) OpenStore();
}

void RateUs_Modal::FeedBackCallback(const std::string& text) {
  const int rating = rateUsElement->Rating();
  APICallManager::Instance()->PostSilent({{"comment", text}, {"rating", std::to_string(rating)}}, "user/save-rating");
  StoreAnswer(static_cast<Value>(rating));
}

void RateUs_Modal::OpenStore() {
  const bool hasReviewFlow = Config::ANDROID_STORE == ANDROID_STORES::GOOGLEPLAY;
  const Ref<GoogleInAppRatingManager> review = GoogleInAppRatingManager::Instance();
  if (hasReviewFlow && review->loadingSuccessful) return review->ShowRating({this, &RateUs_Modal::Close});
  OuterLinks::OpenStore();
  if (!hasReviewFlow) Close();
}

}  // namespace vexa
