/*
 * Runs one room from loading to reveal. Init furnishes it by applying the upgrade lists level by
 * level, seats the characters and starts two tasks, one for the logo and one that waits for
 * everything to load. The second ends in CheckIfAnyLevelUp, which queues a new level and starts
 * ShowUpgrades; that either flies sparks to the new furniture or, at the room's last level, opens
 * another room and destroys this one. Tween handles are collected in tweenIDs, so that disabling
 * the room cancels what is still pending.
 */
#include "game/gameroom/room/GameRoomVisualsSubRoomManager.h"

#include <utility>

#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/platform/PngFile.h"
#include "engine/ui/Stage3D.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/character/CharacterCreator.h"
#include "game/character/CharacterLocation.h"
#include "game/character/PhotoShoot.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/room/RevealFlight.h"
#include "game/gameroom/room/RoomUpgradeHighlighter.h"
#include "game/identity/LogoShootRequester.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(GameRoomVisualsSubRoomManager, Component, startLevelForThisRoom, maxLevelForThisRoom, upgrades,
                   modelHolder, tweenStartPoint, tweenCameraPoint, particleTemplate, burstTemplate, _locators,
                   trainingEffectElements, logoImage, logoMaterial)

namespace {

constexpr auto kCheck = PlayerPrefsManager::CheckType::GameroomLevel;
constexpr float kLevelUpMessageSeconds = 5.85f;
constexpr float kFlightSeconds = 1;
constexpr float kBurstSeconds = 3;
constexpr float kSecondsBetweenDoneEffects = 0.33f;

}  // namespace

void GameRoomVisualsSubRoomManager::Init(Ref<GameRoomVisualsManager> parentScript, int currentLevel, int,
                                         float startDelay, const GameRoomDAO::Appearances& settings, bool InTestMode,
                                         bool otherTeam) {
  this->parentScript = std::move(parentScript);
  this->currentLevel = currentLevel;
  this->startDelay = startDelay;
  this->InTestMode = InTestMode;
  this->otherTeam = otherTeam;

  // True holds back one level for the reveal: at a new level 10, the room is first furnished up to
  // 9.
  const bool keepsLastStepForReveal = !otherTeam && PlayerPrefsManager::HasNewLevel(kCheck, currentLevel);
  // PreemtiveSetup counts up from here, so the first list it applies is that of the start level +
  // 1.
  furnishedLevel = startLevelForThisRoom;
  // From the last level on nothing is held back, since the reveal there leads to another room and
  // not to new furniture.
  PreemtiveSetup(currentLevel >= maxLevelForThisRoom ? maxLevelForThisRoom : currentLevel - keepsLastStepForReveal);
  PlaceCharacters(settings);
  StartTask(ShowLogoWhenItArrives());
  StartTask(WaitUntilLoaded());
}

void GameRoomVisualsSubRoomManager::SetupTheLogoFrame(std::string_view, const TeamBase& teamData) {
  // All rooms share the material, which may still show the club that was visited last.
  logoMaterial->SetTexture("_TextureAlpha", nullptr);
  logoImage->Init(teamData.logo(), teamData);
}

void GameRoomVisualsSubRoomManager::PostTrainingLevelUp(int currentLevel, int) {
  this->currentLevel = currentLevel;
  CheckIfAnyLevelUp();
}

void GameRoomVisualsSubRoomManager::TestLevelUp(int currentLevel, int lastCheckedLevel) {
  levelToShowUpgradeFor.clear();
  startDelay = 0;
  this->currentLevel = currentLevel;
  if (currentLevel >= maxLevelForThisRoom) changeRoomWhenDoneWithLevelUpEvents = true;

  const int lastLevel = std::min(currentLevel, maxLevelForThisRoom);
  if (lastCheckedLevel == lastLevel) return;
  // With 5 checked last and 7 reached, 6 and 7 are queued and revealed in that order.
  for (int level = lastCheckedLevel + 1; level <= lastLevel; ++level) levelToShowUpgradeFor.push_back(level);
  StartReveal();
}

void GameRoomVisualsSubRoomManager::PlayTrainingEffects(TrainingEffectElement::EffectToPlay effect) {
  // Only over seats that are taken.
  for (size_t seat = 0; seat < std::min(trainingEffectElements.size(), characters.size()); ++seat) {
    const Ref<TrainingEffectElement> element = trainingEffectElements[seat];
    const auto play = [element, effect] { element->PlayEffect(effect); };
    // Done runs along the seats: the first plays without delay, the second after 0.33 s, the third
    // after 0.66 s. Other effects start at all seats together.
    if (effect == TrainingEffectElement::EffectToPlay::Done)
      tweenIDs.push_back(Tween::Call(element, seat * kSecondsBetweenDoneEffects, play));
    else
      play();
  }
}

