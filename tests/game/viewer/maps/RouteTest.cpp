/*
 * Tests how an actor follows a route: waypoints, waits, jumps, loops and the place for the bomb.
 * The fixture lays a flat floor, and `Walk` builds a route from markup, puts a new stroller at its
 * start and sets him off. A test then lets the time run and reads the orders the stroller noted
 * and where he stands.
 */
#include <gmock/gmock.h>

#include "engine/assets/Template.h"
#include "engine/navigation/GroundBaker.h"
#include "tests/engine/support/AssetTest.h"
#include "tests/game/viewer/maps/Stroller.h"

namespace vexa {
namespace {

class RouteTest : public AssetTest {
 protected:
  RouteTest() {
    // Two triangles that make a square from -9 to 9. The baked file must be written before the
    // surface that names it is instantiated, and both before a stroller walks.
    const std::vector<Vec3> floor = {{-9, 0, -9}, {-9, 0, 9}, {9, 0, 9}, {-9, 0, -9}, {9, 0, 9}, {9, 0, -9}};
    Write("floor.ground", BakeGround(floor));
    Template::Parse(R"(<object><NavMeshSurface ground="floor"/></object>)")->Instantiate();
  }

  Ref<Stroller> Walk(const std::string& elements, bool loops = false) {
    route = Template::Parse("<object><Path/>" + elements + "</object>")->Instantiate<clips::Path>();
    route->loopPath = loops;
    const Ref<Stroller> stroller = Stroller::On(*route);
    stroller->Traveler().Traverse();
    return stroller;
  }

  // Holds only the route of the latest `Walk`.
  Ref<clips::Path> route;
};

// The jump ends 1.2 higher and 1.6 further on, and the last waypoint lies on the floor beyond it.
constexpr const char* kLeap = R"(
    <object><WaypointElement/></object>
    <object><JumpElement _speed="2"/><object name="_jumpStart"/><object name="_jumpEnd" at="0 1.2 1.6"/></object>
    <object at="0 0 5"><WaypointElement/></object>)";

TEST_F(RouteTest, HeMovesAsTheNextElementSaysAndLooksAsTheLastOneSaid) {
  const Ref<Stroller> stroller = Walk(R"(
      <object at="1 0 0"><WaypointElement/><object name="first"><AimTarget/></object></object>
      <object at="1 3 4"><WaypointElement _traversalType="Walk"/>
        <object name="second"><AimTarget canUseScopeHere="true"/></object></object>
      <object><WaitElement/></object>
      <object at="5 0 4"><WaypointElement _traversalType="Crouch"/></object>)");
  // The second waypoint is 4 away over the ground, a little over 2 seconds at walking speed 2.
  // After 1 second he is on his way, after 2.6 he stands in the wait.
  app.Run(1);
  EXPECT_EQ(stroller->movement, MovementType::Walk);
  EXPECT_EQ(stroller->aim, "first");
  EXPECT_FALSE(stroller->isScoped);

  app.Run(1.6);
  EXPECT_EQ(stroller->aim, "second") << "a waypoint overhead counts as reached";
  EXPECT_TRUE(stroller->isScoped);
  EXPECT_NEAR(stroller->Feet().x, 1, 0.01) << "he waits";

  app.Run(3);
  EXPECT_EQ(stroller->movement, MovementType::Crouch);
  EXPECT_NEAR(stroller->Feet().x, 5, 0.1);
}

TEST_F(RouteTest, TheBombSpotIsTheLastMarkedWaypointAndCountsOnceItIsReached) {
  const Ref<Stroller> stroller = Walk(R"(
      <object><WaypointElement _canPlaceBombHere="true"/></object>
      <object at="0 0 2"><WaypointElement/></object>
      <object at="0 0 7"><WaypointElement _canPlaceBombHere="true"/></object>
      <object><WaitElement/></object>)");
  // Children 0 and 2 are both marked, and 2 is wanted, whatever the method's name says.
  EXPECT_EQ(stroller->Traveler().FindFirstWaypointWhereBombCanBePlanted()->GetObject().SiblingIndex(), 2);
  // At speed 4.2 he is past the unmarked waypoint at 2 but short of the one at 7; the mark on his
  // start no longer counts.
  app.Run(1);
  EXPECT_FALSE(stroller->Traveler().CanBombBePlacedAtCurrentWaypoint());
  app.Run(4);
  EXPECT_TRUE(stroller->Traveler().CanBombBePlacedAtCurrentWaypoint());
}

TEST_F(RouteTest, OnlyALoopLeadsBackToItsStart) {
  for (const bool loops : {false, true}) {
    const Ref<Stroller> stroller =
        Walk(R"(<object><WaypointElement/></object><object at="0 0 4"><WaypointElement/></object>)", loops);
    // The way of 4 takes about a second. By now the one without a loop stands at 4 and the other
    // is back near 0.
    app.Run(2);
    EXPECT_EQ(stroller->Feet().z < 3, loops);
  }
}

TEST_F(RouteTest, AWaitThatEndsWhileHeIsStoppedOrElsewhereSendsHimNowhere) {
  const std::string pause = R"(<object><WaitElement/></object><object at="0 0 4"><WaypointElement/></object>)";
  const Ref<Stroller> stopped = Walk(pause);
  stopped->Traveler().agent->SetEnabled(false);
  const Ref<Stroller> moved = Walk(pause);
  // Called for the fresh route it leaves in `route`. `moved` is then placed on that one without
  // `Traverse`, so the wait begun on his old route must not set him walking.
  Walk(pause);
  route->PlaceActor(*moved);
  app.Run(2);
  EXPECT_FALSE(stopped->Traveler().agent->HasDestination());
  EXPECT_NEAR(moved->Feet().z, 0, 0.01);

  stopped->Traveler().agent->SetEnabled(true);
  stopped->Traveler().Continue();
  app.Run(0.5);
  // Half a second at full acceleration brings him about 1.5 along, so there is no time for a
  // second wait.
  EXPECT_GT(stopped->Feet().z, 1) << "the wait was over";
}

TEST_F(RouteTest, AJumpPeaksHalfwayAboveItsHigherEndAndHeWalksOn) {
  const Ref<Stroller> stroller = Walk(kLeap);
  Vec3 highest(0);
  for (int frame = 0; frame < 90; ++frame) {
    app.Step();
    if (stroller->Feet().y > highest.y) highest = stroller->Feet();
  }
  // The peak is 1 above the higher end, 1.2 + 1, and lies halfway along the 1.6.
  EXPECT_NEAR(highest.y, 2.2, 0.08);
  EXPECT_NEAR(highest.z, 0.8, 0.06);
  EXPECT_NEAR(stroller->Feet().z, 5, 0.1);
}

TEST_F(RouteTest, AJumpLetsGoOfAnActorWhoIsPutAway) {
  const Ref<Stroller> stroller = Walk(kLeap);
  // Stops him during the leap. A jump that went on would pull him back from the height he is set
  // to next.
  app.Run(0.3);
  stroller->SetActive(false);
  stroller->GetObject().SetPosition({0, 5000, 0});
  app.Run(2);
  EXPECT_EQ(stroller->Feet().y, 5000);
  EXPECT_FALSE(stroller->GetObject().IsActive());
}

}  // namespace
}  // namespace vexa
