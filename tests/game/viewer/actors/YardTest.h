/*
 * Gives actor tests a small world in which walking, sight and aiming work without a map. The
 * constructor bakes a ground from a few triangles, stores it where the assets can find it and
 * builds matching colliders. Enter then brings in an actor under the yard, and the static helpers
 * reach into his rig for the weapon in hand or a bone. Actors and marks are children of the yard,
 * so they belong to one tree.
 */
#pragma once

#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/navigation/GroundBaker.h"
#include "engine/ui/Image.h"
#include "game/viewer/clips/actors/Actor.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// A floor of 60 by 60 metres around the origin, with a wall along x = 10 from z = -5 to 5, and a page's two images.
class YardTest : public GameTest {
 protected:
  static constexpr bool kViewpoint = true, kOther = false;

  YardTest() {
    // Three corners make a triangle: the first two triangles are the floor and the last two the
    // wall, 3 metres high.
    const std::vector<Vec3> corners = {{-30, 0, -30}, {-30, 0, 30}, {30, 0, 30}, {-30, 0, -30},
                                       {30, 0, 30},   {30, 0, -30}, {10, 0, -5}, {10, 3, -5},
                                       {10, 3, 5},    {10, 0, -5},  {10, 3, 5},  {10, 0, 5}};
    // The baking is done once for the whole process. The file is written for each test, because
    // the temporary folder belongs to the fixture, and it has to be there before the markup asks
    // for the ground by name.
    static const std::string ground = BakeGround(corners);
    std::ofstream(assets.Path() + "/yard.ground", std::ios::binary) << ground;
    Assets::AddFolder(assets.Path());
    // The colliders follow the baked shape: the floor box is 1 thick and centred at -0.5, so its
    // top is at 0, and the wall spans 0 to 3. The wall stands there twice, the second time on
    // layer 23.
    yard = Template::Parse(R"(<object layer="25">
        <NavMeshSurface ground="yard"/>
        <object at="0 -0.5 0"><BoxCollider size="60 1 60"/></object>
        <object at="10 1.5 0"><BoxCollider size="0.1 3 10"/></object>
        <object at="10 1.5 0" layer="23"><BoxCollider size="0.1 3 10"/></object>
        <use template="Clips/Overlay/Scope" name="scope"/>
        <use template="Clips/Overlay/Crosshair" name="crosshair"/>
      </object>)")
               ->Instantiate();
    scope = yard->Find("scope")->Get<Image>();
    crosshair = yard->Find("crosshair")->Get<Image>();
  }

  static ActorStartConfig Carrying(WeaponId primary) {
    ActorStartConfig config;
    config.playerId = 7;
    config.weapons[0].weaponId = primary;
    return config;
  }

  /// Set up while he is off and then shown, as an encounter does it. He has started, and faces +z.
  Ref<Actor> Enter(bool isViewpoint, Vec3 at, const ActorStartConfig& config, clips::Team team = clips::Team::Counter) {
    const bool defends = team == clips::Team::Counter;
    const Ref<Actor> actor =
        Template::Load(defends ? "Clips/Actors/Counter-Terrorist Actor" : "Clips/Actors/Terrorist Actor")
            ->Instantiate<Actor>(yard);
    actor->Rig().SetOverlayImages(scope, crosshair);
    actor->Initialize(config, team, isViewpoint);
    actor->GetObject().SetPosition(at);
    actor->SetActive(true);
    driver.WaitFrames();
    return actor;
  }
  Ref<Actor> Enter(bool isViewpoint, Vec3 at = {}, WeaponId primary = WeaponId::Ak47) {
    return Enter(isViewpoint, at, Carrying(primary));
  }

  // A bare object to aim or look at, for calls that take an object and not a point.
  Ref<Object> Mark(Vec3 at) {
    const Ref<Object> mark = Object::Create("mark", yard);
    mark->SetPosition(at);
    return mark;
  }
  // He must hold a weapon, as the result is dereferenced unchecked. Ask again after equipping
  // another, since the reference belongs to the weapon held at the time of the call.
  static Weapon& WeaponOf(const Ref<Actor>& actor) { return *actor->Rig().Weapons().EquippedWeapon(); }
  // The bone is looked for below the ragdoll and must exist there under exactly this name.
  static Vec3 PlaceOf(const Ref<Actor>& actor, std::string_view bone) {
    return actor->Rig().Ragdoll().GetObject().FindBelow(bone)->Position();
  }

  TemporaryFolder assets;
  Ref<Object> yard;
  Ref<Image> scope, crosshair;
};

}  // namespace vexa
