#include "game/squad/Team.h"

namespace vexa {

std::vector<TacticCard> Team::JoinCards(const TeamDTO& record) {
  Records<TacticCardDTO> joined = record.cards;
  joined.insert(joined.end(), record.tacticscards.begin(), record.tacticscards.end());
  return WrapAll<TacticCard>(joined);
}

}  // namespace vexa
