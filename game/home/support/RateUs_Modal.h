#pragma once

#include <cstdint>
#include <string>

#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

class RateUs;

/// Asks how the player likes the game, and leads the best answer on to the store. The answer is kept on the device with
/// its time, and so is going away without one: `DeltaDNAEngageHelper` decides from these when to ask again.
class RateUs_Modal : public Modal {
  COMPONENT(RateUs_Modal)

 public:
  MEMBER_ENUM(Value, NOT_YET_RATED, ONE_STAR, TWO_STARS, THREE_STARS, FOUR_STARS, FIVE_STARS, CLOSED);

  static constexpr const char* VEXA_RATE_APP_TIMESTAMP = "VEXA_Rate_App_TimeStamp";
  static constexpr const char* VEXA_RATE_APP_LAST_VALUE = "VEXA_Rate_App_Last_Value";

  /// As it is stored, so it may be no member.
  static Value LastAnswer();
  /// Unix seconds; 0 when there is none.
  static std::int64_t LastAnswerTime();

 private:
  void Start() override;
  void Destroyed() override;

  void RateCallback();
  void HideAllCallback() { UIElements->SetActive(false); }
  void FeedBackCallback(const std::string& text);
  void OpenStore();

  Needed<Object> staffImageAnimationObject, UIElements;
  Needed<RateUs> rateUsElement;

  bool openStoreCalled = false;
};

}  // namespace vexa
