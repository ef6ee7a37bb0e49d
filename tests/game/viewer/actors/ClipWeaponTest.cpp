/*
 * Puts actors into the yard and follows their weapons through equipping, firing, reloading,
 * planting and late skins. Commands go either through the actor or directly to the weapon control
 * of his rig, and the results are read from the equipped weapon, the hands' animator and the error
 * log. The viewpoint and another actor often get the same commands side by side, since their hands
 * are different objects. Waits between command and check matter, because animation, flashes and
 * skins take time.
 */
#include "engine/draw/Renderer.h"
#include "engine/motion/Animator.h"
#include "game/app/SoundManager.h"
#include "game/app/preferences/PlayerPrefsBool.h"
#include "game/viewer/clips/weapons/SOWeaponSkins.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/viewer/actors/YardTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class ClipWeaponTest : public YardTest {
 protected:
  static std::string_view HandsState(const Ref<Actor>& actor) {
    return actor->GetObject().FindBelow("Hands")->Get<Animator>()->StateName();
  }
};

TEST_F(ClipWeaponTest, EveryTemplateAgreesWithItsIdAndLiesInBothPairsOfHands) {
  const Ref<Actor> viewpoint = Enter(kViewpoint), other = Enter(kOther, {3, 0, 0});
  const WeaponTemplates& templates = viewpoint->Rig().Weapons().Templates();
  // The number is fixed, so a template added to or dropped from the list has to be reflected here.
  ASSERT_EQ(templates.size(), 20);
  for (const Ref<Template>& entry : templates) {
    SCOPED_TRACE(entry->Name());
    const WeaponAttributes& numbers = entry->Get<SOWeaponAttributes>()->weaponAttributes;
    EXPECT_EQ(NameOf(numbers.weaponId), entry->Name());
    EXPECT_EQ(numbers.weaponType, WeaponsAllowed::GetWeaponType(numbers.weaponId));
    for (const Ref<Actor>& actor : {viewpoint, other}) actor->EquipWeapon(numbers.weaponId);
    // The states below are idle ones, so the equipping has to be over before they are read.
    driver.Wait(0.5);
    const Weapon& weapon = WeaponOf(viewpoint);
    EXPECT_EQ(weapon.CanUseScope(), weapon.IsSniperRifle() || numbers.weaponId == WeaponId::AUG);
    EXPECT_EQ(HandsState(viewpoint), weapon.IsPrimaryWeapon() ? "RifleIdle"
                                     : weapon.IsPistol()      ? "PistolIdle"
                                     : weapon.IsKnife()       ? "KnifeIdle"
                                                              : "BombIdle");
    // What follows needs a leftHand grip, a sound and a shot, so weapons that do not shoot stop
    // here.
    if (!weapon.IsShootingWeapon()) continue;
    for (const Ref<Actor>& actor : {viewpoint, other}) {
      const Object& gun = WeaponOf(actor).GetObject();
      // The search climbs from the gun to the nearest animator and then down to its Support, so
      // the same lines serve both actors. The palm must lie within 3 cm of the grip.
      const Vec3 palm = gun.GetInParents<Animator>()->GetObject().FindBelow("Support")->Position();
      EXPECT_LT(glm::distance(palm, gun.FindBelow("leftHand")->Position()), 0.03f);
      actor->FireWeapon();
      EXPECT_EQ(gun.Get<SoundSource>()->OneShotCount(), 1);
    }
  }
}

TEST_F(ClipWeaponTest, AGunKeepsItsPaceUntilTheMagazineIsEmptyAndReloadsFromTheReserve) {
  driver.SetFrameRate(100);
  const Ref<Actor> actor = Enter(kOther, {}, WeaponId::Ak47);
  Weapon& weapon = WeaponOf(actor);
  // The trigger is pulled on every frame, and the weapon itself decides which pulls become shots.
  const auto holdTrigger = [&](int frames) {
    for (; frames > 0; --frames, driver.WaitFrames()) actor->FireWeapon();
  };
  // At 100 frames a second this is 1.5 s, with shots at 0, 0.15 and so on up to 1.35: ten shots,
  // which take the magazine from 30 to 20.
  holdTrigger(150);
  EXPECT_EQ(weapon.AmmoInMag(), 20) << "a shot every 0.15 s";
  // Equipping the weapon already in hand must not refill it. The 330 frames allow 22 shots, enough
  // for the 20 rounds left but not for a full 30.
  actor->EquipWeapon(WeaponId::Ak47);
  holdTrigger(330);
  EXPECT_EQ(WeaponOf(actor).AmmoInMag(), 0);
  // CanFire does not follow the magazine alone: it is true here with no rounds in it, and false at
  // the end with five, once the reserve is used up.
  EXPECT_TRUE(weapon.CanFire());

  std::vector<int> magazines;
  // Each number is what the magazine holds before a reload. The reserve fills it to 30 four times
  // and has five rounds left for the last.
  for (const int left : {25, 0, 0, 0, 0}) {
    weapon.SetAmmoInMag(left);
    weapon.Reload();
    magazines.push_back(weapon.AmmoInMag());
  }
  EXPECT_THAT(magazines, ElementsAre(30, 30, 30, 30, 5));
  EXPECT_FALSE(weapon.CanFire());
}

