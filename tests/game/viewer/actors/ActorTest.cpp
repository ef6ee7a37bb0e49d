/*
 * Places actors in a yard, lets game time pass and measures where they stand, what they aim at,
 * what they see and what is drawn. The fixture adds two measurements and a way to fix random
 * choices: Foretell reseeds the shared generator, so it has to run directly before the call whose
 * draws it governs. Several tests loop over postures or draws and destroy their actor at the end
 * of a pass, so that the next one finds the place free.
 */
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/physics/RigidBody.h"
#include "tests/game/viewer/actors/YardTest.h"

namespace vexa {
namespace {

using clips::Team;

class ActorTest : public YardTest {
 protected:
  /// By how much the middle of his picture misses a point.
  static float Miss(const Ref<Actor>& actor, Vec3 point) {
    const Object& eye = actor->povCamera->GetObject();
    const Vec3 towards = point - eye.Position();
    // For a point ahead this is its distance from the line of sight. The absolute value keeps a
    // point behind from passing: 3 m straight behind gives 6, where the signed product would give
    // 0.
    return glm::length(towards - eye.Forward() * std::abs(glm::dot(towards, eye.Forward())));
  }
  // Height is left out: from the origin to (3, 2, 4) is 5.
  static float Moved(const Ref<Actor>& actor, Vec3 from) {
    return glm::length((actor->GetObject().Position() - from) * Vec3(1, 0, 1));
  }

