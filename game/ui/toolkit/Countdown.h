#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Shows the time left in the label of its object, and tells when it is up: `countdown->SetSeconds(90).Play()`.
/// It also counts while its object is off or was never shown, and catches up on time spent in the background.
class Countdown : public Component {
  COMPONENT(Countdown)

 public:
  using CountdownEvent = Callback<void(float)>;

  /// The whole length. Setting it leaves the elapsed time as it is.
  float seconds = 1000;
  /// The elapsed time after the latest step.
  float newTime = 0;
  /// Called with 0 each time that the time runs out; never when the object has no label.
  CountdownEvent OnCountdownEnd;

  /// Keeps the four splitters as they are given, in place of the language's own.
  bool _splittersSet = false;
  /// What follows each number, unless a term is named for it.
  std::string splitterDays = " ", splitterHours = ":", splitterMinutes = ":", splitterSeconds;
  std::string splitterDaysTermKey, splitterHoursTermKey, splitterMinutesTermKey, splitterSecondsTermKey;
  /// At most two, or else at most three units. With neither, all four may show.
  bool showOnly2 = true, showOnly3 = false;
  /// When all four may show, leaves out those in front that are zero.
  bool hideOnZero = true;
  /// From one day up, shows nothing but "2 days".
  bool showOnlyDays = false;
  /// Without it the label is left alone.
  bool showText = true;
  std::string onZeroTermKey = "Misc/Ready";

  bool HideSeconds() const { return hideSeconds_; }
  void SetHideSeconds(bool hide) { hideSeconds_ = hide; }
  bool LeadingZeros() const { return leadingZeros_; }
  void SetLeadingZeros(bool zeros) { leadingZeros_ = zeros; }
  bool LeadingZeroExceptOnDays() const { return leadingZeroExceptOnDays_; }
  void SetLeadingZeroExceptOnDays(bool zeros) { leadingZeroExceptOnDays_ = zeros; }

  Countdown& SetSeconds(float length);
  /// Stands before the time.
  Countdown& SetPreText(std::string text);
  /// Stops it and forgets the elapsed time, for a countdown that is used again.
  Countdown& ResetSeconds(float length);
  /// Counts on from the elapsed time, until it is reset or destroyed.
  Countdown& Play();

  /// By the present settings; less than 0 reads as 0.
  std::string SecondsToTimeString(double sec);

 private:
  void Wake() override { Prepare(); }
  void FixedUpdate() override;

  void Prepare();
  void OnAppPause(bool paused);
  std::string TimeText(std::int64_t wholeSeconds) const;

  bool hideSeconds_ = false, leadingZeros_ = false, leadingZeroExceptOnDays_ = false;
  std::string preText;

  bool prepared = false;
  bool running = false;
  bool hitZero = false;
  /// A float would lose whole minutes over a day of small steps.
  double elapsed = 0;
  std::optional<double> pausedAt;
};

}  // namespace vexa
