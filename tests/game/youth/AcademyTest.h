#pragma once

#include <gmock/gmock.h>

#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/squad/SquadTest.h"

namespace vexa {

/// The academy's page, before a youth with three columns of a spin that waits.
class AcademyTest : public SquadTest {
 protected:
  using Texts = std::vector<std::string>;

  AcademyTest() {
    ChangeOwnTeam([](server::Team& team) {
      team.cash = 100'000;
      team.staff.talents = {};
      team.youthTokens.counted = 40;
      team.youthTokens.countedAt = kStartUtc;
    });
  }

  void OpenAcademy() { Open(PageState::YOUTH); }
  void SetAcademy(int acceptedSpins, int secondsUntilSpin = 0) {
    ChangeOwnTeam([&](server::Team& team) {
      team.academy.acceptedSpins = acceptedSpins;
      team.academy.nextSpinAt = kStartUtc + secondsUntilSpin;
      team.academy.spin.clear();
    });
  }
  /// Long enough for five reels and all that follows them.
  void Settle() {
    driver.Wait(5.5);
    ASSERT_FALSE(IsLoading());
  }
  void Do(const FingerTarget& button) {
    driver.Tap(button);
    Settle();
  }

  /// For what can't be taken back: the first tap only turns the button over.
  void DoAndConfirm(const char* button) {
    driver.Tap(button);
    driver.Wait(0.5);
    Do(button);
  }

  static std::string Hold(int column) { return "holdButtons " + std::to_string(column); }
  /// What the chip on the pay line of a reel says.
  std::string Won(int column) {
    const std::string reel = "slotSpinnerCollumns " + std::to_string(column);
    for (const char* row : {"/slotSpinnerRows 1", "/slotSpinnerRows 18"})
      if (std::abs(driver.Get(reel + row)->Position().y - driver.Get(reel)->Position().y) < 1)
        return driver.Text(reel + row);
    return "turning";
  }
  /// "17", or with a gain "17 22". `skill` counts from 1.
  std::string Skill(int skill) { return driver.Text("skill " + std::to_string(skill - 1)); }

  static Json Column(int skill, int gain, int rarity = 1) {
    const Json filler = {{"s1", 12}, {"v1", 10}, {"r", 1}};
    return {filler, filler, {{"s1", skill}, {"v1", 10 * gain}, {"r", rarity}}, filler, filler};
  }
  void AnswerSpin(const std::string& path, Json columns, Json data = Json::object()) {
    data["respin_ready"] = true;
    data["spin"] = std::move(columns);
    AnswerWith(path, data);
  }
};

}  // namespace vexa
