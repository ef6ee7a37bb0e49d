/*
 * Runs countdowns and a number that counts up through simulated time, and checks what they write
 * and how often they end. `Playing` sets the seconds, starts the countdown and makes its end add
 * to the `runs` of the base class. That total is not cleared within a test, so a second countdown
 * carries on from the count of the first.
 */
#include "game/ui/toolkit/Countdown.h"

#include "engine/ui/Label.h"
#include "game/ui/toolkit/CountTextUp.h"
#include "tests/game/ui/toolkit/ControlTest.h"

namespace vexa {
namespace {

class CountdownTest : public ControlTest {
 protected:
  // The handler is assigned after `Play` has returned, so an end is counted only if it comes
  // later. That is why the tests with 0 seconds still wait for a frame.
  Ref<Countdown> Playing(Ref<Countdown> countdown, float seconds) {
    countdown->SetSeconds(seconds).Play().OnCountdownEnd = [this](float) { ++runs; };
    return countdown;
  }
};

TEST_F(CountdownTest, WritesTheTimeAsItsSettingsSay) {
  // 93784 is 1 day, 2 hours, 3 minutes and 4 seconds, so its rows show which parts a setting
  // keeps. Without settings the two largest remain, and showOnly3 changes nothing until showOnly2
  // is off. Fractions are dropped (125.9 ends in 5) and a negative time reads as 0. With
  // showOnlyDays, less than a day falls back to hours and minutes.
  const struct {
    const char* settings;
    double seconds;
    const char* text;
  } cases[] = {
      {"", 93784, "1d 2:"},
      {"", 3725, "1:2:"},
      {"", 125.9, "2:<mspace=0.5em>5</mspace>"},
      {"", 42, "<mspace=0.5em>42</mspace>"},
      {"", -3, "<mspace=0.5em>0</mspace>"},
      {R"(showOnly3="true")", 93784, "1d 2:"},
      {R"(showOnly2="false" showOnly3="true")", 93784, "1d 2:3:"},
      {R"(showOnly2="false" showOnly3="true" leadingZeros="true")", 3605, "01:00:<mspace=0.5em>05</mspace>"},
      {R"(showOnly2="false")", 86401, "1d 0:0:1"},
      {R"(showOnly2="false")", 59, "59"},
      {R"(showOnly2="false")", 0, ""},
      {R"(showOnly2="false" hideOnZero="false")", 59, "0d 0:0:59"},
      {R"(showOnly2="false" hideSeconds="true")", 125, "2:"},
      {R"(showOnly2="false" leadingZeros="true")", 93784, "01d 02:03:04"},
      {R"(showOnly2="false" leadingZeroExceptOnDays="true")", 93784, "1d 02:03:04"},
      {R"(splitterDays="/" splitterHours="h")", 93784, "1d 2:"},
      {R"(splitterDays="/" splitterHours="h" _splittersSet="true")", 93784, "1/2h"},
      {R"(splitterMinutesTermKey="Misc/Time/minutes.abbr" splitterSecondsTermKey="Misc/Time/seconds.abbr")", 65,
       "1m <mspace=0.5em>5</mspace>s"},
      {R"(showOnlyDays="true")", 2.5 * 86400, "2 days"},
      {R"(showOnlyDays="true" leadingZeros="true")", 86400, "01 day"},
      {R"(showOnlyDays="true")", 23 * 3600, "23:0:"},
  };
  for (const auto& each : cases) {
    const Ref<Countdown> countdown = Show(Format("<text><Countdown {0}/></text>", each.settings))->Get<Countdown>();
    // The pre-text stays even where the time itself is empty, as for 0 with showOnly2 off.
    EXPECT_EQ(countdown->SetPreText("in ").SecondsToTimeString(each.seconds), std::string("in ") + each.text)
        << each.settings;
  }
}

TEST_F(CountdownTest, EndsOnceForEachTimeThatItRunsOut) {
  const Ref<Countdown> countdown = Playing(Use<Countdown>("Countdown"), 2);
  driver.Wait(1.9);
  EXPECT_EQ(runs, 0);
  driver.Wait(0.1);
  EXPECT_EQ(runs, 1);
  driver.Wait(1);
  EXPECT_EQ(driver.Text("control"), "Ready");

  // A new length does not restart the count: 3 seconds have passed since `Play`, 3.5 after the
  // next wait, and 6 - 3.5 = 2.5 is written as "2s". Running out again then ends it a second time.
  countdown->SetSeconds(6);
  driver.Wait(0.5);
  EXPECT_EQ(driver.Text("control"), "2s");
  driver.Wait(5);
  EXPECT_EQ(runs, 2);
}

TEST_F(CountdownTest, StandsStillAfterAResetAndThenCountsFromTheBeginning) {
  const Ref<Countdown> countdown = Playing(Use<Countdown>("Countdown"), 2);
  driver.Wait(1.5);
  countdown->ResetSeconds(3);
  // Longer than both the half second that was left and the new 3 seconds, so a countdown that
  // still ran would have ended.
  driver.Wait(4);
  EXPECT_EQ(runs, 0);
  countdown->Play();
  driver.Wait(2.9);
  EXPECT_EQ(runs, 0);
  driver.Wait(0.1);
  EXPECT_EQ(runs, 1);
}

TEST_F(CountdownTest, CountsWhileNeverShownAndWhileOff) {
  const Ref<Countdown> countdown = Playing(Use<Countdown>("Countdown", R"(active="false")"), 70);
  driver.Wait(4.5);
  countdown->SetActive(true);
  // 70 - 4.5 leaves 65.5 seconds. The text must be right as soon as the object is shown, before
  // another frame runs.
  EXPECT_EQ(driver.Text("control"), "1m 5s");
  driver.Wait(1);
  EXPECT_EQ(driver.Text("control"), "1m 4s");
  countdown->SetActive(false);
  driver.Wait(65);
  EXPECT_EQ(runs, 1);

  Playing(Use<Countdown>("Countdown", R"(active="false")"), 0);
  driver.WaitFrames();
  EXPECT_EQ(runs, 2);
}

TEST_F(CountdownTest, CatchesUpOnTimeInTheBackground) {
  const Ref<Countdown> countdown = Playing(Use<Countdown>("Countdown", R"(active="false")"), 900);
  driver.PauseFor(600);
  driver.WaitFrames();
  // `newTime` holds the seconds that have passed, not those that remain, which would be 300 here.
  EXPECT_NEAR(countdown->newTime, 600, 0.2);
  driver.PauseFor(600);
  driver.WaitFrames();
  EXPECT_EQ(runs, 1);
}

// Near two million a float moves in steps of 0.125, so adding frames of a sixtieth of a second to
// one would change nothing and the count would stall.
TEST_F(CountdownTest, StillCountsSecondsAfterWeeks) {
  const Ref<Countdown> countdown = Playing(Use<Countdown>("Countdown"), 2'000'002);
  driver.PauseFor(2'000'000);
  driver.Wait(2.1);
  EXPECT_EQ(runs, 1);
}

TEST_F(CountdownTest, NeedsALabelToEndButNeedNotWriteInIt) {
  Playing(Show("<object><Countdown/></object>")->Get<Countdown>(), 0);
  driver.Wait(0.1);
  EXPECT_EQ(runs, 0);
  Playing(Use<Countdown>("Countdown", R"(showText="false" text="Soon")"), 0);
  driver.Wait(0.1);
  EXPECT_EQ(runs, 1);
  EXPECT_EQ(driver.Text("control"), "Soon");
}

TEST_F(CountdownTest, CounterRunsOnFromWhereItStands) {
  const auto counter = Show(R"(<text name="sum"><CountTextUp duration="0.6"/></text>)")->Get<CountTextUp>();
  counter->CountUp(90);
  driver.Wait(0.2);
  // A third of the 0.6 seconds gives a third of 90. The next count starts from this 30, and
  // halfway down to 0 it stands at 15.
  EXPECT_EQ(driver.Text("sum"), "30");
  counter->CountUp(0);
  driver.Wait(0.3);
  EXPECT_EQ(driver.Text("sum"), "15");

  counter->ResetCounter();
  driver.Wait(1);
  EXPECT_EQ(driver.Text("sum"), "15");
  counter->roundToInt = false;
  counter->CountUp(2.25f);
  driver.Wait(0.6);
  // 2.25 is exact in a float, so this also fixes that a tie rounds up.
  EXPECT_EQ(driver.Text("sum"), "2.3");
}

}  // namespace
}  // namespace vexa
