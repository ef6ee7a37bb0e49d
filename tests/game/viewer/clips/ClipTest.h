/*
 * Runs match clips through the real controller and lets tests wait for their end. Builders make a
 * clip from ids and actions; Start hands it to the controller and keeps the encounter that comes
 * back, while two callbacks fill in the deaths and the end. The helpers that look up actors work
 * on that encounter, so they need a Start before them.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/core/Clock.h"
#include "engine/ui/Image.h"
#include "game/viewer/clips/MatchHighlightController.h"
#include "game/viewer/clips/actors/Actor.h"
#include "game/viewer/clips/maps/DynamicGuardEncounter.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// The clips without the viewer. The viewpoint has the id 1, his mates 2 and up, and his enemies 11 and up.
class ClipTest : public GameTest {
 protected:
  static constexpr int kViewpoint = 1, kFirstEnemy = 11;

  ClipTest() {
    // The images already exist here, since member initialisers run before the constructor's body.
    // The callback holds this fixture's address.
    controller->screen = {scope, crosshair, [this] { ++deaths; }};
  }

  // One flag depends on the victim's id, true for 12 and false for 11, so a run of kills contains
  // both kinds.
  static ShootingDamageAction Kill(int by, int of) { return {{by}, of, 100, 0, of % 2 == 0, true}; }
  static ShootingDamageAction Wound(int by, int of) { return {{by}, of, 30}; }

  /// He kills them all, one after the other.
  static MatchClip RunOfKills(int enemies, bool attacks = true, MapAreas area = MapAreas::A, int mates = 0) {
    // With two enemies and one mate, an attacking viewpoint gives t = {1, 2}, ct = {11, 12} and
    // the kills 1 on 11 and 1 on 12. Mates have to stay below ten, or their ids would run into the
    // enemies'.
    MatchClip clip{.seed = 1, .map = MapType::Cache, .mapArea = area, .povId = kViewpoint, .isTerroristPOV = attacks};
    for (int id = kViewpoint; id <= kViewpoint + mates; ++id) (attacks ? clip.t : clip.ct).push_back(Armed(id));
    for (int id = kFirstEnemy; id < kFirstEnemy + enemies; ++id) {
      (attacks ? clip.ct : clip.t).push_back(Armed(id));
      clip.actions.push_back(Kill(kViewpoint, id));
    }
    return clip;
  }

  static ActorStartConfig Armed(int id, WeaponId primary = WeaponId::Ak47) {
    ActorStartConfig config{.playerId = id};
    config.weapons[0].weaponId = primary;
    return config;
  }

  /// Breaks off the one before.
  void Start(const MatchClip& clip) {
    // The counters are cleared after the clean-up and before the new run, so they speak of the new
    // clip alone. The encounter is null afterwards if none fits the clip.
    if (encounter) encounter->CleanUp();
    deaths = 0;
    hasEnded = false;
    encounter = controller->RunMatchClip(clip, [this](Ref<Encounter>) { hasEnded = true; }).As<DynamicGuardEncounter>();
  }

  /// The seconds that it took.
  double Play(const MatchClip& clip) {
    const double start = Clock::GameTime();
    Start(clip);
    WaitForEnd();
    return Clock::GameTime() - start;
  }

  void WaitForEnd() {
    driver.WaitUntil([&] { return hasEnded; }, 40);
  }
  Actor& ActorOf(int id) const { return *encounter->FindActorById(id); }
  // A fallen actor is known by his disabled capsule, whoever shot him and whether or not it was
  // counted.
  bool IsDown(int id) const { return !ActorOf(id).Capsule().IsEnabled(); }

  Ref<MatchHighlightController> controller =
      Template::Load("Clips/Controller")->Instantiate<MatchHighlightController>();
  Ref<Image> scope = Template::Load("Clips/Overlay/Scope")->Instantiate<Image>();
  Ref<Image> crosshair = Template::Load("Clips/Overlay/Crosshair")->Instantiate<Image>();
  Ref<DynamicGuardEncounter> encounter;
  // Enemies of the viewpoint count here, but his own fall does not.
  int deaths = 0;
  bool hasEnded = false;
};

}  // namespace vexa
