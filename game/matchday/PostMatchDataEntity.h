#pragma once

#include "game/matchday/MatchDTO.h"
#include "game/matchday/PostMatchDTO.h"

namespace vexa {

/// A played match on its way to the post-match page, in the page option "data".
struct PostMatchDataEntity {
  /// Keys count in any case, so that a reply's "data", which spells it "postmatch", reads as well.
  static PostMatchDataEntity FromJson(const Json& data);
  SharedJson ToJson() const;

  std::shared_ptr<MatchDTO> match;
  std::shared_ptr<PostMatchDTO> postMatch;
};
DESCRIBE(PostMatchDataEntity, match, postMatch)

}  // namespace vexa
