/*
 * Plays the person's animation states on the real model and judges them by bone heights and state
 * names. A test sets the animator's parameters or plays a state by name, lets time pass and then
 * looks. The waits are tuned to the clips, so a clip of another length can break a test.
 */
#include "engine/motion/Animator.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

using namespace engine;

class PersonClipsTest : public DrivenTest {
 protected:
  float HeightOf(std::string_view bone) const { return person->FindBelow(bone)->Position().y; }

  const Ref<Object> person =
      Show(R"(<model file="models/person/person"><Animator machine="models/person/states"/></model>)");
  const Ref<Animator> animator = person->Get<Animator>();
};

TEST_F(PersonClipsTest, HeTakesThePoseOfHisPlaceAtOnceWithHisFeetOnTheFloor) {
  // Place 0 is the standing one, with the hips at 0.93 instead of 0.58. It comes up between seats,
  // so both sitting down and getting up are covered.
  for (const int location : {2, 0, 1, 0, 3, 4, 5}) {
    animator->SetInteger("CharacterLocationType", location);
    // Too short for a slow blend: the pose has to be there almost at once.
    driver.Wait(0.05);
    EXPECT_NEAR(HeightOf("Hips"), location == 0 ? 0.93 : 0.58, 0.02) << location;
    EXPECT_NEAR(HeightOf("LeftFoot"), 0.095, 0.01) << location;
  }
}

TEST_F(PersonClipsTest, AGesturePlayedByNamePlaysOutAndReturns) {
  const struct {
    int location;
    std::string gesture, rest;
  } cases[] = {{0, "man_idle_standing_fidget_004", "man_idle_standing_002"},
               {1, "man_idle_facial_pride_001", "man_seated_playing"},
               {4, "man_idle_facial_pride_001", "man_seated_watching"}};
  animator->SetInteger("IdleId", 1);
  for (const auto& [location, gesture, rest] : cases) {
    animator->SetInteger("CharacterLocationType", location);
    driver.Wait(0.2);
    const float resting = HeightOf("RightHand");

    animator->Play(gesture);
    driver.Wait(2);
    // Two seconds in, the hand must be well up; at 3.8 seconds it must be back within 0.03 of its
    // resting height, in the state that fits the place.
    EXPECT_GT(HeightOf("RightHand"), resting + 0.3f) << gesture;

    driver.Wait(1.8);
    EXPECT_EQ(animator->StateName(), rest);
    EXPECT_NEAR(HeightOf("RightHand"), resting, 0.03) << gesture;
  }
}

TEST_F(PersonClipsTest, WhoFidgetsGoesBackToHisIdleOrSitsDownWhenTold) {
  driver.Wait(0.2);
  animator->SetFloat("FidgetRandomValue", 0.1f);
  driver.Wait(9);
  EXPECT_EQ(animator->StateName(), "man_idle_standing_fidget_002");
  driver.Wait(3);
  EXPECT_EQ(animator->StateName(), "man_idle_standing_001");

  animator->Play("man_idle_standing_fidget_003");
  // Set while the fidget is still playing. He must be seated within 0.1 seconds and not play the
  // fidget out first.
  animator->SetInteger("CharacterLocationType", 3);
  driver.Wait(0.1);
  EXPECT_EQ(animator->StateName(), "man_seated_straight");
}

}  // namespace
}  // namespace vexa
