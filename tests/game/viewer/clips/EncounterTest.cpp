/*
 * Plays whole clips and checks how an encounter turns a list of actions into walking, fighting,
 * planting and defusing. Many tests start a clip, wait for a telling moment, interfere by moving
 * an enemy or starting another clip, and then look at deaths, positions or what is in hand.
 * Placement depends on the clip's seed, which tests fix where they rely on a certain route. The
 * controller outlives the clips of a test, so several of them also check what one clip leaves
 * behind for the next.
 */
#include "tests/game/viewer/clips/ClipTest.h"

namespace vexa {
namespace {

using testing::Contains;

class EncounterTest : public ClipTest {
 protected:
  // This starts the clip as a side effect. The names come in the order ct, then t, so for an
  // attacking viewpoint the enemies are first.
  std::vector<std::string> RoutesOf(const MatchClip& clip) {
    Start(clip);
    std::vector<std::string> routes;
    for (const auto* side : {&clip.ct, &clip.t})
      for (const ActorStartConfig& config : *side)
        routes.push_back(ActorOf(config.playerId).Traveler().path->GetObject().Name());
    return routes;
  }

  // Clips that do not name an area play at A, so a spot at B is out of the viewpoint's sight.
  void PutAtTheOtherSite(Actor& actor) {
    actor.GetObject().SetPosition(controller->GetObject().FindBelow("B T")->FindBelow("Smoke")->Position());
  }