TEST_F(ClipWeaponTest, AShotFlashesBrieflyAndIsSilentWhileTheSoundIsMuted) {
  const Ref<Actor> actor = Enter(kViewpoint);
  for (const bool muted : {true, false}) {
    // The preference has to be set before the shot whose loudness is read. Ending on false leaves
    // the sound on.
    PlayerPrefsBool::SetBool(SoundManager::PLAYER_PREFS_SOUND_MUTED, muted);
    actor->FireWeapon();
    EXPECT_EQ(WeaponOf(actor).Get<SoundSource>()->Loudness() == 0, muted);
    driver.WaitFrames();
    EXPECT_EQ(driver.FindAll("flash").size(), 1);
    // This outlasts the flash and also the 0.15 s between shots, so the next round can fire at
    // once.
    driver.Wait(0.2);
    EXPECT_FALSE(driver.Sees("flash"));
  }
}

TEST_F(ClipWeaponTest, AWeaponWithoutATemplateLeavesTheOldOneInHand) {
  const Ref<Actor> actor = Enter(kOther);
  WeaponControl& control = actor->Rig().Weapons();
  // Neither request has a template, so each logs an error and the Ak47 stays. With nothing in
  // hand, firing logs the third error, and the matcher fixes both their number and order.
  control.EquipWeapon(WeaponId::Negev);
  control.EquipWeapon(static_cast<WeaponId>(3));
  EXPECT_TRUE(control.Holds(WeaponId::Ak47));
  control.Unequip();
  control.Fire();
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Negev"), HasSubstr(" 3 "), "Equipped Weapon is null, cannot fire"));
}

TEST_F(ClipWeaponTest, TheBombIsLaidWhereHeLooksAndGoesWithTheNextWeaponOrWithHim) {
  for (const bool changesWeapon : {true, false}) {
    const Ref<Actor> actor = Enter(kViewpoint);
    actor->AimAt(Mark({0, 0, 1}), 8);
    actor->SetMovementType(MovementType::Crouch);
    actor->EquipWeapon(WeaponId::Bomb);
    driver.Wait(0.4);
    actor->PlantBomb();
    driver.Wait(3);
    EXPECT_EQ(HandsState(actor), "BombFlourish");
    // Firing and walking off come after the plant, to show that neither moves the bomb or takes it
    // along.
    actor->FireWeapon();
    actor->Agent().SetDestination({0, 0, -5});
    driver.Wait(1);
    // The laid bomb still counts as the equipped weapon. This reference turns false once the
    // object is destroyed, which the checks below rely on.
    const Ref<Object> bomb = &WeaponOf(actor).GetObject();
    EXPECT_LT(glm::distance(bomb->Position(), Vec3(0, 0, 1)), 0.25f);
    EXPECT_NEAR(bomb->Up().y, 1, 0.001f);
    EXPECT_TRUE(actor->povCamera->Layers().Has(bomb->Layer()));

    if (changesWeapon) actor->EquipWeapon(WeaponId::Ak47);
    // Another weapon removes the bomb at once; without one it stays until its owner is destroyed.
    EXPECT_EQ(bool(bomb), !changesWeapon);
    actor->GetObject().Destroy();
    driver.WaitFrames();
    EXPECT_FALSE(bomb);
  }
}

TEST_F(ClipWeaponTest, ALateSkinGoesToItsOwnWeaponOnly) {
  LogIn();
  const auto& design = server::SkinTypes()[0];
  // The delay is set up before the actors enter, since entering with this config is what asks for
  // the skin.
  server.Answer("content/skins/" + design.Texture(), server::Fault::Late(1));
  ActorStartConfig config = Carrying(WeaponId::Ak47);
  config.weapons[0].skinData = SkinOf(design);
  const Ref<Actor> keeps = Enter(kViewpoint, {}, config), changes = Enter(kOther, {2, 0, 0}, config);
  const auto isPainted = [](const Ref<Actor>& actor) {
    return bool(WeaponOf(actor).GetRenderer()->SharedMaterial()->GetTexture("_Skin"));
  };
  ASSERT_FALSE(isPainted(keeps));
  // He switches while the skin is still on its way, so the check at the end looks at his knife,
  // which must not receive the paint meant for the Ak47.
  changes->Rig().EquipKnife();
  driver.Wait(3);
  EXPECT_TRUE(isPainted(keeps));
  EXPECT_FALSE(isPainted(changes));
}

TEST_F(ClipWeaponTest, TheSidesSetsAreSortedAndHaveSkinsAndAWrongEntryIsNamed) {
  const SOWeaponSkins& skins = *Template::Load("Clips/Sets/WeaponSkins")->Get<SOWeaponSkins>();
  for (const char* path : {"Clips/Sets/CounterTerroristWeapons", "Clips/Sets/TerroristWeapons"}) {
    const SOWeaponSet& set = *Template::Load(path)->Get<SOWeaponSet>();
    // Nothing is checked here, but the exact list of errors at the end would fail if one of the
    // two real sets logged anything.
    set.Validate();
    for (const WeaponTemplates& list : {set.weapons.primary, set.weapons.secondary, set.weapons.knives})
      for (const Ref<Template>& entry : list)
        EXPECT_TRUE(skins.GetRandomSkinMaterialForWeapon(Weapon::Of(*entry).GetWeaponId())) << entry->Name();
  }
  // The Nova and the Karambit are in their proper lists, so the Bomb alone is reported. The second
  // argument, Odd, is the name that appears in the message.
  Template::Parse(R"(<object><SOWeaponSet>
      <weapons primary="Clips/Weapons/Nova" secondary="Clips/Weapons/Bomb" knives="Clips/Weapons/Karambit"/>
    </SOWeaponSet></object>)",
                  "Odd")
      ->Get<SOWeaponSet>()
      ->Validate();
  EXPECT_THAT(TakeErrors(), ElementsAre("Weapon Bomb is not a pistol. Is added to pistol list in Odd"));
}

}  // namespace
}  // namespace vexa
