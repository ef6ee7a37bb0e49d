#include "game/viewer/MapRoundDAO.h"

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

}  // namespace vexa