  /// Seeds the generator so that its next draws lie in these ranges.
  static void Foretell(const std::vector<Vec2>& draws) {
    // Tries seeds from 0 up until the draws fit in order. The bounds are exclusive, and ranges
    // that no seed meets would keep it looping. The same ranges lead to the same seed each time.
    for (int seed = 0;; ++seed) {
      Random random(seed);
      if (std::ranges::all_of(draws, [&](Vec2 range) {
            const float draw = random.Fraction();
            return draw > range.x && draw < range.y;
          }))
        return Random::Shared().Seed(seed);
    }
  }
};

TEST_F(ActorTest, WhoHasNoWeaponsGetsHisSidesPistolAndAKnifeWithoutADraw) {
  Random::Shared().Seed(1);
  const Ref<Actor> defender = Enter(kViewpoint, {}, WeaponId::None);
  const Ref<Actor> attacker = Enter(kOther, {2, 0, 0}, Carrying(WeaponId::None), Team::Terrorist);
  // Both sides are the first draw of seed 1 only if entering took none from the shared generator.
  EXPECT_EQ(Random::Shared().Fraction(), Random(1).Fraction());
  EXPECT_EQ(WeaponOf(defender).GetWeaponId(), WeaponId::USPS);
  EXPECT_EQ(WeaponOf(attacker).GetWeaponId(), WeaponId::Glock18);
  EXPECT_EQ(attacker->GetObject().Name(), "Terrorist 7");
  defender->Rig().EquipKnife();
  EXPECT_TRUE(WeaponOf(defender).IsKnife());
}

TEST_F(ActorTest, OthersShowOneOutlinedSoldierAndTheViewpointNoneUntilHeFalls) {
  const auto shown = [](const Ref<Actor>& actor) {
    std::vector<std::string> names;
    for (const Ref<MeshRenderer>& renderer : actor->Rig().Ragdoll().GetObject().GetAllBelow<MeshRenderer>())
      if (renderer->IsEnabled())
        names.push_back(renderer->GetObject().Name() + " " + renderer->SharedMaterial(1)->GetColor("_Color").Hex());
    return names;
  };
  EXPECT_THAT(shown(Enter(kOther, {2, 0, 0}, Carrying(WeaponId::Ak47), Team::Terrorist)),
              testing::UnorderedElementsAre("T_geo1 FFC857", "ak47 FFC857"));
  const Ref<Actor> viewpoint = Enter(kViewpoint);
  viewpoint->EquipWeapon(WeaponId::P90);
  EXPECT_THAT(shown(viewpoint), testing::IsEmpty());
  viewpoint->OnKilled();
  EXPECT_THAT(shown(viewpoint), testing::ElementsAre("CT_geo1 4D9BFF"));
}

TEST_F(ActorTest, TheCrosshairComesToLieOnItsTargetAlsoFromACrouchAndAfterRecoil) {
  const Ref<Actor> actor = Enter(kViewpoint);
  for (const Vec3& point : {Vec3(8, 1.6f, 8), Vec3(-3, 5, -6), Vec3(0.3f, 0, 1)})
    for (const MovementType movement : {MovementType::Run, MovementType::Crouch}) {
      actor->SetMovementType(movement);
      actor->AimAt(Mark(point), 6);
      driver.Wait(1.5);
      actor->FireWeapon();
      driver.WaitFrames();
      // One frame after the shot the view has to be off by more than 0.8% of the distance, which
      // is 8 cm at 10 m. Without this, a missing recoil would pass the check below.
      EXPECT_GT(Miss(actor, point), 0.008f * glm::distance(point, actor->povCamera->GetObject().Position()));
      driver.Wait(0.2);
      EXPECT_LT(Miss(actor, point), 0.01f) << point.x;
      EXPECT_NEAR(actor->povCamera->GetObject().Position().y, movement == MovementType::Run ? 1.66f : 1.15f, 0.06f);
    }
}

TEST_F(ActorTest, WithoutATargetHeKeepsHisHeadingAndThenFacesWhereHeWalks) {
  const Ref<Actor> actor = Enter(kOther);
  const Object& body = actor->Rig().Ragdoll().GetObject();
  actor->AimAt(Mark({-9, 1.6f, 0}));
  driver.Wait(0.5);
  actor->AimAt(nullptr);
  driver.Wait(2);
  EXPECT_LT(body.Forward().x, -0.99f);

  actor->SetMovementType(MovementType::Walk);
  actor->Agent().SetDestination({0, 0, -20});
  driver.Wait(3);
  EXPECT_LT(body.Forward().z, -0.99f);
  EXPECT_LT(actor->povCamera->GetObject().Forward().z, -0.99f);
}

TEST_F(ActorTest, AFootThatStandsDoesNotSlideWhereverHeAims) {
  driver.SetFrameRate(120);
  for (const MovementType movement : {MovementType::Walk, MovementType::Run, MovementType::Crouch})
    for (const float degrees : {0.f, 70.f, 180.f}) {
      const Ref<Actor> actor = Enter(kOther, {0, 0, -10}, degrees == 70 ? WeaponId::P250 : WeaponId::AWP);
      // At 900 m the target's direction hardly changes along the walk, so the angle between aim
      // and path stays the same: at 0 he walks towards it, at 180 backwards.
      actor->AimAt(Mark(AngleAxis(degrees, {0, 1, 0}) * Vec3(0, 0, 900)), 6);
      actor->SetMovementType(movement);
      actor->Agent().SetDestination({0, 0, 25});
      driver.Wait(0.6);
      std::vector<float> speeds;
      for (int frame = 0; frame < 100; ++frame) {
        const Vec3 before = PlaceOf(actor, "LeftFoot");
        driver.WaitFrames();
        // Distance per frame times the frames in a second; the factor has to agree with the frame
        // rate set above.
        speeds.push_back(glm::distance(before, PlaceOf(actor, "LeftFoot")) * 120);
      }
      std::ranges::sort(speeds);
      // After sorting, this is the eleventh slowest of 100 frames, so in at least 11 of them the
      // foot has to move at less than a tenth of his speed.
      EXPECT_LT(speeds[10], 0.1f * actor->Agent().Speed()) << NameOf(movement) << " " << degrees;
      actor->GetObject().Destroy();
    }
}

TEST_F(ActorTest, SightIsBlockedByWallsAndByOthersButNotByFacingAway) {
  const Ref<Actor> actor = Enter(kViewpoint), behind = Enter(kOther, {0, 0, -8});
  EXPECT_TRUE(actor->CanSee(*behind));
  behind->SetMovementType(MovementType::Crouch);
  driver.Wait(0.5);
  EXPECT_TRUE(actor->CanSee(*behind) && behind->CanSee(*actor));
  EXPECT_FALSE(actor->CanSee(*Enter(kOther, {14, 0, 0})));
  // The soldier at -8 stands on the line to this one and blocks the view.
  EXPECT_FALSE(actor->CanSee(*Enter(kOther, {0, 0, -16})));
  EXPECT_TRUE(actor->CanSee(*Enter(kOther, {0.1f, 0, 0})));
}

TEST_F(ActorTest, SightTakesHeadAndChestAndGoesByWhatIsDrawn) {
  const Ref<Actor> actor = Enter(kViewpoint), other = Enter(kOther, {0, 0, -8});
  struct Case {
    const char* obstacle;
    bool hides;
  };
  // A box up to height 1.0 hides nobody, one up to 1.4 does, whether it stands near the one or the
  // other. A post from 0.15 to 0.45 beside the middle hides, one from 0.35 to 0.65 does not. The
  // last box covers the whole line but lies on layer 25, which does not block.
  for (const auto& [obstacle, hides] : {Case{R"(layer="23" at="0 0.5 -4"><BoxCollider size="4 1 0.2"/>)", false},
                                        {R"(layer="23" at="0 0.7 -7"><BoxCollider size="4 1.4 0.2"/>)", true},
                                        {R"(layer="23" at="0 0.7 -1"><BoxCollider size="4 1.4 0.2"/>)", true},
                                        {R"(layer="23" at="0.3 1.5 -7"><BoxCollider size="0.3 3 0.3"/>)", true},
                                        {R"(layer="23" at="0.5 1.5 -7"><BoxCollider size="0.3 3 0.3"/>)", false},
                                        {R"(layer="25" at="0 1.5 -4"><BoxCollider size="4 3 0.2"/>)", false}}) {
    const Ref<Object> thing = Template::Parse(Format("<object {0}</object>", obstacle))->Instantiate(yard);
    EXPECT_EQ(actor->CanSee(*other), !hides) << obstacle;
    // The way back is tested with the other method, so that both are held to the same obstacles.
    // They differ only over people, as the end of the test shows.
    EXPECT_EQ(other->CanSeePastPeople(*actor), !hides) << obstacle;
    thing->Destroy();
  }
  Enter(kOther, {0, 0, -4});
  EXPECT_TRUE(!actor->CanSee(*other) && actor->CanSeePastPeople(*other));
}

TEST_F(ActorTest, BeyondTwelveMetresAScopeTakesThePlaceOfEveryDraw) {
  const Ref<Actor> sniper = Enter(kViewpoint, {}, WeaponId::AWP), other = Enter(kOther, {}, WeaponId::SSG08);
  for (const float distance : {12.f, 12.01f}) {
    sniper->GetObject().SetPosition({});
    other->GetObject().SetPosition({0, 0, distance});
    Random::Shared().Seed(3);
    sniper->OnCombatInitialized(other);
    other->OnCombatInitialized(sniper);
    // If no draw was taken, the next one is still the first of seed 3. That is expected beyond 12,
    // while at exactly 12 chance still decides.
    EXPECT_EQ(Random::Shared().Fraction() == Random(3).Fraction(), distance > 12);
    EXPECT_EQ(scope->IsEnabled(), distance > 12);
    EXPECT_FALSE(other->Rig().FirstPerson().IsScoped());
  }
}

TEST_F(ActorTest, AChargeEndsAfterTwoMetresOrWithTheFight) {
  const Ref<Actor> enemy = Enter(kOther, {0, 0, 9});
  for (const float fight : {2.f, 0.2f}) {
    const Ref<Actor> actor = Enter(kOther);
    actor->SetMovementType(MovementType::Run);
    // A first draw above 0.3 rules out the strafe, and a second below 0.6 picks the charge. With
    // the second above 0.6 he walks on along his path, as in the next test.
    Foretell({{0.3f, 1}, {0, 0.6f}});
    actor->OnCombatInitialized(enemy);
    driver.Wait(fight);
    actor->OnCombatCompleted();
    driver.Wait(2);
    // A fight of 2 seconds is enough for the full two metres, while one of 0.2 stops him at about
    // 0.35. The wait before this shows that he does not go on afterwards.
    EXPECT_NEAR(actor->GetObject().Position().z, fight > 1 ? 2.07f : 0.35f, 0.15f);
    actor->GetObject().Destroy();
  }
}

TEST_F(ActorTest, WalkingOnFollowsTheRouteForFourMetresWithTheEnemyInTheSights) {
  const Ref<Actor> actor = Enter(kViewpoint), enemy = Enter(kOther, {-8, 0, 4});
  actor->SetPath(Template::Parse(R"(<object><Path/><object at="0 0 20"><WaypointElement/></object></object>)", "Lane")
                     ->Instantiate<clips::Path>(yard));
  EXPECT_EQ(actor->GetObject().Name(), "Counter 7 (on Lane(Clone))");
  Foretell({{0.3f, 1}, {0.6f, 1}, {0, 0.9f}});
  actor->OnCombatInitialized(enemy);
  driver.Wait(4);
  // The lane leads to 20, so stopping near 4 comes from the limit and not from the end of the
  // path. The enemy stands to the side, so the aim has to turn as he walks.
  EXPECT_NEAR(actor->GetObject().Position().z, 4.07f, 0.1f);
  EXPECT_LT(Miss(actor, PlaceOf(enemy, "Eyes")), 0.05f);
}

TEST_F(ActorTest, NoStepOfAFightLeadsOutOfSight) {
  const Ref<Actor> enemy = Enter(kOther, {14, 0, 7});
  const Ref<clips::Path> lane =
      Template::Parse("<object><Path/><object at='8.5 0 -20'><WaypointElement/></object></object>")
          ->Instantiate<clips::Path>(yard);
  // In order, these draws lead to a strafe, a charge and walking on along the lane.
  for (const std::vector<Vec2>& draws :
       {std::vector<Vec2>{{0, 0.3f}, {0, 0.05f}}, {{0.3f, 1}, {0, 0.6f}}, {{0.3f, 1}, {0.6f, 1}, {0, 0.9f}}}) {
    const Ref<Actor> actor = Enter(kOther);
    actor->SetPath(lane);
    actor->Agent().SetEnabled(false);
    // He stands at the end of the wall, and would step behind it.
    actor->GetObject().SetPosition({8.5f, 0, 5});
    // Without sight at the start, the frames below would prove nothing.
    ASSERT_TRUE(actor->CanSee(*enemy));
    Foretell(draws);
    actor->OnCombatInitialized(enemy);
    for (int frame = 0; frame < 60; ++frame) {
      driver.WaitFrames();
      ASSERT_TRUE(actor->CanSee(*enemy)) << draws.size() << " draws, frame " << frame;
    }
    // Standing still would also keep the enemy in sight, so some movement is required.
    EXPECT_GT(Moved(actor, {8.5f, 0, 5}), 0.05f);
    actor->GetObject().Destroy();
  }
}

TEST_F(ActorTest, AStrafeSwaysUntilTheFightEndsButNeverIntoAWall) {
  const Vec3 post(9.55f, 0, 0);
  const Ref<Actor> enemy = Enter(kOther, {9, 0, 9}), actor = Enter(kOther, post);
  actor->Agent().SetEnabled(false);
  float widest = 0;
  for (int fight = 0; fight < 6; ++fight) {
    actor->GetObject().SetPosition(post);
    Foretell({{0, 0.3f}, {0, 0.05f}});
    actor->OnCombatInitialized(enemy);
    for (int frame = 0; frame < 35; ++frame) {
      driver.WaitFrames();
      widest = std::max(widest, Moved(actor, post));
      // The post leaves only 0.2 in this direction, while the widest sway has to exceed 0.4, so he
      // has to make up for it elsewhere.
      ASSERT_LT(actor->GetObject().Position().x, 9.75f);
    }
    actor->OnCombatCompleted();
  }
  EXPECT_GT(widest, 0.4f);
  const Vec3 stopped = actor->GetObject().Position();
  driver.Wait(0.4);
  EXPECT_EQ(Moved(actor, stopped), 0);
}

TEST_F(ActorTest, HeFallsInOnePieceDropsHisWeaponAndStandsAgainAsBefore) {
  for (const MovementType movement : {MovementType::Run, MovementType::Crouch}) {
    const Ref<Actor> actor = Enter(kOther);
    actor->SetMovementType(movement);
    driver.Wait(0.5);
    RagdollController& ragdoll = actor->Rig().Ragdoll();
    // Taken before the fall as the measure for standing up again. The hand, too, has to be noted
    // while the weapon still hangs in it.
    const Vec3 head = PlaceOf(actor, "Head"), knee = ragdoll.GetObject().FindBelow("LeftLeg")->LocalPosition();
    const Object& weapon = WeaponOf(actor).GetObject();
    const Ref<Object> hand = weapon.Parent();
    actor->OnKilled();
    ragdoll.SetRagdollEnabled(true);
    actor->Rig().ThirdPerson().GetBodyAimTargets().head->GetInParents<RigidBody>()->AddImpulse({0, 0, -37.5f});
    driver.Wait(4);

    const auto bodies = ragdoll.GetObject().GetAllBelow<RigidBody>();
    ASSERT_EQ(bodies.size(), 11);
    for (const Ref<RigidBody>& body : bodies) {
      // Allows heights from -0.02 to 0.52, so no part of him may be left upright.
      EXPECT_NEAR(body->GetObject().Position().y, 0.25f, 0.27f) << body->GetObject().Name();
      EXPECT_LT(glm::distance(body->GetObject().Position(), PlaceOf(actor, "Hips")), 0.7f) << body->GetObject().Name();
      EXPECT_LT(glm::length(body->Velocity()), 0.1f) << body->GetObject().Name();
    }
    EXPECT_NEAR(weapon.Position().y, 0.08f, 0.1f);

    ragdoll.SetRagdollEnabled(false);
    // The posture is not set again after this, so he has to come back in the one he had before he
    // fell.
    actor->SetActive(false);
    actor->SetActive(true);
    driver.Wait(0.5);
    EXPECT_LT(glm::distance(PlaceOf(actor, "Head"), head), 0.03f);
    EXPECT_EQ(ragdoll.GetObject().FindBelow("LeftLeg")->LocalPosition(), knee);
    EXPECT_LT(glm::distance(weapon.Position(), hand->Position()), 0.001f);
    actor->GetObject().Destroy();
  }
}

TEST_F(ActorTest, TheScopeHidesHandsAndCrosshairAndClosesWithAChangeOfWeapon) {
  const Ref<Actor> actor = Enter(kViewpoint), other = Enter(kOther, {3, 0, 0});
  const Ref<Camera> gunCamera = actor->GetObject().FindBelow("Gun Camera")->Get<Camera>();
  // Folds the field of view and the visible parts into one text, so that a comparison also fails
  // over a part that should be hidden.
  const auto view = [&] {
    return Format("{0}{1}{2}{3}", actor->povCamera->FieldOfView(), gunCamera->IsActiveAndEnabled() ? " hands" : "",
                  scope->IsEnabled() ? " scope" : "", crosshair->IsActiveAndEnabled() ? " crosshair" : "");
  };
  actor->ActivateScope();
  EXPECT_EQ(view(), "54 hands crosshair");
  actor->EquipWeapon(WeaponId::AWP);
  EXPECT_EQ(view(), "54 hands");
  actor->ActivateScope();
  // A second call must neither close the scope nor zoom further.
  actor->ActivateScope();
  other->DeativateScope();
  other->EquipWeapon(WeaponId::P90);
  EXPECT_EQ(view(), "18 scope") << "the images are the viewpoint's alone";
  actor->Rig().EquipKnife();
  EXPECT_EQ(view(), "54 hands crosshair");
}

TEST_F(ActorTest, ADefuseCountsDownInPlaceOfTheCrosshair) {
  const Ref<Actor> actor = Enter(kViewpoint);
  actor->DefuseBomb(5);
  EXPECT_EQ(driver.Text("timeLeftText"), "5.0");
  driver.Wait(2);
  EXPECT_EQ(driver.Text("timeLeftText"), "3.0");
  EXPECT_FALSE(crosshair->IsActiveAndEnabled());
  // Together with the wait above this makes 5.1 seconds, just past the 5 of the defuse.
  driver.Wait(3.1);
  EXPECT_FALSE(driver.Sees("timeLeftText"));
  EXPECT_TRUE(crosshair->IsActiveAndEnabled());
}

TEST_F(ActorTest, NothingOfOneClipReachesTheNext) {
  const Ref<Actor> actor = Enter(kViewpoint, {}, WeaponId::AUG);
  const Ref<Material> bare = WeaponOf(actor).GetRenderer()->SharedMaterial();
  actor->Rig().AssignRandomWeaponSkin(WeaponId::AUG);
  // Makes sure that the skin did change the material; otherwise finding the bare one later would
  // mean nothing.
  ASSERT_NE(WeaponOf(actor).GetRenderer()->SharedMaterial(), bare);
  WeaponOf(actor).SetAmmoInMag(0);
  actor->SetMovementType(MovementType::Crouch);
  actor->DefuseBomb(10);
  actor->ActivateScope();
  // Gives the crouch time to lower the eyes, so that a height above 1.6 afterwards is proof of a
  // reset.
  driver.Wait(1);
  actor->Capsule().SetEnabled(false);
  actor->SetActive(false);

  // The same actor is initialised again while inactive. The checks then go through what was left
  // over: the empty magazine, the skin, the scope, the crouch and a defuse with 9 of its 10
  // seconds still to run.
  actor->Initialize(Carrying(WeaponId::AUG), Team::Counter, kViewpoint);
  actor->SetActive(true);
  driver.WaitFrames();
  EXPECT_EQ(WeaponOf(actor).AmmoInMag(), 30);
  EXPECT_EQ(WeaponOf(actor).GetRenderer()->SharedMaterial(), bare);
  EXPECT_EQ(actor->povCamera->FieldOfView(), 54);
  EXPECT_GT(actor->povCamera->GetObject().Position().y, 1.6f);
  EXPECT_TRUE(crosshair->IsActiveAndEnabled() && !scope->IsEnabled());
  EXPECT_TRUE(driver.Sees("Gun Camera") && !driver.Sees("timeLeftText"));
  EXPECT_TRUE(Enter(kOther, {0, 0, 5})->CanSee(*actor));
}

}  // namespace
}  // namespace vexa
