/*
 * Adds up fixed time steps, writes what is left of `seconds` into a label and reports the moment
 * when nothing is left. Play sets `running`, FixedUpdate compares `elapsed` with the length, and
 * SecondsToTimeString and TimeText build the text from the settings. A countdown that has run
 * before needs ResetSeconds ahead of Play, because SetSeconds alone keeps the old elapsed time.
 */
#include "game/ui/toolkit/Countdown.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "engine/platform/AppEvents.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr int kMinute = DateAndTimeHelper::MINUTE_IN_SECONDS;
constexpr int kHour = DateAndTimeHelper::HOUR_IN_SECONDS;
constexpr int kDay = DateAndTimeHelper::DAY_IN_SECONDS;
/// Keeps a nonsensical time within what a whole number can hold.
constexpr double kLongestShown = 1e15;

std::string Number(std::int64_t value, bool twoDigits) { return FormatPadded(value, twoDigits ? 2 : 1); }

// A named term wins over the plain text, and `afterTerm` keeps it apart from the next number.
std::string Splitter(const std::string& termKey, const std::string& text, const char* afterTerm = " ") {
  return termKey.empty() ? text : LocalizeHelper::Get(termKey) + afterTerm;
}

}  // namespace

DESCRIBE_COMPONENT(Countdown, Component, seconds, _splittersSet, splitterDays, splitterHours, splitterMinutes,
                   splitterSeconds, splitterDaysTermKey, splitterHoursTermKey, splitterMinutesTermKey,
                   splitterSecondsTermKey, showOnly2, showOnly3, hideOnZero, showOnlyDays, showText, onZeroTermKey,
                   hideSeconds_, leadingZeros_, leadingZeroExceptOnDays_)

Countdown& Countdown::SetSeconds(float length) {
  seconds = length;
  return *this;
}

Countdown& Countdown::SetPreText(std::string text) {
  preText = std::move(text);
  return *this;
}

Countdown& Countdown::ResetSeconds(float length) {
  elapsed = newTime = 0;
  // With `hitZero` cleared as well, the end of the next run is reported again.
  running = hitZero = false;
  return SetSeconds(length);
}

Countdown& Countdown::Play() {
  Prepare();
  running = true;
  KeepFixedUpdates();
  return *this;
}

/// At the first use, which may come long before the object is shown.
void Countdown::Prepare() {
  // Wake, Play and SecondsToTimeString all come here, and the flag keeps the pause handler from
  // being added twice. Splitters that are changed after the first call stay, even without
  // `_splittersSet`.
  if (std::exchange(prepared, true)) return;
  AppEvents::OnPause().Add(this, &Countdown::OnAppPause);
  if (_splittersSet) return;
  splitterDays = LocalizeHelper::Get("Misc/Time/days.abbr") + " ";
  splitterHours = splitterMinutes = ":";
  splitterSeconds = "";
}

void Countdown::OnAppPause(bool paused) {
  if (paused)
    pausedAt = Clock::Utc();
  else if (const std::optional<double> since = std::exchange(pausedAt, {}))
    elapsed += Clock::Utc() - *since;
}

void Countdown::FixedUpdate() {
  if (!running) return;
  elapsed += Clock::kFixedStep;
  newTime = static_cast<float>(elapsed);
  const Ref<Label> label = Get<Label>();
  if (!label) return;

  const double left = seconds - elapsed;
  // `hitZero` still holds the result of the step before, so the step that reaches zero writes the
  // time as 0, and the next one writes the ready text.
  if (showText) label->SetText(hitZero ? LocalizeHelper::Get(onZeroTermKey) : SecondsToTimeString(left));
  // Noted before the handler runs: it may fail, or start the countdown anew.
  const bool wasUp = std::exchange(hitZero, left <= Clock::kTolerance);
  // Called only on the step that crosses zero. If `seconds` is later raised beyond `elapsed`, the
  // flag falls back and the next end is reported too.
  if (hitZero && !wasUp) OnCountdownEnd(0);
}

std::string Countdown::SecondsToTimeString(double sec) {
  Prepare();
  // The fraction is cut off, so 59.5 reads as 59; the tolerance lifts a value that rounding left a
  // hair below a whole number. A time that is not a number fails the comparison and gives 0.
  const auto whole = static_cast<std::int64_t>(sec > 0 ? std::min(sec + Clock::kTolerance, kLongestShown) : 0);
  if (!showOnlyDays || whole < kDay) return preText + TimeText(whole);
  return preText + Number(whole / kDay, leadingZeros_) + " " +
         LocalizeHelper::GetPlural("Misc/Time/days", whole / kDay);
}

// Each remainder takes off the larger units first: 93784 seconds give 1 day, 2 hours, 3 minutes
// and 4 seconds.
std::string Countdown::TimeText(std::int64_t whole) const {
  const bool twoDigits = leadingZeros_ || leadingZeroExceptOnDays_;
  // For the days, `leadingZeroExceptOnDays_` wins over `leadingZeros_`: with both on, 3 days read
  // as 3, but 5 hours as 05.
  const std::string days =
      Number(whole / kDay, leadingZeros_ && !leadingZeroExceptOnDays_) + Splitter(splitterDaysTermKey, splitterDays);
  const std::string hours = Number(whole % kDay / kHour, twoDigits) + Splitter(splitterHoursTermKey, splitterHours);
  const std::string minutes =
      Number(whole % kHour / kMinute, twoDigits) + Splitter(splitterMinutesTermKey, splitterMinutes);
  const std::string secondsNumber = Number(whole % kMinute, twoDigits);
  const std::string afterSeconds = Splitter(splitterSecondsTermKey, splitterSeconds, "");

  // If both are set, `showOnly2` wins. From 3725 seconds it keeps the 1 hour and 2 minutes, while
  // `showOnly3` adds the 5 seconds. `hideOnZero` and `hideSeconds_` have no say in this branch.
  if (showOnly2 || showOnly3) {
    // Digits of one width keep the text from twitching every second.
    const std::string steadySeconds = "<mspace=0.5em>" + secondsNumber + "</mspace>" + afterSeconds;
    if (whole >= kDay) return days + hours + (showOnly2 ? "" : minutes);
    if (whole >= kHour) return hours + minutes + (showOnly2 ? "" : steadySeconds);
    return (whole >= kMinute ? minutes : "") + steadySeconds;
  }

  // Compares the whole time with the unit, not the unit's own digits: 3605 seconds still show
  // their 0 minutes after the hour. At 0, `hideOnZero` leaves the text empty.
  const auto shows = [&](int unit) { return whole >= unit || !hideOnZero; };
  return (shows(kDay) ? days : "") + (shows(kHour) ? hours : "") + (shows(kMinute) ? minutes : "") +
         (shows(1) && !hideSeconds_ ? secondsNumber + afterSeconds : "");
}

}  // namespace vexa
