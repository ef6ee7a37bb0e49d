#pragma once

#include "game/matchday/MatchDTO.h"
#include "game/matchday/PostMatchDTO.h"
#include "game/matchday/PreMatchDAO.h"

namespace vexa {

/// The reply to "match/get-info" and "match/play": `prematch` until the match is played, then the other two.
struct MatchViewerDataEntity : DataTransferObject {
  std::shared_ptr<PreMatchDTO> prematch;
  std::shared_ptr<PostMatchDTO> postmatch;
  std::shared_ptr<MatchDTO> match;
};
DESCRIBE(MatchViewerDataEntity, prematch, postmatch, match)

}  // namespace vexa