std::vector<Ref<CharacterLocation>> GameRoomVisualsSubRoomManager::Locators() const {
  return {_locators.begin(), _locators.end()};
}

const UpgradesList* GameRoomVisualsSubRoomManager::UpgradesOf(int level) const {
  // In a room that starts at 16, level 17 gives index 0, while 16 itself gives -1 and so null.
  const int index = level - startLevelForThisRoom - 1;
  return index >= 0 && index < std::ssize(upgrades) ? &upgrades[index] : nullptr;
}

void GameRoomVisualsSubRoomManager::PreemtiveSetup(int level) {
  // Goes forward only: a level that is already furnished changes nothing, and one without a list
  // is still counted. The order matters, because a later list switches off the versions that an
  // earlier one switched on.
  while (furnishedLevel < level)
    if (const UpgradesList* list = UpgradesOf(++furnishedLevel)) list->ApplyTo(*modelHolder);
}

void GameRoomVisualsSubRoomManager::PlaceCharacters(const GameRoomDAO::Appearances& settings) {
  const Ref<CharacterCreator> CC = PageManager::Instance()->photoShoot->characterCreator;
  for (const Ref<Object>& character : characters) character->Destroy();

  std::vector<CharacterAppearanceSettings> looks;
  // The smaller count decides, so seven looks for five seats make five characters. A seat whose
  // look is empty gets a random one.
  for (size_t seat = 0; seat < std::min(settings.size(), _locators.size()); ++seat)
    looks.push_back(settings[seat] ? *settings[seat] : CC->CreateRandomCharacterAppearanceSettings());
  characters = CC->CreateCharacters(looks);

  for (size_t seat = 0; seat < characters.size(); ++seat) {
    Object& locator = _locators[seat]->GetObject();
    characters[seat]->SetParent(&locator);
    characters[seat]->SetLocalScale(locator.LocalScale());
    SetLayersOfAllChildren(*characters[seat], PhotoShoot::kCharacterLayer);
    _locators[seat]->Place(characters[seat]);
  }
}

Task GameRoomVisualsSubRoomManager::ShowLogoWhenItArrives() {
  while (!logoImage->GetTexture()) co_await NextFrame();
  // Until this point the material keeps the null texture from SetupTheLogoFrame.
  logoMaterial->SetTexture("_TextureAlpha", logoImage->GetTexture());
}

Task GameRoomVisualsSubRoomManager::WaitUntilLoaded() {
  // The room template must have a child named "shell" with a mesh renderer, as the result is used
  // unchecked.
  const Ref<Material> painted = GetObject().Find("shell")->Get<MeshRenderer>()->SharedMaterial();
  const Ref<Texture> largePicture = painted->GetTexture("_MainTex");
  // Awaited only after the T-shirts, so that unpacking can overlap with the other loading.
  const Job<bool> unpacking = PngFile::Prefetch(largePicture);
  // The debug panel fills the holders after the room, so until the next frame their flag is that of an earlier load.
  do co_await NextFrame();
  while (!parentScript->Page()->doneLoading);
  for (const Ref<Object>& character : characters) co_await PhotoShoot::WaitForTShirtToBeReady(character);
  co_await unpacking;
  // Photos that had to be taken, and not just read, have pushed it out of memory again.
  co_await PngFile::Prefetch(largePicture);
  // SetupStart turned drawing off; it comes back only now that the characters and the large
  // picture are ready.
  parentScript->Get<Stage3D>()->SetEnabled(true);
  CheckIfAnyLevelUp();
}

void GameRoomVisualsSubRoomManager::CheckIfAnyLevelUp() {
  if (!otherTeam && PlayerPrefsManager::HasNewLevel(kCheck, currentLevel)) {
    if (currentLevel >= maxLevelForThisRoom) changeRoomWhenDoneWithLevelUpEvents = true;
    // At level 20 in a room that ends at 16, this queues 16, but ShowUpgrades then changes the
    // room before it reads the queue.
    levelToShowUpgradeFor.push_back(std::min(currentLevel, maxLevelForThisRoom));
    StartReveal();
  } else {
    // By the next level-up, the message about the new room is long gone.
    startDelay = 0;
  }
  // Must follow the check above, which compares with the stored level and would otherwise find
  // nothing new. Test mode and visits to other teams leave the stored level as it is.
  if (!otherTeam && !InTestMode) PlayerPrefsManager::SetLastCheckedLevel(kCheck, currentLevel);
  // Keeps the manager in step, so that its check after a training compares with the level shown
  // here.
  parentScript->lastCheckedLevel = currentLevel;
  PageManager::HideLoadingOverlay();
}

