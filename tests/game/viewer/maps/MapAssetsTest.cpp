/*
 * Loads one map per case and checks that its encounters, routes and posts can be played. The
 * fixture finds the encounters, and `SideOf` splits each into the viewpoint's lanes and the
 * enemies' posts. `WalkAll` sends strollers along the routes and records where their feet were in
 * each frame. The tests then measure those trails against the scenery, the lines of sight and the
 * places of smoke and fire. The test about fights steers its strollers itself, because it has to
 * stop and divert them on the way.
 */
#include <gmock/gmock.h>

#include <map>
#include <set>

#include "engine/assets/Template.h"
#include "game/viewer/clips/actors/AimTarget.h"
#include "game/viewer/clips/actors/ClipLayers.h"
#include "game/viewer/clips/actors/Sight.h"
#include "game/viewer/clips/maps/DynamicGuardEncounter.h"
#include "game/viewer/clips/maps/Map.h"
#include "game/viewer/clips/routes/JumpElement.h"
#include "tests/engine/support/AssetTest.h"
#include "tests/engine/support/CaseName.h"
#include "tests/game/viewer/maps/Stroller.h"

namespace vexa {
namespace {

// Eye heights above the feet, standing and crouched. They are added to positions on the ground.
constexpr Vec3 kEye(0, 1.66f, 0), kCrouchedEye(0, 1.15f, 0);

// Leaves out the height, so stairs and ledges don't lengthen a distance.
float OverGround(Vec3 from, Vec3 to) { return std::hypot(to.x - from.x, to.z - from.z); }

// The route must have at least one child, and its children must stand in the order in which they
// are walked.
const Object& LastOf(const clips::Path& route) { return *route.GetObject().Children().back(); }

Vec3 HeadAtEndOf(const clips::Path& route) {
  // The last element must be a waypoint. How it is reached decides the height of the head: with
  // the end at height 2 a crouching man's is at 3.15, a standing one's at 3.66.
  const bool crouches = LastOf(route).Get<WaypointElement>()->GetMovementType() == MovementType::Crouch;
  return LastOf(route).Position() + (crouches ? kCrouchedEye : kEye);
}

// Where the terrorists have the viewpoint, true gives the terrorists and false the
// counter-terrorists; in the other encounters it is the reverse.
const TeamSpawnLocations& SideOf(const DynamicGuardEncounter& encounter, bool isViewpoints) {
  const SpawnLocations& all = encounter._allSpawnLocations;
  return encounter.support.povTerrorist == isViewpoints ? all.terrorists : all.counterTerrorists;
}

class MapAssets : public AssetTest, public testing::WithParamInterface<std::string> {
 protected:
  /// Where he was in each frame, until he had reached the end or 20 seconds were over.
  std::map<const clips::Path*, std::vector<Vec3>> WalkAll(const std::vector<Ref<clips::Path>>& routes) {
    std::vector<Ref<Stroller>> strollers;
    // They all start before the first step and walk at the same time, so the limit of 600 frames
    // holds for the whole group.
    for (const Ref<clips::Path>& route : routes) strollers.emplace_back(Stroller::On(*route))->Traveler().Traverse();
    std::map<const clips::Path*, std::vector<Vec3>> trails;
    for (int frame = 0; frame < 20 * 30 && !strollers.empty(); ++frame) {
      app.Step();
      std::erase_if(strollers, [&](const Ref<Stroller>& stroller) {
        const PathTraveler& traveler = stroller->Traveler();
        // The position is noted before the check for the end, so a trail is never empty and its
        // last entry is where he stopped.
        trails[traveler.path.Get()].push_back(stroller->Feet());
        // Both are needed: the last waypoint must be the current one, and the agent must have
        // nowhere left to go.
        return traveler.GetLastWaypointElement() == LastOf(*traveler.path).Get<WaypointElement>() &&
               !traveler.agent->HasDestination();
      });
    }
    for (const Ref<Stroller>& late : strollers)
      ADD_FAILURE() << late->Traveler().path->GetObject().Path() << " never ends";
    return trails;
  }