  // The same spot serves a plant and a defuse, so both kinds of test wait with this.
  void WaitForBombSpot() {
    driver.WaitUntil([&] { return ActorOf(kViewpoint).CanPlaceBomb(); });
  }
};

TEST_F(EncounterTest, TheSeedFixesThePlacementAndTheActionsItsOrder) {
  MatchClip clip = RunOfKills(3);
  // The kills now go 13, 12, 11. Routes 0 to 2 belong to 11, 12 and 13, so the names below must
  // sort by who falls first.
  std::swap(clip.actions[0], clip.actions[2]);
  const std::vector<std::string> routes = RoutesOf(clip);
  EXPECT_TRUE(routes[2] < routes[1] && routes[1] < routes[0]);
  driver.Wait(3);
  EXPECT_EQ(RoutesOf(clip), routes);
  clip.seed = 2;
  EXPECT_NE(RoutesOf(clip), routes);
}

TEST_F(EncounterTest, WithoutActionsItEndsOnTheKnifeAndGivesTheGeneratorBack) {
  MatchClip clip = RunOfKills(1);
  clip.actions.clear();
  Random::Shared().Seed(5);
  // The copy draws once, as the controller does. If both then give the same next number, the
  // encounter has left the shared generator as it found it.
  Random expected = Random::Shared();
  expected.Range(0, 1);  // for the controller
  EXPECT_NEAR(Play(clip), 3.4, 0.15);
  EXPECT_EQ(ActorOf(kViewpoint).GetEquippedWeaponId(), WeaponId::Bayonet);
  EXPECT_EQ(Random::Shared().Fraction(), expected.Fraction());
}

TEST_F(EncounterTest, PassesOverWhatCannotBePlayed) {
  MatchClip clip = RunOfKills(2, true, MapAreas::M, 1);
  // Two kills can be played, those of 11 and 12 by the viewpoint. The others name a mate as
  // victim, himself, an unknown id, a shooter already dead and a victim already dead; the plant is
  // in area M and the defuse names an unknown player.
  clip.actions = {Kill(11, 2),
                  Kill(1, 1),
                  Kill(1, 99),
                  Kill(1, 11),
                  Kill(11, 1),
                  Kill(1, 11),
                  Kill(1, 12),
                  TryPlantBombAction{{1}, true},
                  TryDiffuseBombAction{{98}, true}};
  Play(clip);
  EXPECT_EQ(deaths, 2);
  EXPECT_FALSE(IsDown(kViewpoint) || IsDown(2));
  EXPECT_THAT(TakeErrors(), Contains("No team found for player with id 99"));
}

TEST_F(EncounterTest, AtTheEndOfHisLaneHeGoesAfterAnEnemyWhomHeHasNotSeen) {
  Start(RunOfKills(1));
  Actor& enemy = ActorOf(11);
  // Without his agent he stays where he is put, so it is the viewpoint who has to come to him.
  enemy.Agent().SetEnabled(false);
  PutAtTheOtherSite(enemy);
  WaitForEnd();
  EXPECT_EQ(deaths, 1);
}

TEST_F(EncounterTest, AfterAHuntHeReturnsToTheBombSpot) {
  MatchClip clip = RunOfKills(1);
  clip.actions.push_back(TryPlantBombAction{{kViewpoint}, true});
  Start(clip);
  Actor &viewpoint = ActorOf(kViewpoint), &enemy = ActorOf(11);
  enemy.Agent().SetEnabled(false);
  PutAtTheOtherSite(enemy);
  driver.WaitUntil([&] { return viewpoint.GetEquippedWeaponId() == WeaponId::Bomb; }, 40);
  // The hunt has led him away from his lane, so standing within half a metre of the spot shows
  // that he walked back before taking out the bomb.
  const Ref<WaypointElement> spot = viewpoint.Traveler().FindFirstWaypointWhereBombCanBePlanted();
  EXPECT_LT(glm::distance(viewpoint.GetObject().Position(), spot->GetObject().Position()), 0.5f);
}

TEST_F(EncounterTest, WhoIsLostFromSightInAFightLivesUntilHeIsFoundAgain) {
  Start(RunOfKills(1));
  Actor &viewpoint = ActorOf(kViewpoint), &enemy = ActorOf(11);
  // The enemy aiming at his head marks the start of the fight. The death count is asserted before
  // the enemy is moved, because a kill within the 0.2 s would make the rest meaningless.
  driver.WaitUntil([&] { return enemy.Aim().Target() == viewpoint.Rig().ThirdPerson().GetBodyAimTargets().head; });
  driver.Wait(0.2);
  ASSERT_EQ(deaths, 0);
  PutAtTheOtherSite(enemy);
  ASSERT_FALSE(viewpoint.CanSee(enemy));
  // The wait ends on either event, so a kill without sight shows up as a death at this point.
  driver.WaitUntil([&] { return viewpoint.CanSee(enemy) || deaths > 0; });
  EXPECT_EQ(deaths, 0);
  WaitForEnd();
  EXPECT_EQ(deaths, 1);
}

TEST_F(EncounterTest, TheScopeStaysOpenWhileHisEnemyFalls) {
  MatchClip clip = RunOfKills(5);
  clip.t = {Armed(kViewpoint, WeaponId::AWP)};
  Start(clip);
  int before = 0;
  // The exchange stores the current count and returns the previous one, so this is true only on a
  // check that finds a new death, and only with the scope open.
  driver.WaitUntil([&] { return std::exchange(before, deaths) < deaths && scope->IsEnabled(); }, 40);
  // The scope is still open 0.7 s after the fall and closed at 0.9 s.
  driver.Wait(0.7);
  EXPECT_TRUE(scope->IsEnabled());
  driver.Wait(0.2);
  EXPECT_FALSE(scope->IsEnabled());
}

TEST_F(EncounterTest, WhenHeFallsTheViewRisesOverHisBodyAndTheNextClipIsWholeAgain) {
  MatchClip clip = RunOfKills(2);
  clip.actions = {Kill(1, 11), Kill(12, 1)};
  Start(clip);
  Actor& viewpoint = ActorOf(kViewpoint);
  const Object& camera = viewpoint.povCamera->GetObject();
  driver.WaitUntil([&] { return IsDown(kViewpoint); }, 40);
  // The camera has to be clear of the fallen head by more than 0.6.
  EXPECT_GT(camera.Position().y, viewpoint.Rig().ThirdPerson().GetBodyAimTargets().head->Position().y + 0.6f)
      << "not from inside his helmet";
  WaitForEnd();
  const Vec3 down = viewpoint.Rig().ThirdPerson().GetBodyAimTargets().torso->Position() - camera.Position();
  EXPECT_LT(down.y, -2);
  // A cosine above 0.95 means that the camera looks at the body to within about 18 degrees.
  EXPECT_GT(glm::dot(glm::normalize(down), camera.Forward()), 0.95f);
  EXPECT_FALSE(crosshair->IsEnabled());
  EXPECT_EQ(deaths, 1);

  // On another encounter, while the restore has only just begun.
  Start(RunOfKills(2, true, MapAreas::B));
  EXPECT_TRUE(crosshair->IsEnabled());
  // Both of them fell in the clip before. Their cameras and ragdolls must be back under their
  // actors, with the ragdoll at the actor's own height.
  for (const int id : {kViewpoint, 11}) {
    const Actor& actor = ActorOf(id);
    EXPECT_TRUE(actor.povCamera->GetObject().IsWithin(actor.GetObject()));
    EXPECT_TRUE(actor.Rig().Ragdoll().GetObject().IsWithin(actor.GetObject()));
    EXPECT_NEAR(actor.Rig().Ragdoll().GetObject().Position().y, actor.GetObject().Position().y, 0.01);
  }
  WaitForEnd();
  EXPECT_EQ(deaths, 2);
}

TEST_F(EncounterTest, TheRestoreLeavesEveryActorOffStageAndAnotherMapTakesThemAlong) {
  MatchClip clip = RunOfKills(1);
  clip.grenades = {GrenadeEffect::Smoke};
  Play(clip);
  EXPECT_TRUE(driver.Sees("Smoke(Clone)") && !driver.Sees("Fire(Clone)"));
  // Emptying the field keeps the later Start from cleaning up the same encounter again.
  std::exchange(encounter, nullptr)->CleanUp();
  // The restore takes time, and the actors are inspected after it has finished.
  driver.Wait(3);
  const auto actors = controller->GetObject().GetAllBelow<Actor>(Inactive::Include);
  ASSERT_EQ(actors.size(), 10);
  for (const Ref<Actor>& actor : actors) EXPECT_TRUE(!actor->IsActive() && actor->GetObject().Position().y == 5000);

  clip.map = MapType::Train;
  Start(clip);
  // The old actors are destroyed with their map, so the reference is false although there are ten
  // again.
  EXPECT_FALSE(actors[0]);
  EXPECT_EQ(controller->GetObject().GetAllBelow<Actor>(Inactive::Include).size(), 10);
}

TEST_F(EncounterTest, APlantLaysTheBombAndOneThatIsShotDownDoesNot) {
  for (const bool succeeds : {true, false}) {
    MatchClip clip = RunOfKills(1);
    // The seed is chosen so that enemy 11 comes late and leaves time for the plant. The name check
    // below guards this; if placement changes, another seed is needed.
    clip.seed = 3;
    clip.actions = {TryPlantBombAction{{kViewpoint}, succeeds}};
    if (!succeeds) clip.actions.push_back(Kill(11, kViewpoint));
    Start(clip);
    EXPECT_THAT(ActorOf(11).GetObject().Name(), testing::HasSubstr("Latecomer"));
    WaitForBombSpot();
    driver.Wait(4);
    const Ref<Weapon> held = ActorOf(kViewpoint).Rig().Weapons().EquippedWeapon();
    // A laid bomb is no longer under the actor but is still his equipped weapon. In the failing
    // case it stays in his hands until 11 shoots him.
    EXPECT_EQ(!held->GetObject().IsWithin(ActorOf(kViewpoint).GetObject()), succeeds);
    EXPECT_LT(glm::distance(held->GetObject().Position(), ActorOf(kViewpoint).GetObject().Position()), 2.5);
    WaitForEnd();
    EXPECT_EQ(IsDown(kViewpoint), !succeeds);
  }
}

TEST_F(EncounterTest, ForAFightThatHeWinsHeBreaksOffAPlantThatFails) {
  MatchClip clip = RunOfKills(1);
  // The failing plant stands before the kill, so the fight has to interrupt it.
  clip.actions.insert(clip.actions.begin(), TryPlantBombAction{{kViewpoint}, false});
  Play(clip);
  EXPECT_EQ(deaths, 1);
}

TEST_F(EncounterTest, ADefuseFindsTheBombLyingAndIsTwiceAsQuickWithAKit) {
  for (const bool hasKit : {true, false}) {
    MatchClip clip = RunOfKills(1, false);
    clip.ct[0].hasDiffusalKit = hasKit;
    // The kill is replaced, so the defuse is the sole action, and the bomb must be lying there
    // without anyone having planted it in this clip.
    clip.actions = {TryDiffuseBombAction{{kViewpoint}, true}};
    Start(clip);
    WaitForBombSpot();
    EXPECT_LT(glm::distance(driver.Get("Bomb(Clone)")->Position(), ActorOf(kViewpoint).GetObject().Position()), 2.5);
    // The time is taken from the bar's appearance to its disappearance: 5 s with a kit and 10 s
    // without.
    const double start = Clock::GameTime();
    driver.WaitFor("Defuse Bar");
    driver.WaitUntilGone("Defuse Bar");
    EXPECT_NEAR(Clock::GameTime() - start, hasKit ? 5 : 10, 0.2);
  }
}

TEST_F(EncounterTest, WhatNoEncounterSupportsIsLoggedAndPlaysAllTheSameButOneThatNoneFitsDoesNot) {
  MatchClip clip = RunOfKills(1);
  std::get<ShootingDamageAction>(clip.actions[0]).weaponId = static_cast<int>(WeaponId::AWP);
  // The map is loaded ahead of the clip so that its encounters can be changed. Start has to use
  // this same map, or the changes would have no effect.
  controller->LoadMap(MapType::Cache);
  const auto encounters = controller->GetObject().GetAllBelow<Encounter>();
  for (const Ref<Encounter>& one : encounters) one->support.terroristWeaponsAllowed.sniperRifles = false;
  Start(clip);
  EXPECT_TRUE(encounter);
  EXPECT_THAT(TakeErrors(), testing::ElementsAre("No valid encounters found for match clip"));

  // With no room for counter-terrorists, the clip's one enemy fits nowhere. Unlike a weapon that
  // is not allowed, this leaves no encounter to play.
  for (const Ref<Encounter>& one : encounters) one->support.counterTerroristCount = 0;
  Start(clip);
  EXPECT_FALSE(encounter);
  TakeErrors();
}

}  // namespace
}  // namespace vexa
