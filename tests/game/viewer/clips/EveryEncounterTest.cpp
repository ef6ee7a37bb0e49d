// Plays each encounter of each map. CLIP_SEEDS=20 makes the long sweep of it, and prints how the enemies fell.

#include <cstdlib>
#include <iostream>

#include "engine/core/Text.h"
#include "game/viewer/clips/actors/ClipLayers.h"
#include "game/viewer/clips/actors/Sight.h"
#include "tests/game/viewer/clips/ClipTest.h"

namespace vexa {
namespace {

// Without the variable a case plays seed 0 alone. Text that is no number reads as 0, and then no
// clip is played.
int Seeds() { return std::getenv("CLIP_SEEDS") ? std::atoi(std::getenv("CLIP_SEEDS")) : 1; }

/// A man in the viewpoint's picture.
struct Look {
  // `fighting[id] = Look(...)` in `Watch` first makes an empty entry, which needs this
  // constructor.
  Look() = default;
  Look(const Actor& viewpoint, const Actor& man) {
    const Object& eye = viewpoint.povCamera->GetObject();
    const Object& body = man.Rig().Ragdoll().GetObject();
    // A part counts when nothing on the picture's layers stands between it and the eye. All ten
    // names must exist in the ragdoll, for the result of `FindBelow` is used unchecked.
    for (const char* part :
         {"Head", "Neck", "Chest", "Hips", "LeftArm", "RightArm", "LeftUpLeg", "RightUpLeg", "LeftLeg", "RightLeg"})
      parts += IsClear(eye.Position(), body.FindBelow(part)->Position(), ClipLayers::kPicture);
    const Vec3 towards = man.povCamera->GetObject().Position() - eye.Position();
    // Rounding can lift the product of two unit vectors just above 1, where acos gives NaN and the
    // comparison in `Judge` would fail.
    degreesOffAim = glm::degrees(std::acos(std::min(glm::dot(eye.Forward(), glm::normalize(towards)), 1.f)));
    // This comes to about 1272 divided by the distance: 127 pixels at 10, and the 65 that `Judge`
    // asks for at about 19.6.
    pixelsHigh = 720 * 1.8f / (2 * glm::length(towards) * std::tan(glm::radians(54.f) / 2));
  }

  /// Of ten that show.
  int parts = 0;
  float degreesOffAim = 0;
  /// Standing, without a scope.
  float pixelsHigh = 0;
};

/// How the enemies fell.
struct Falls {
  // Shared by all cases of the suite: `Judge` adds to it and the teardown prints it. One enemy can
  // count in several of the columns after `all`.
  int all = 0, unseen = 0, hardlySeen = 0, unheard = 0, tiny = 0;
} falls;

class EveryEncounter : public ClipTest, public testing::WithParamInterface<std::tuple<MapType, MapAreas>> {
 protected:
  static void TearDownTestSuite() {
    std::cout
        << Format("Of {0} enemies {1} fell unseen, {2} with less than a third in sight, {3} without a shot, {4} tiny",
                  falls.all, falls.unseen, falls.hardlySeen, falls.unheard, falls.tiny)
        << std::endl;
    // The division drops the remainder: up to 99 enemies allow one that was hardly seen, 250 allow
    // three.
    EXPECT_LE(falls.hardlySeen, 1 + falls.all / 100);
  }

  /// Against one to five, with any gun, with and without mates; some enemies hit him first.
  MatchClip ClipOf(int seed, bool attacks) const {
    using enum WeaponId;
    constexpr WeaponId kGuns[] = {Ak47,  AUG,   AWP,  DesertEagle, FAMAS, GalilAR, Glock18, M4A4,
                                  M4A4S, MAC10, Nova, P250,        P90,   SSG08,   UMP45,   USPS};
    const auto [map, area] = GetParam();
    // Map, area, side and seed fix the dice, so a clip that fails can be played again from its
    // trace.
    Random dice(seed * 100 + static_cast<int>(map) * 10 + static_cast<int>(area) * 2 + attacks);
    // `Range` leaves out its upper bound, as the index into `kGuns` needs, so this makes one to
    // five enemies. One clip in four passes 4 as the last argument, the others 0.
    MatchClip clip = RunOfKills(dice.Range(1, 6), attacks, area, dice.Range(0, 4) == 0 ? 4 : 0);
    clip.map = map;
    clip.seed = dice.Range(0, 1'000'000);
    for (auto* side : {&clip.t, &clip.ct})
      for (ActorStartConfig& config : *side) config = Armed(config.playerId, kGuns[dice.Range(0, std::size(kGuns))]);
    // Going from the back keeps `index` in step with the enemy's number: an insertion moves only
    // actions that were already visited. Each wound lands just before the kill it belongs to.
    for (int index = static_cast<int>(clip.actions.size()) - 1; index >= 0; --index)
      if (dice.Fraction() < 0.45f) clip.actions.insert(clip.actions.begin() + index, Wound(kFirstEnemy + index, 1));

    // Area M never gets a bomb action. Of the clips in A and B one in three goes on to get one.
    if (area == MapAreas::M || dice.Range(0, 3) > 0) return clip;
    const bool succeeds = dice.Range(0, 2) == 0;
    const int last = std::get<ShootingDamageAction>(clip.actions.back()).targetId;
    // The last enemy's wound and death make way for the bomb. Kill a, wound by b, kill b becomes
    // kill a, bomb, and then either b's death or, if the bomb action fails, the viewpoint's.
    std::erase_if(clip.actions, [&](const ClipAction& action) {
      const auto& shot = std::get<ShootingDamageAction>(action);
      return shot.playerId == last || shot.targetId == last;
    });
    (attacks ? clip.t : clip.ct).resize(1);
    clip.actions.push_back(attacks ? ClipAction(TryPlantBombAction{{kViewpoint}, succeeds})
                                   : TryDiffuseBombAction{{kViewpoint}, succeeds});
    clip.actions.push_back(succeeds ? Kill(kViewpoint, last) : Kill(last, kViewpoint));
    return clip;
  }

