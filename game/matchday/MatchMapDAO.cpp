/*
 * Wraps a map's rounds, giving each its index in the list, and finds the map's type from its name.
 */
#include "game/matchday/MatchMapDAO.h"

#include "game/viewer/clips/MatchClip.h"

namespace vexa {

MatchMapDAO::MatchMapDAO(std::shared_ptr<MatchMapDTO> record)
    : DataAccessObject(std::move(record)),
      rounds(MakeEach(dto->rounds, "rounds", [](const auto& round, int index) { return MapRoundDAO(round, index); })) {}

MapType MatchMapDAO::mapType() const { return MatchClip::GetMapTypeFromString(dto->name); }

}  // namespace vexa
