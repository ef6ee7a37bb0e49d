/*
 * Builds the players' models over several frames, seats them and shows one per side. Populate
 * starts a side's build, which ends with the first player shown at no size; GrowIn then brings
 * desks and people to their size. Both sides keep their own list, shown index and task, so one can
 * be rebuilt without the other. A model and its seat share an index throughout.
 */
#include "game/viewer/hud/ViewerStage.h"

#include <algorithm>

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "game/character/CharacterCreator.h"
#include "game/character/CharacterLocation.h"
#include "game/character/CharacterUniformController.h"
#include "game/character/PhotoShoot.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerStage, Component, characterParent, spawnPosLeft, spawnPosRight)

namespace {

constexpr int kStageLayer = 9;
constexpr float kGrowSeconds = 1.5f;

}  // namespace

const std::vector<Needed<CharacterLocation>>& ViewerStage::SeatsOf(bool isLeftTeam) const {
  return isLeftTeam ? spawnPosLeft : spawnPosRight;
}

void ViewerStage::Populate(const Team& team, bool isLeftTeam) {
  TaskHandle& populating = SideOf(isLeftTeam).populating;
  // A build still under way would go on adding people to the same list, so it is stopped before
  // the next one starts.
  populating.Stop();
  populating = StartTask(Populate3DRigs(team, isLeftTeam));
}

// The team is taken by value because the body runs on over later frames, when the caller's team
// may be gone.
Task ViewerStage::Populate3DRigs(Team team, bool isLeftTeam) {
  ClearModels(isLeftTeam);
  co_await NextFrame();

  std::vector<Ref<Object>>& characters = SideOf(isLeftTeam).characters;
  const auto& seats = SeatsOf(isLeftTeam);
  const Ref<CharacterCreator> creator = PageManager::Instance()->photoShoot->characterCreator;
  // With seven players and five seats five are built, so that each model's index is also a valid
  // seat index, on which ShowPlayer relies.
  for (size_t index = 0; index < std::min(team.players.size(), seats.size()); ++index) {
    characters.push_back(creator->CreateCharacter(*team.players[index].appearance));
    InitializePlayerModel(*characters.back(), seats[index]->GetObject());
    co_await NextFrame();
  }
  // Until here they have their seat's size; GrowIn reads that size from the seat again.
  for (const Ref<Object>& character : characters) character->SetLocalScale(0);
  ShowPlayer(isLeftTeam, 0);
}

void ViewerStage::InitializePlayerModel(Object& character, const Object& seat) {
  character.SetParent(characterParent);
  character.SetPosition(seat.Position());
  character.SetRotation(seat.Rotation());
  character.SetLocalScale(seat.LocalScale());
  character.SetLayerWithChildren(kStageLayer);
}

void ViewerStage::ClearModels(bool isLeftTeam) {
  for (const Ref<Object>& character : std::exchange(SideOf(isLeftTeam).characters, {})) character->Destroy();
}

bool ViewerStage::IsPopulating() const {
  return std::ranges::any_of(sides, [](const Side& side) { return side.populating.IsRunning(); });
}

// A side without models counts as dressed, so this is also true before a build has added its first
// one. IsPopulating tells the two cases apart.
bool ViewerStage::FirstPlayersAreDressed() const {
  return std::ranges::all_of(sides, [](const Side& side) {
    return side.characters.empty() || side.characters.front()->Get<CharacterUniformController>()->ready;
  });
}

void ViewerStage::GrowIn(bool isLeftTeam) {
  const Side& side = SideOf(isLeftTeam);
  // Pose and light take only on a stage that is on, which it wasn't when he sat down.
  ShowPlayer(isLeftTeam, side.shown);
  const auto& seats = SeatsOf(isLeftTeam);
  // Goes by seats, not people, so that the furniture of a seat without a player grows too.
  for (size_t index = 0; index < seats.size(); ++index) {
    const Object& seat = seats[index]->GetObject();
    Tween::Scale(seat.Child(0), Vec3(1), kGrowSeconds).With(Ease::OutCubic);
    if (index < side.characters.size())
      Tween::Scale(side.characters[index], seat.LocalScale(), kGrowSeconds).With(Ease::OutCubic);
  }
}

void ViewerStage::ShowPlayer(bool isLeftTeam, int index) {
  Side& side = SideOf(isLeftTeam);
  if (index < 0 || index >= std::ssize(side.characters)) return;
  const auto& seats = SeatsOf(isLeftTeam);
  for (int other = 0; other < std::ssize(side.characters); ++other) {
    seats[other]->SetActive(other == index);
    side.characters[other]->SetActive(other == index);
  }
  seats[index]->Place(side.characters[index]);
  side.shown = index;
}

void ViewerStage::Cheer(bool isLeftTeam) {
  const Side& side = SideOf(isLeftTeam);
  if (!side.characters.empty()) side.characters[side.shown]->Get<Animator>()->Play("man_idle_facial_pride_001");
}

}  // namespace vexa
