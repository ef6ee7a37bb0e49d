/*
 * Gives each player one main role, marks where he beats his opponent, and fills the column with
 * the result. Init lets PickRoles decide everything at once, and Load then hands one pick per
 * frame to the elements. HasAllPhotos depends on Load having finished.
 */
#include "game/matchday/prematch/skills/PrematchPlayerSkillGroup.h"

#include <algorithm>

#include "game/character/PhotoShootRequester.h"
#include "game/matchday/prematch/PrematchRoles.h"
#include "game/matchday/prematch/skills/PrematchPlayerSkillGroupElement.h"

namespace vexa {

namespace {

// A tie is no win: at 70 against 70 neither player gets the better mark.
bool Beats(const Player& own, const std::optional<Player>& opponent, PrematchRoles::ValueOf value) {
  return !opponent || value(own) > value(*opponent);
}

}  // namespace

DESCRIBE_COMPONENT(PrematchPlayerSkillGroup, PrematchPart, elements)

std::vector<PrematchPlayerSkillGroup::Pick> PrematchPlayerSkillGroup::PickRoles(
    const std::vector<Player>& players, const std::vector<Player>& opponentPlayers) {
  using enum PlayerSkillElementRole;
  std::vector<Pick> picks;
  // Copies, because TakeBest takes players out, while the full lists are needed again for the
  // leader and the rating.
  std::vector<Player> remaining = players, remainingOpponents = opponentPlayers;
  // Both teams give up their best player for the role in step, so an opponent already compared as
  // sniper is not compared again as support.
  const auto pickBest = [&](PrematchRoles::ValueOf value, PlayerSkillElementRole better, PlayerSkillElementRole plain) {
    const std::optional<Player> own = PrematchRoles::TakeBest(remaining, value);
    const std::optional<Player> opponent = PrematchRoles::TakeBest(remainingOpponents, value);
    if (own) picks.push_back({*own, {Beats(*own, opponent, value) ? better : plain}});
  };
  // The order decides: whoever is taken as sniper can no longer become support, even if he is the
  // best at that too.
  pickBest(PrematchRoles::Sniper, Sniper_High, Sniper);
  pickBest(PrematchRoles::Support, Support_High, Support);
  pickBest(PrematchRoles::Rifler, Rifler_High, Rifler);
  // Only the best rifler is compared with an opponent. The others get the plain mark.
  for (const Player& player : remaining) picks.push_back({player, {Rifler}});

  // Adds a further mark to a player who already has his main role, and so looks through the whole
  // line-ups.
  const auto markBest = [&](PrematchRoles::ValueOf value, PlayerSkillElementRole better, PlayerSkillElementRole plain) {
    const std::optional<Player> own = PrematchRoles::Best(players, value);
    if (!own) return;
    const PlayerSkillElementRole mark =
        Beats(*own, PrematchRoles::Best(opponentPlayers, value), value) ? better : plain;
    // This finds an entry, because by now everyone in players has been picked. So the result is
    // not compared with the end.
    const auto pick =
        std::ranges::find(picks, own->playerID(), [](const Pick& each) { return each.player.playerID(); });
    if (mark != None) pick->marks.push_back(mark);
  };
  markBest(PrematchRoles::Leader, Leader_High, Leader);
  // There is no plain mark for the rating, so a best rating that does not beat the opponents' best
  // adds nothing.
  markBest(PrematchRoles::Rating, Rating_High, None);
  return picks;
}

Task PrematchPlayerSkillGroup::Load(std::vector<Pick> picks) {
  for (size_t index = 0; index < elements.size(); ++index) {
    co_await EndOfFrame();
    // Places without a player are switched off: with four picks the element at index 4 is hidden.
    elements[index]->SetActive(index < picks.size());
    if (index < picks.size()) elements[index]->Init(picks[index].player, picks[index].marks);
  }
  isFilled = true;
}

bool PrematchPlayerSkillGroup::HasAllPhotos() const {
  // Until the column is filled, an icon may be idle just because its photo has not been requested
  // yet, so the flag is needed as well.
  return isFilled &&
         std::ranges::none_of(elements, [](const auto& element) { return element->playerFaceIcon->IsWaiting(); });
}

void PrematchPlayerSkillGroup::MoveIntoPositionSequence() {
  for (const auto& element : elements) element->MoveIntoPositionSequence();
}

void PrematchPlayerSkillGroup::PrepareToRedoSequence() {
  for (const auto& element : elements) element->PrepareToRedoSequence();
}

void PrematchPlayerSkillGroup::StopLoading(Callback<> loadingStoppedCallback) {
  for (const auto& element : elements) element->playerFaceIcon->CancelPhotoShoot();
  PrematchPart::StopLoading(std::move(loadingStoppedCallback));
}

}  // namespace vexa
