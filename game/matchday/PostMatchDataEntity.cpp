/*
 * Converts the entity from and to JSON; `ToJson` writes text and parses it again.
 */
#include "game/matchday/PostMatchDataEntity.h"

namespace vexa {

PostMatchDataEntity PostMatchDataEntity::FromJson(const Json& data) {
  return Read<PostMatchDataEntity>(data, Case::Ignored);
}

SharedJson PostMatchDataEntity::ToJson() const { return ParseJson(ToJsonText(*this)); }

}  // namespace vexa
