// Plays each encounter of each map. CLIP_SEEDS=20 makes the long sweep of it.

#include <cstdlib>

#include "engine/core/Text.h"
#include "engine/physics/Physics.h"
#include "game/viewer/clips/actors/ClipLayers.h"
#include "tests/game/viewer/clips/ClipTest.h"

namespace vexa {
namespace {

int Seeds() { return std::getenv("CLIP_SEEDS") ? std::atoi(std::getenv("CLIP_SEEDS")) : 1; }

bool IsClear(Vec3 from, Vec3 to) {
  return glm::distance(from, to) < 0.001f ||
         !Physics::Raycast({from, glm::normalize(to - from)}, LayerMask::Of({ClipLayers::kScenery}),
                           glm::distance(from, to));
}

float DegreesOffAim(const Actor& shooter, const Actor& target) {
  const Object& eye = shooter.povCamera->GetObject();
  const Vec3 towards = glm::normalize(target.povCamera->GetObject().Position() - eye.Position());
  return glm::degrees(std::acos(std::min(glm::dot(eye.Forward(), towards), 1.f)));
}

class EveryEncounter : public ClipTest, public testing::WithParamInterface<std::tuple<MapType, MapAreas>> {
 protected:
  /// Against one to five, with any weapon, with and without mates; some enemies hit him first.
  MatchClip ClipOf(int seed, bool attacks) const {
    constexpr WeaponId kWeapons[] = {WeaponId::Ak47, WeaponId::AWP, WeaponId::None, WeaponId::P90, WeaponId::Nova};
    const auto [map, area] = GetParam();
    Random dice(seed * 100 + static_cast<int>(map) * 10 + static_cast<int>(area) * 2 + attacks);
    MatchClip clip = RunOfKills(dice.Range(1, 6), attacks, area, dice.Range(0, 4) == 0 ? 4 : 0);
    clip.map = map;
    clip.seed = dice.Range(0, 1'000'000);
    (attacks ? clip.t : clip.ct)[0] = Armed(kViewpoint, kWeapons[dice.Range(0, 5)]);
    for (int index = static_cast<int>(clip.actions.size()) - 1; index >= 0; --index)
      if (dice.Fraction() < 0.45f) clip.actions.insert(clip.actions.begin() + index, Wound(kFirstEnemy + index, 1));

    if (area == MapAreas::M || dice.Range(0, 3) > 0) return clip;
    const bool succeeds = dice.Range(0, 2) == 0;
    const int last = std::get<ShootingDamageAction>(clip.actions.back()).targetId;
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

  void Watch(const MatchClip& clip) {
    Start(clip);
    ASSERT_TRUE(encounter);
    std::map<int, Vec3> waists;
    std::set<int> engaged;
    std::map<int, float> offAim;
    for (int frame = 0; frame < 40 * 30 && !hasEnded; ++frame) {
      driver.WaitFrames();
      for (const auto* side : {&clip.ct, &clip.t})
        for (const ActorStartConfig& config : *side) {
          const Actor& actor = ActorOf(config.playerId);
          const Vec3 waist = actor.GetObject().Position() + Vec3(0, 1, 0);
          ASSERT_TRUE(IsClear(waists.try_emplace(config.playerId, waist).first->second, waist))
              << actor.GetObject().Name() << " walks through a wall";
          waists[config.playerId] = waist;
          const Vec3 torso = actor.Rig().ThirdPerson().GetBodyAimTargets().torso->Position();
          ASSERT_FALSE(IsClear(torso + Vec3(0, 0.2f, 0), torso - Vec3(0, 6, 0)))
              << actor.GetObject().Name() << " has no floor below him";

          if (config.playerId >= kFirstEnemy && !IsDown(kViewpoint)) {
            if (!IsDown(config.playerId))
              offAim[config.playerId] = DegreesOffAim(ActorOf(kViewpoint), actor);
            else if (const auto last = offAim.extract(config.playerId))
              EXPECT_LT(last.mapped(), 12) << actor.GetObject().Name() << " falls where nobody looks";
          }

          const bool aimsAtViewpoint = actor.Aim().Target() == ActorOf(1).Rig().ThirdPerson().GetBodyAimTargets().head;
          if (!aimsAtViewpoint || !engaged.insert(config.playerId).second) continue;
          EXPECT_TRUE(IsClear(actor.povCamera->GetObject().Position(), ActorOf(1).povCamera->GetObject().Position()))
              << actor.GetObject().Name() << " opens fire through a wall";
        }
    }
    ASSERT_TRUE(hasEnded) << "stuck after " << deaths << " kills";
    const int enemies = static_cast<int>((clip.isTerroristPOV ? clip.ct : clip.t).size());
    EXPECT_EQ(deaths, IsDown(kViewpoint) ? enemies - 1 : enemies);
  }
};

TEST_P(EveryEncounter, EndsByItselfWithEverybodyOnTheGroundAndInSight) {
  for (int seed = 0; seed < Seeds(); ++seed)
    for (const bool attacks : {true, false}) {
      const MatchClip clip = ClipOf(seed, attacks);
      SCOPED_TRACE(Format("seed {0}, {1} T against {2} CT, seen by {3}, {4} actions", seed, clip.t.size(),
                          clip.ct.size(), attacks ? "T" : "CT", clip.actions.size()));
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