  // Must stay above `encounters`, whose initializer searches this object; members are set up in
  // the order of their declaration.
  Ref<Object> map = Template::Load("Clips/Maps/" + GetParam())->Instantiate();
  std::vector<Ref<DynamicGuardEncounter>> encounters = map->GetAllBelow<DynamicGuardEncounter>();
};

TEST_P(MapAssets, OffersEveryAreaToBothSidesAndSaysTrulyWhatItCanPlay) {
  std::set<std::pair<MapAreas, bool>> offered;
  for (const Ref<DynamicGuardEncounter>& encounter : encounters) {
    SCOPED_TRACE(encounter->GetObject().Name());
    const MatchClipInfo& support = encounter->support;
    const SpawnLocations& all = encounter->_allSpawnLocations;
    offered.insert({support.mapArea, support.povTerrorist});
    EXPECT_NE(support.povTerrorist, support.povCounterTerrorist);
    EXPECT_EQ(support.tCountBeforeKeyEvent, std::ssize(all.terrorists.paths));
    EXPECT_EQ(support.tCountAfterKeyEvent, std::ssize(all.terrorists.spawnLocationsAfterKeyEvent));
    EXPECT_EQ(support.ctCountBeforeKeyEvent, std::ssize(all.counterTerrorists.paths));
    EXPECT_EQ(support.ctCountAfterKeyEvent, std::ssize(all.counterTerrorists.spawnLocationsAfterKeyEvent));
    EXPECT_GE(support.tCountBeforeKeyEvent, support.terroristCount);
    EXPECT_GE(support.ctCountBeforeKeyEvent, support.counterTerroristCount);

    // Which flag counts depends on the side: terrorists plant and counter-terrorists defuse. The
    // flag must be set in A and B and unset in M, and the enemies' latecomers and the plantable
    // waypoints of the lanes must agree with it.
    const bool hasBomb = support.povTerrorist ? support.bombPlacement : support.bombDeffusement;
    EXPECT_EQ(hasBomb, support.mapArea != MapAreas::M);
    EXPECT_EQ(SideOf(*encounter, false).spawnLocationsAfterKeyEvent.size(), hasBomb ? 2 : 0);
    for (const Ref<clips::Path>& lane : SideOf(*encounter, true).paths)
      EXPECT_EQ(bool(lane->FindFirstWaypointWhereBombCanBePlanted()), hasBomb);
  }
  // Three areas for two sides. The set drops duplicates, so a second encounter of the same kind
  // can't stand in for one that is absent.
  EXPECT_EQ(offered.size(), 6);
  EXPECT_TRUE(map->GetBelow<JumpElement>());
  EXPECT_TRUE(std::ranges::any_of(map->GetAllBelow<AimTarget>(), [](auto& aim) { return aim->canUseScopeHere; }));
}

TEST_P(MapAssets, EveryRouteIsWalkedToItsEndAndThroughNoWall) {
  for (const auto& [route, trail] : WalkAll(map->GetAllBelow<clips::Path>())) {
    SCOPED_TRACE(route->GetObject().Path());
    EXPECT_LT(glm::distance(trail.front(), route->GetObject().Child(0)->Position()), 0.2);
    EXPECT_LT(glm::distance(trail.back(), LastOf(*route).Position()), 0.2);
    // Compares places three frames, a tenth of a second, apart. The line runs at knee height, so
    // what lies lower on the floor doesn't count as a wall.
    for (std::size_t frame = 3; frame < trail.size(); frame += 3) {
      const Vec3 knee(0, 0.5f, 0), from = trail[frame - 3] + knee, to = trail[frame] + knee;
      ASSERT_TRUE(IsClear(from, to, ClipLayers::kScenery)) << "at " << to.x << " " << to.z;
    }
  }
}

TEST_P(MapAssets, EveryLaneComesIntoSightOfThePostsInTheirOrder) {
  std::vector<Ref<clips::Path>> lanes;
  for (const Ref<DynamicGuardEncounter>& encounter : encounters)
    for (const Ref<clips::Path>& lane : SideOf(*encounter, true).paths) lanes.push_back(lane);

  for (const auto& [lane, trail] : WalkAll(lanes)) {
    const DynamicGuardEncounter& encounter = *lane->GetObject().GetInParents<DynamicGuardEncounter>();
    // Moves on to the frame in which the last post came into sight. The next one must follow at
    // least a frame later, and the first may not be in sight at the very start.
    auto earlier = trail.begin();
    for (const Ref<clips::Path>& post : SideOf(encounter, false).paths) {
      SCOPED_TRACE(lane->GetObject().Path() + ", " + post->GetObject().Name());
      const Vec3 head = HeadAtEndOf(*post);
      const auto sight = std::ranges::find_if(trail, [&](Vec3 feet) { return SeeEachOther(feet + kEye, head); });
      // Has to stop the test, as `sight` is read right below.
      ASSERT_TRUE(sight != trail.end());
      EXPECT_GT(sight - earlier, 0);
      EXPECT_LT(OverGround(*sight, head), 18) << "too small on a phone";
      earlier = sight;

      for (const Ref<Object>& effect : {encounter._smokeLocation, encounter._molotovLocation}) {
        const Vec3 along = head - (*sight + kEye);
        const float share = Clamp01(glm::dot(effect->Position() - *sight, along) / glm::dot(along, along));
        EXPECT_GT(OverGround(effect->Position(), *sight + along * share), 1.4) << effect->Name() << " is in the way";
      }
    }
  }
}

TEST_P(MapAssets, NoEnemyIsLeftBehindHoweverFarTheFightsCarryTheViewpoint) {
  // Asks before it steps, so a condition that already holds costs no frame. It gives up after 450
  // frames.
  const auto stepUntil = [&](auto isDone) {
    for (int frame = 0; frame < 15 * 30; ++frame, app.Step())
      if (isDone()) return true;
    return false;
  };
  for (const Ref<DynamicGuardEncounter>& encounter : encounters)
    for (const Ref<clips::Path>& lane : SideOf(*encounter, true).paths)
      for (const bool charges : {false, true}) {
        const Ref<Stroller> stroller = Stroller::On(*lane);
        PathTraveler& traveler = stroller->Traveler();
        for (const Ref<clips::Path>& post : SideOf(*encounter, false).paths) {
          const auto sees = [&] { return SeeEachOther(stroller->Feet() + kEye, HeadAtEndOf(*post)); };
          traveler.Traverse();
          if (!stepUntil(sees)) {
            ADD_FAILURE() << lane->GetObject().Path() << " never sees " << post->GetObject().Name()
                          << (charges ? " after charging" : " after walking on");
            // Leaves only the loop over the posts, so the stroller is still destroyed below.
            break;
          }
          // With the traveler off, the route no longer steers him. He either finishes the way to
          // the destination he has or charges at the post, and `Traverse` in the next round must
          // find the route again from there.
          traveler.SetEnabled(false);
          const Vec3 start = stroller->Feet();
          if (charges) traveler.agent->SetDestination(LastOf(*post).Position());
          // The result isn't used: when time runs out he looks for the next post from where he is.
          // A charge also ends once the post is out of sight or he is 2 away from where it began.
          stepUntil([&] {
            return !traveler.agent->HasDestination() ||
                   (charges && (!sees() || OverGround(start, stroller->Feet()) >= 2));
          });
        }
        stroller->GetObject().Destroy();
      }
}

TEST_P(MapAssets, PostsLeaveRoomToDodgeAndLatecomersSeeTheBombSpot) {
  for (const Ref<DynamicGuardEncounter>& encounter : encounters) {
    for (const Ref<clips::Path>& post : SideOf(*encounter, false).paths)
      for (float degrees = 0; degrees < 360; degrees += 15) {
        const Vec3 knee = LastOf(*post).Position() + Vec3(0, 0.5f, 0);
        ASSERT_TRUE(IsClear(knee, knee + AngleAxis(degrees, {0, 1, 0}) * Vec3(0, 0, 0.7f), ClipLayers::kScenery))
            << post->GetObject().Path();
      }
    // The planter may stand or crouch at the end of the lane, so a latecomer at his own end must
    // see both heads.
    for (const Ref<clips::Path>& latecomer : SideOf(*encounter, false).spawnLocationsAfterKeyEvent)
      for (const Ref<clips::Path>& lane : SideOf(*encounter, true).paths)
        for (const Vec3& eye : {kEye, kCrouchedEye})
          EXPECT_TRUE(IsClear(HeadAtEndOf(*latecomer), LastOf(*lane).Position() + eye, ClipLayers::kPicture))
              << latecomer->GetObject().Path();
  }
}

INSTANTIATE_TEST_SUITE_P(All, MapAssets,
                         testing::Values("cache", "dust2", "inferno", "mirage", "nuke", "overpass", "train"),
                         CaseNameOfPath);

}  // namespace
}  // namespace vexa
