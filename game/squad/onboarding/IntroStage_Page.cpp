/*
 * Runs the intro show from the players' request to the button that leads on. The reply becomes a
 * line-up, from which the logo is requested and the characters and plates are set up. The Stage
 * task then waits behind the loading overlay for shirts and logo, starts the camera and hands over
 * to ShowPlates, which reveals the plates and finally the button. The characters are found again
 * as children of playerHolder, so whatever is put under it takes part in the wait.
 */
#include "game/squad/onboarding/IntroStage_Page.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "game/character/CharacterUniformController.h"
#include "game/identity/LogoShootRequester.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/squad/SquadReplies.h"
#include "game/squad/SquadStage.h"
#include "game/squad/Team.h"
#include "game/squad/onboarding/IntroLineUp.h"
#include "game/squad/onboarding/IntroStagePlayerHolder.h"
#include "game/squad/roles/IconsConfig.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(IntroStage_Page, GamePage, cameraAnimator, playerHolderPositionAnimator, starPlayerStageHolder,
                   playerHolders, continueBtn, playerHolder, playerSpawnPoints, starPlayerSpawnPoint, logoRequester,
                   logoScreen)

namespace {

constexpr int kCharacterLayer = 9;
/// For shirts and the logo. Then the show goes on without them.
constexpr double kLongestWait = 5;
constexpr float kSecondsBetweenPlates = 0.515f;

}  // namespace

void IntroStage_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post(ApiCalls::GET_PLAYERS, {this, &IntroStage_Page::SetupIntroPage});
}

void IntroStage_Page::SetupIntroPage(const Json& results) {
  const IntroLineUp lineUp(PlayersIn(results));
  const bool hasLogo = RequestLogo(lineUp);
  PlacePlayers(lineUp);
  continueBtn->Setup("Buttons/Awesome", MainButtonColorPreset::ORANGE_IMPORTANT,
                     {this, &IntroStage_Page::CallContinue});
  StartTask(Stage(hasLogo));
}

bool IntroStage_Page::RequestLogo(const IntroLineUp& lineUp) {
  if (!lineUp.star) return false;
  // The team and logo come from the first of the others; the star's own are used when he stands
  // alone.
  const Player& player = lineUp.others.empty() ? *lineUp.star : lineUp.others.front();
  if (!player.team) return false;
  logoRequester->SetTexture(player.appearance->logoJSON.value_or(""), *player.team);
  return true;
}

void IntroStage_Page::PlacePlayers(const IntroLineUp& lineUp) {
  const auto place = [this](const Player& player, RoleSkillTypes role, const Object& spawnPoint,
                            IntroStagePlayerHolder& plate) {
    SquadStage::Stand(SquadStage::Build(player), playerHolder, spawnPoint, kCharacterLayer);
    plate.Init(player.nickname(), LocalizeHelper::Get(CaptionTermOf(role)));
  };
  // Players beyond the spawn points are left out. Each spawn point in use needs a plate at the
  // same index, or at() throws; roles runs parallel to others.
  for (size_t index = 0; index < std::min(lineUp.others.size(), playerSpawnPoints.size()); ++index)
    place(lineUp.others[index], lineUp.roles.at(index), *playerSpawnPoints[index], *playerHolders.at(index));
  if (!lineUp.star) return;
  place(*lineUp.star, lineUp.starRole, *starPlayerSpawnPoint, *starPlayerStageHolder);
  starPlayerStageHolder->ModifyIcon(IconsConfig::GetRoleSprite(lineUp.starRole));
}

bool IntroStage_Page::AreAllDressed() const {
  // With no characters this is true at once, so an empty squad doesn't hold the show up. Each
  // child must carry a CharacterUniformController, since its flag is read without a check.
  return std::ranges::all_of(playerHolder->Children(), [](const Ref<Object>& character) {
    return character->Get<CharacterUniformController>()->ready;
  });
}

void IntroStage_Page::ShowLogo() {
  const Ref<Texture>& logo = logoRequester->GetTexture();
  // After a wait that ran out there may be no texture yet; the screen then keeps the material it
  // has.
  if (logo && logoScreen) logoScreen->OwnMaterial()->SetTexture("_MainTex", logo);
}

Task IntroStage_Page::Stage(bool hasLogo) {
  const double deadline = Clock::GameTime() + kLongestWait;
  const auto isReady = [&] { return AreAllDressed() && (!hasLogo || logoRequester->GetTexture()); };
  // The deadline is tested along with readiness, so a shirt or logo that doesn't arrive costs five
  // seconds at most.
  co_await Until([&] { return isReady() || Clock::GameTime() >= deadline; });
  ShowLogo();
  co_await Seconds(0.5f);

  cameraAnimator->SetTrigger("begin");
  // Started as a task of its own and not awaited, so the overlay goes now and not after the ten
  // seconds that ShowPlates waits.
  StartTask(ShowPlates());
  PageManager::HideLoadingOverlay();
}

Task IntroStage_Page::ShowPlates() {
  playerHolderPositionAnimator->SetTrigger("idle");
  co_await Seconds(5.5f);

  int place = 0;
  for (const auto& plate : playerHolders) plate->FadeIn(place++ * kSecondsBetweenPlates);
  // After the loop place equals the number of plates, which puts the star last: with four plates
  // they start at 0, 0.515, 1.03 and 1.545 seconds, and his at 2.06. Plates without a player count
  // too, so his turn doesn't depend on the squad's size.
  starPlayerStageHolder->FadeIn(place * kSecondsBetweenPlates);
  // Counted from when the fades were scheduled, not from their end; more plates leave less time
  // between the star's and the button.
  co_await Seconds(4.5f);

  continueBtn->SetActive(true);
  Tween::Alpha(continueBtn->Get<CanvasGroup>(), 1, 0.5f);
}

void IntroStage_Page::CallContinue() {
  if (TutorialManager::IsRunning()) return TutorialManager::Instance()->CompleteTutorialStep();
  PageManager::Instance()->ShowPage(PageState::HOME);
}

}  // namespace vexa
