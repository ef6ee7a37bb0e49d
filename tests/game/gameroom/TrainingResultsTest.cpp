/*
 * Feeds hand-written training results to the views that present them, then checks the texts they
 * show and the moments at which rows leave. Result puts a record together from pieces of JSON, and
 * Show places a view from a template on the page holder. The views play out over game time, so the
 * length of each wait is part of what a test expects.
 */
#include <gmock/gmock.h>

#include "engine/assets/Template.h"
#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "game/gameroom/older/TrainAndStreamPlayerHolder.h"
#include "game/gameroom/training/TrainAndStreamRewardElement.h"
#include "game/gameroom/training/TrainingSummationBar.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using testing::DoubleNear;
using testing::ElementsAre;
using testing::Pair;

TrainingAndStreamingData Result(const char* type, const char* skills, const char* rewards) {
  // Only the middle piece goes through Format; in the others, the braces of the JSON would be
  // taken for placeholders.
  const std::string text =
      std::string(R"({"player": {"nickname": "Kit"}, "views_added": 50, "subscriptions_added": 7, )") +
      Format(R"("type": "{0}", "skills": [{1}], "reward": )", type, skills) + R"({"rewards": [)" + rewards + "]}}";
  return TrainingAndStreamingData(FromJsonText<TrainingAndStreamingResultDTO>(text));
}

constexpr const char* kTwoSkills = R"({"skill": 3, "score": 0.25}, {"skill": 13, "score": 2})";
constexpr const char* kCash = R"({"type": "cash", "amount": 100})";

class TrainingResultsTest : public GameTest {
 protected:
  TrainingResultsTest() { LogInWithoutMatches(); }

  template <class T>
  Ref<T> Show(const char* path) {
    const Ref<T> shown = Template::Load(path)->Instantiate<T>(PageManager::Instance()->pageHolder);
    shown->GetObject().SetActive(true);
    return shown;
  }
};

TEST_F(TrainingResultsTest, APanelsRowsLeaveInTurnAndDropBack) {
  struct Case {
    TrainingAndStreamingData result;
    std::vector<std::pair<std::string, double>> departures;
  };
  // The first row leaves at 2.5 seconds and the next 0.2 later. The reward waits until 4.65 behind
  // two skills, but leaves at 2.5 when it is alone. Streaming puts its own row first and keeps
  // just one skill, and a skin makes no reward row.
  const Case cases[] = {
      {Result("training", kTwoSkills, kCash), {{"first", 2.5}, {"second", 2.7}, {"reward", 4.65}}},
      {Result("training", "", kCash), {{"reward", 2.5}}},
      {Result("streaming", kTwoSkills, ""), {{"stream", 2.5}, {"first", 2.7}}},
      {Result("streaming", "", R"({"type": "skin"})"), {{"stream", 2.5}}},
  };
  const auto panel = Show<TrainAndStreamRewardElement>("GameRoom/Training/Panel");
  for (const Case& test : cases) {
    std::vector<std::pair<std::string, double>> departures;
    const double start = Clock::GameTime();
    const auto note = [&](const char* row) {
      // The row's name is copied because the callback outlives this call to note. The list and the
      // start time are held by reference and last until the end of the round.
      return [&, row](Vec3) { departures.emplace_back(row, Clock::GameTime() - start); };
    };
    panel->ShowTrainAndStreamReward(test.result);
    panel->ShowRewardSequence(1, note("stream"), note("first"), note("second"), note("reward"));
    // Longer than the latest departure at 4.65, so no callback is left to write into the list once
    // it is gone.
    driver.Wait(5.2);

    ASSERT_EQ(departures.size(), test.departures.size());
    for (std::size_t place = 0; const auto& [row, seconds] : test.departures)
      EXPECT_THAT(departures[place++], Pair(row, DoubleNear(seconds, 0.05)));
    EXPECT_THAT(driver.Texts("Panel"), testing::IsEmpty());
    // The same panel serves the next case, so its rows must be empty and back in their places.
    EXPECT_EQ(panel->GetObject().FindBelow("skillUp0Parent")->AnchoredPosition().y, 0);
  }
}

TEST_F(TrainingResultsTest, TheOlderRowPutsAStreamersSkillSecond) {
  const auto row = Show<TrainAndStreamPlayerHolder>("Rows/gameroom/ResultRow");
  row->Init(Result("streaming", kTwoSkills, kCash));
  row->StartShowingRewards(0.2f);
  driver.Wait(1.5);
  // Two skills were sent and only the first is shown: there is +0.25 for skill 3 and nothing for
  // skill 13.
  EXPECT_THAT(driver.Texts("rewardStateParent"), ElementsAre("+0.25", "Crosshair Pos", "Views +50", "Subs +7", "x100"));
}

TEST_F(TrainingResultsTest, TheBarCountsUpFromDataAndClosesOnceItIsInView) {
  const auto bar = Show<TrainingSummationBar>("GameRoom/Training/Bar");
  int closed = 0;
  // Cash adds up to 100 + 50 = 150, without the credits. Skill 0 and the negative score are left
  // out of the skill total, so 0.25 + 2 = 2.25 is shown as +2.3.
  bar->Init({Result("training", R"({"skill": 0, "score": 0.5}, {"skill": 3, "score": -0.2})", kCash),
             Result("training", kTwoSkills, R"({"type": "credits", "amount": 5}, {"type": "cash", "amount": 50})")},
            [&] { ++closed; }, {});
  bar->DoShowSequence();
  driver.Wait(1);
  // Clicked while the bar is still playing its sequence; the totals must be on show afterwards all
  // the same.
  bar->OnCloseClickEvent();
  driver.Wait(1);
  EXPECT_THAT(driver.Texts("barTransform"), ElementsAre("x150", "Total skill-ups", "+2.3"));

  bar->OnCloseClickEvent();
  // Follows the other click at once, before closing has had time to finish. The three clicks
  // together may report only one close.
  bar->OnCloseClickEvent();
  driver.Wait(1);
  EXPECT_EQ(closed, 1);
}

TEST_F(TrainingResultsTest, TheEleventhCardStartsOverAtTheFirstSlot) {
  const auto bar = Show<TrainingSummationBar>("GameRoom/Training/Bar");
  for (int card = 0; card < 12; ++card) {
    // Not a valid slot, so a call that failed to set it would be noticed.
    int slot = -1;
    bar->GetTacticsCardNextPosition(slot);
    // The bar counts its cards itself: cards 0 to 9 fill the ten slots, then 10 and 11 get slots 0
    // and 1.
    EXPECT_EQ(slot, card % 10);
  }
  // Only the card that starts over logs an error; the twelfth is an ordinary second card of the
  // new round.
  EXPECT_EQ(TakeErrors().size(), 1);
}

}  // namespace
}  // namespace vexa