void GameRoomVisualsSubRoomManager::StartReveal() {
  parentScript->Page()->ActivateFullScreen();
  StartTask(ShowUpgrades());
}

Task GameRoomVisualsSubRoomManager::ShowUpgrades() {
  co_await Seconds(0.5f);
  // The delay is for the changing-room message, which only the first reveal can meet.
  if (startDelay != 0) co_await Seconds(std::exchange(startDelay, 0));
  parentScript->Page()->ShowLevelUp(currentLevel);
  co_await Seconds(kLevelUpMessageSeconds);

  if (changeRoomWhenDoneWithLevelUpEvents) {
    co_await ChangeRoom();
    co_return;
  }
  // Empties the queue before the first wait, so a level that is queued during the reveal stays
  // there for the next one and none is shown twice.
  const std::vector<int> levels = std::exchange(levelToShowUpgradeFor, {});
  for (const int level : levels) co_await Reveal(level);
}

Task GameRoomVisualsSubRoomManager::ChangeRoom() {
  // The 0.15 s delay and 1 s of flight outlast the wait below, so the spark is still moving when
  // the next room opens. Its handle lets Disable cancel the flight.
  tweenIDs.push_back(Tween::Move(CreateParticle(), tweenCameraPoint->Position(), kFlightSeconds)
                         .With(Ease::InOutSine)
                         .After(RevealFlight::kStaggerSeconds));
  co_await Seconds(1);
  // By the level itself, so that a jump over the next room leads straight to the right one.
  parentScript->SwitchToRoom(true, currentLevel);
  // SwitchToRoom leaves the old room standing, so it removes itself. This has to be the last step,
  // as the call above still reads members.
  GetObject().Destroy();
}

Task GameRoomVisualsSubRoomManager::Reveal(int level) {
  // One training can bring several levels, of which only the last is shown.
  PreemtiveSetup(level - 1);
  const UpgradesList* list = UpgradesOf(level);

  std::vector<Ref<Object>> particles;
  // Without a list there are no sparks, but the waits and the return from full screen still take
  // place.
  const std::vector<Vec3> ends = list ? list->LandingPoints(*modelHolder) : std::vector<Vec3>();
  for (const Vec3& end : ends) {
    particles.push_back(CreateParticle());
    tweenIDs.push_back(RevealFlight(tweenStartPoint->Position(), end).Fly(particles.back(), kFlightSeconds));
    co_await Seconds(RevealFlight::kStaggerSeconds);
  }
  // The last spark starts 0.15 s after it appears and flies for 1 s. The loop's last wait and this
  // one add up to the same 1.15 s, so the furniture changes as it lands.
  co_await Seconds(1);

  if (list) ChangeVisuals(*list);
  // ChangeVisuals applies the list without counting it, so the level is recorded here; otherwise
  // PreemtiveSetup would apply the list again at the next reveal.
  furnishedLevel = level;
  for (const Ref<Object>& particle : particles) particle->Destroy();
  co_await Seconds(1);
  // Full screen ends about 3 s after the furniture changed: 1 s of waiting above and 2 s of delay
  // here. Being a tween, it doesn't hold up the task.
  tweenIDs.push_back(Tween::Call(this, 2, [this] { parentScript->Page()->DeactivateFullscreen(); }));
}

void GameRoomVisualsSubRoomManager::ChangeVisuals(const UpgradesList& list) {
  for (const Ref<Object>& upgrade : list.ApplyTo(*modelHolder)) {
    burstTemplate->Instantiate(&GetObject(), upgrade->Position(), upgrade->Rotation())->DestroyAfter(kBurstSeconds);
    // The highlighter is optional, and plants are left out by the start of their object's name
    // even if they have one.
    const Ref<RoomUpgradeHighlighter> highlighter = upgrade->Get<RoomUpgradeHighlighter>();
    if (highlighter && !upgrade->Name().starts_with("Plant")) highlighter->ActivateHighlighting();
  }
}

// The spark becomes a child of the room. Reveal destroys its own sparks, while the one from
// ChangeRoom goes when the room does.
Ref<Object> GameRoomVisualsSubRoomManager::CreateParticle() {
  return particleTemplate->Instantiate(&GetObject(), tweenStartPoint->Position(), tweenStartPoint->Rotation());
}

}  // namespace vexa
