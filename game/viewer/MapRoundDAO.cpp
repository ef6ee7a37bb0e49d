#include "game/viewer/MapRoundDAO.h"

#include <limits>

#include "game/net/Required.h"

namespace vexa {
namespace {

MapRoundInfoDAO ReadSummary(const MapRoundDTO& round) {
  Required(round.round_info, "round_info");
  return Within("round_info", [&] { return MapRoundInfoDAO(round.round_info); });
}

}  // namespace

MapRoundDAO::MapRoundDAO(std::shared_ptr<MapRoundDTO> record, int roundNumber)
    : DataAccessObject(std::move(record)), current(roundNumber), roundInfo(ReadSummary(*dto)) {
  const Json& log = *Required(dto->actions, "actions");
  Within("actions", [&] {
    WithElements(log, [&](const Json& entry) { roundActions.push_back(RoundActions::RoundActionsFromToken(entry)); });
  });
}

std::array<int, 2> MapRoundDAO::ScoreAfter() const {
  const auto after = [](int before, bool won) { return before + (won && before < std::numeric_limits<int>::max()); };
  return {after(team1Score(), team1IsWinner()), after(team2Score(), team2IsWinner())};
}

}  // namespace vexa
