/*
 * Loads the two stars in one task and the veto and map in another, each with its own done flag.
 * The showing follows a fixed timetable: the stars come in at once, the veto runs from 1.25 and
 * fades at 6, the map appears at 6.5, and the stars leave at 8, before the slide's time of 9 is
 * up.
 */
#include "game/matchday/prematch/stars/PrematchSlide1.h"

#include <algorithm>

#include "game/character/PhotoShoot.h"
#include "game/squad/Player.h"
#include "game/squad/Team.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchSlide1, PrematchSlide, leftStarPlayerInfo, rightStarPlayerInfo, vetoSequence, mapHolder)

Task PrematchSlide1::LoadSlide() {
  Run(SetupStarPlayers());
  co_await EndOfFrame();
  vetoSequence->Init(Vetoes(), LeftTeam().teamID());
  co_await EndOfFrame();
  mapHolder->Init(maps);
  doneLoadingVisuals = true;
}

/// Without any veto, the match's maps show as picks.
std::vector<Veto> PrematchSlide1::Vetoes() const {
  if (!prematch->vetoes.empty()) return prematch->vetoes;
  std::vector<Veto> picks;
  for (const std::string& map : maps) {
    // Only the name is set. The rest of the veto keeps the defaults of VetoDTO.
    const auto pick = std::make_shared<VetoDTO>();
    pick->name = map;
    picks.emplace_back(pick);
  }
  return picks;
}

Task PrematchSlide1::SetupStarPlayers() {
  const std::pair<Ref<PrematchStarPlayerInfo>, const Team*> sides[] = {{leftStarPlayerInfo, &LeftTeam()},
                                                                       {rightStarPlayerInfo, &RightTeam()}};
  std::vector<Ref<PrematchStarPlayerInfo>> shown;
  for (const auto& [info, team] : sides) {
    co_await EndOfFrame();
    // A team without players hides its star and stays out of the list below, where waiting for its
    // character would not end.
    info->SetActive(!team->players.empty());
    if (team->players.empty()) continue;
    // The star is the player with the highest sell value, not the best rating. On a tie the first
    // in the list wins.
    info->Init(*std::ranges::max_element(team->players, {}, &Player::sellValue));
    shown.push_back(info);
  }
  // The waiting starts only after both sides have been set up, so that they load at the same time.
  for (const Ref<PrematchStarPlayerInfo>& info : shown) {
    co_await Until([&] { return bool(info->spawnedCharacter); });
    co_await PhotoShoot::WaitForTShirtToBeReady(info->spawnedCharacter);
  }
  doneLoadingPlayers = true;
}

void PrematchSlide1::ShowSlideSequence(Callback<> SequenceDoneCallback) {
  leftStarPlayerInfo->MoveIntoViewSequence();
  rightStarPlayerInfo->MoveIntoViewSequence();
  Later(1.25f, [this] { vetoSequence->DoVetoSequence(); });
  Later(6, [this] { vetoSequence->FadeOutSequence(); });
  Later(6.5f, [this] { mapHolder->FadeInSequence(); });
  Later(8, [this] {
    leftStarPlayerInfo->MovePlayerOutOfViewSequence();
    rightStarPlayerInfo->MovePlayerOutOfViewSequence();
  });
  ShowFor(9, std::move(SequenceDoneCallback));
}

}  // namespace vexa
