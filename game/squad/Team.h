#pragma once

#include "game/economy/TacticCard.h"
#include "game/squad/Player.h"
#include "game/squad/TeamBase.h"

namespace vexa {

/// A team, as every screen reads it. A newer reply makes a new one.
class Team : public TeamBase {
 public:
  using TeamBase::TeamBase;

  const std::string& language() const { return dto->language; }
  const std::string& createdDate() const { return dto->created_date; }

  /// They aren't linked to this team: `Player::SetTeam` dresses one in its shirt.
  std::vector<Player> players = WrapAll<Player>(dto->players);
  /// The record's "cards", then its "tacticscards".
  std::vector<TacticCard> cards = JoinCards(*dto);
  /// All 0 when the reply has none.
  LadderRating ladderRating{dto->ladder_rating};

 private:
  static std::vector<TacticCard> JoinCards(const TeamDTO& record);
};

}  // namespace vexa
