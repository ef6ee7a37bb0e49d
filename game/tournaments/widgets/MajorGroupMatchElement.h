#pragma once

#include "game/tournaments/widgets/TournamentMatchTile.h"

namespace vexa {

/// The tile of a match in a group, a bracket or a qualifier.
class MajorGroupMatchElement : public TournamentMatchTile {
  COMPONENT(MajorGroupMatchElement)

 public:
  enum class Order { Straight, Mirrored };

  /// `rightSideScore` is that of `team1`.
  void SetData(MatchTileState state, const Fixture* match, const Team* team1, const Team* team2, int rightSideScore,
               int leftSideScore);
  /// With the fixture's own state, teams and score; undecided for null.
  void Show(const Fixture* match, Order order = Order::Straight);
  /// Gives each tile the next of `matches`, beginning with the one at `first`.
  static void ShowAll(const auto& tiles, const std::vector<Fixture>& matches, std::size_t first = 0) {
    for (const auto& tile : tiles) {
      tile->Show(first < matches.size() ? &matches[first] : nullptr);
      ++first;
    }
  }

 private:
  void ShowDue() override;

  bool useNextMatchHighlight = true;
  Needed<Object> nextMatchHighlightSquare;
};

}  // namespace vexa
