/*
 * Gives tests of logos and shirts a logged-in game, ready-made records and waits for work that
 * takes several frames. The usual path is to make a text with LogoText, put it into a team with
 * TeamWith, pass that to Ask and get the picture from Await. Drawn gives a picture to compare with
 * by the direct way through the studio.
 */
#pragma once

#include "engine/core/Json.h"
#include "engine/platform/Files.h"
#include "game/app/Preview.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/LogoShootRequester.h"
#include "game/identity/logo/LogoCacheManager.h"
#include "game/identity/shirt/TShirtCacheManager.h"
#include "game/squad/TeamBase.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// The logged-in game, with what tests of logos and shirts share.
class KitTest : public GameTest {
 protected:
  using Names = std::vector<std::string>;

  KitTest() { LogInWithoutMatches(); }

  static LogoShoot& Studio() { return *PageManager::Instance()->logoShoot; }

  // The ramp counts from 0 and its name from 1: Design(4) holds ramp 4 and logo_gradient_005. The
  // number isn't checked, so LogoText(99) serves as a record that can't be drawn.
  static LogoDataObject Design(int ramp, std::string name = "Wolves") {
    return {
        {std::move(name), 0, 1, -140, 1}, {1, 0.7f, 60}, {1, 1, 0, 2, 1}, {ramp, GradientObject::RampNameOf(ramp + 1)}};
  }
  static std::string LogoText(int ramp) { return ToJsonText(Design(ramp)); }
  /// As the working record's view draws it, past the queue and the caches.
  static Bitmap Drawn(const std::string& logoText) {
    // This replaces the studio's working record, so read or save that record before drawing
    // something else.
    Studio().PrepareData(logoText);
    return Studio().GetLogoTexture()->ReadPixels();
  }

  static TeamBase TeamWith(int id, std::string logoText) {
    TeamDTO team;
    team.id = id;
    team.logo = std::move(logoText);
    return TeamBase(std::move(team));
  }
  static Ref<LogoShootRequester> NewRequester() {
    const Ref<Object> object = Object::Create("logo");
    object->Add<RawImage>();
    return object->Add<LogoShootRequester>();
  }
  static Ref<LogoShootRequester> Ask(const TeamBase& team, bool fadeIn = false) {
    const Ref<LogoShootRequester> requester = NewRequester();
    requester->Init(team.logo(), team, fadeIn);
    return requester;
  }
  /// Waits for the picture, and for its file.
  Ref<Texture> Await(const Ref<LogoShootRequester>& requester) {
    // Ends as soon as the requester has some texture, so it suits a fresh requester better than
    // one that already shows a picture.
    driver.WaitUntil([&] { return bool(requester->GetTexture()); });
    WaitForFiles();
    return requester->GetTexture();
  }
  void WaitForFiles() {
    driver.WaitUntil(
        [] { return !LogoCacheManager::Instance().IsSaving() && !TShirtCacheManager::Instance().IsSaving(); });
  }

  /// As `./play --show` does.
  void Show(const std::string& name) {
    const Ref<Preview> preview = Preview::Open(name);
    driver.WaitUntil([&] { return preview->IsDone(); });
    driver.WaitFrames(2);
  }
  // A long gap lets cached files expire, as with the 36 hours in LogoQueueTest.
  void RestartAndLogIn(double secondsLater = 10) {
    Restart(secondsLater);
    LogInWithoutMatches();
  }
};

}  // namespace vexa