  // Steps the clip for at most 1200 frames. It checks the footing of all actors in each frame, and
  // keeps the latest look at each enemy who aims at the viewpoint, so that his fall is judged by
  // the picture just before it.
  void Watch(const MatchClip& clip) {
    Start(clip);
    ASSERT_TRUE(encounter);
    std::map<int, Vec3> waists;
    std::map<int, Look> fighting;
    double ready = Clock::GameTime(), lastShot = 0;
    for (int frame = 0; frame < 40 * 30 && !hasEnded; ++frame) {
      driver.WaitFrames();
      const Actor& viewpoint = ActorOf(kViewpoint);
      // A shot is noticed by the next fire time moving on. `ready` never falls, so a time that
      // drops back and returns isn't taken for another shot.
      if (viewpoint.GetNextFireTime() > ready) lastShot = Clock::GameTime();
      ready = std::max(ready, viewpoint.GetNextFireTime());
      for (const auto* side : {&clip.ct, &clip.t})
        for (const ActorStartConfig& config : *side) {
          const Actor& actor = ActorOf(config.playerId);
          SCOPED_TRACE(actor.GetObject().Name());
          const Vec3 waist = actor.GetObject().Position() + Vec3(0, 1, 0);
          // In the first frame `try_emplace` stores the present waist, so the line has no length.
          // Later it leaves the entry alone and gives the waist of the frame before.
          ASSERT_TRUE(IsClear(waists.try_emplace(config.playerId, waist).first->second, waist, ClipLayers::kScenery))
              << "walks through a wall";
          waists[config.playerId] = waist;
          const Vec3 torso = actor.Rig().ThirdPerson().GetBodyAimTargets().torso->Position();
          // A clear line from just above the torso to 6 below it means that no scenery carries
          // him.
          ASSERT_FALSE(IsClear(torso + Vec3(0, 0.2f, 0), torso - Vec3(0, 6, 0), ClipLayers::kScenery))
              << "has no floor below him";

          // Mates and the viewpoint himself aren't judged, nor are enemies once the viewpoint is
          // down.
          if (config.playerId < kFirstEnemy || IsDown(kViewpoint)) continue;
          if (IsDown(config.playerId)) {
            // `extract` removes the entry, so a fall is judged once. An enemy who never aimed at
            // the viewpoint's head has no entry and is passed over.
            if (const auto last = fighting.extract(config.playerId)) Judge(last.mapped(), Clock::GameTime() - lastShot);
          } else if (actor.Aim().Target() == viewpoint.Rig().ThirdPerson().GetBodyAimTargets().head) {
            fighting[config.playerId] = Look(viewpoint, actor);
          }
        }
    }
    ASSERT_TRUE(hasEnded) << "stuck after " << deaths << " kills";
    const int enemies = static_cast<int>((clip.isTerroristPOV ? clip.ct : clip.t).size());
    // If the viewpoint fell, the enemy who got him is still standing.
    EXPECT_EQ(deaths, IsDown(kViewpoint) ? enemies - 1 : enemies);
  }

  // The expectations don't stop the function, so the counters see failing falls too. Fewer than
  // four parts fails nothing here and only adds to the share that the teardown limits.
  static void Judge(const Look& last, double sinceShot) {
    EXPECT_LT(last.degreesOffAim, 20) << "falls where nobody looks";
    EXPECT_GT(last.parts, 0) << "falls out of sight";
    EXPECT_LE(sinceShot, 0.1) << "falls without a shot";
    EXPECT_GE(last.pixelsHigh, 65) << "falls too far away";
    ++falls.all;
    falls.unseen += last.parts == 0;
    falls.hardlySeen += last.parts < 4;
    falls.unheard += sinceShot > 0.1;
    falls.tiny += last.pixelsHigh < 65;
  }
};

TEST_P(EveryEncounter, EndsByItselfWithEverybodyOnTheGroundAndInSight) {
  for (int seed = 0; seed < Seeds(); ++seed)
    for (const bool attacks : {true, false}) {
      const MatchClip clip = ClipOf(seed, attacks);
      SCOPED_TRACE(Format("seed {0}, {1} T against {2} CT, seen by {3}, {4} actions", seed, clip.t.size(),
                          clip.ct.size(), attacks ? "T" : "CT", clip.actions.size()));
      // A failed ASSERT leaves only `Watch`, and the next clip is still played.
      Watch(clip);
    }
}

INSTANTIATE_TEST_SUITE_P(, EveryEncounter,
                         testing::Combine(testing::Values(MapType::Cache, MapType::Dust2, MapType::Inferno,
                                                          MapType::Mirage, MapType::Nuke, MapType::Overpass,
                                                          MapType::Train),
                                          testing::Values(MapAreas::A, MapAreas::M, MapAreas::B)),
                         [](const auto& test) {
                           return Format("{0}{1}", NameOf(std::get<0>(test.param)), NameOf(std::get<1>(test.param)));
                         });

}  // namespace
}  // namespace vexa
