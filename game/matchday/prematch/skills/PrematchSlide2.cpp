/*
 * Loads the players and the role comparison in two tasks side by side, each with a done flag of
 * its own. When shown, both columns slide in together, and the comparison follows after kBeat.
 */
#include "game/matchday/prematch/skills/PrematchSlide2.h"

#include "game/matchday/prematch/PrematchRoles.h"
#include "game/squad/Player.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchSlide2, PrematchSlide, leftPlayerSkillGroup, rightPlayerSkillGroup, mapAndSkillAverages)

Task PrematchSlide2::LoadSlide() {
  // Not awaited, so that waiting for photos does not hold up the comparison.
  Run(SetupPlayersSkillGroups());
  co_await EndOfFrame();
  mapAndSkillAverages->Init(LeftTeam(), RightTeam(), maps);
  doneLoadingVisuals = true;
}

Task PrematchSlide2::SetupPlayersSkillGroups() {
  // Sorted here, because PickRoles expects both lists ordered by rating.
  const std::vector<Player> left = PrematchRoles::ByRating(LeftTeam().players);
  const std::vector<Player> right = PrematchRoles::ByRating(RightTeam().players);
  co_await EndOfFrame();
  leftPlayerSkillGroup->Init(left, right);
  co_await EndOfFrame();
  // The same lists the other way round, as each group measures its own players against the
  // other's.
  rightPlayerSkillGroup->Init(right, left);
  // Init has only started the filling, so this waits for both columns to be complete, photos
  // included.
  co_await Until([this] { return leftPlayerSkillGroup->HasAllPhotos() && rightPlayerSkillGroup->HasAllPhotos(); });
  doneLoadingPlayers = true;
}

void PrematchSlide2::ShowSlideSequence(Callback<> SequenceDoneCallback) {
  leftPlayerSkillGroup->MoveIntoPositionSequence();
  rightPlayerSkillGroup->MoveIntoPositionSequence();
  Later(kBeat, [this] { mapAndSkillAverages->FadeInSequence(); });
  ShowFor(9, std::move(SequenceDoneCallback));
}

void PrematchSlide2::PrepareToRedoSequence() {
  PrematchSlide::PrepareToRedoSequence();
  leftPlayerSkillGroup->PrepareToRedoSequence();
  rightPlayerSkillGroup->PrepareToRedoSequence();
  mapAndSkillAverages->PrepareToRedoSequence();
}

}  // namespace vexa
