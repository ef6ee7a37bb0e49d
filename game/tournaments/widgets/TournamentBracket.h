#pragma once

#include "game/tournaments/widgets/MajorGroupMatchElement.h"

namespace vexa {

/// Two halves that meet in the final. Its template says whether it has quarter-finals and a bronze match.
class TournamentBracket : public Component {
  COMPONENT(TournamentBracket)

 public:
  /// The right half takes the first of each round, unless the semi-finals are `flipped`. What is missing is undecided.
  void Show(const std::vector<Fixture>& quarters, const std::vector<Fixture>& semis, const Fixture* finale,
            const Fixture* bronze = nullptr, bool flipped = false);
  /// Marks a final that the player's team has won or lost, once its result is no secret.
  void ShowOwnResult(const Fixture* finale);

 private:
  std::vector<Optional<MajorGroupMatchElement>> matchElements_quarterRight, matchElements_quarterLeft;
  Needed<MajorGroupMatchElement> matchElement_semiRight, matchElement_semiLeft, matchElement_finale;
  Optional<MajorGroupMatchElement> matchElement_bronze;
  Needed<Object> winHighlight, loseHighlight;
};

}  // namespace vexa
