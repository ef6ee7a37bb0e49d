#include "game/squad/TeamDTO.h"

namespace vexa {

void DescribeFields(TeamDTO& record, FieldVisitor visitor) {
  const VisitSparingShirts visit(visitor);
  ENGINE_FOR_EACH(ENGINE_VISIT_FIELD, id, team_id, name, country, language, created, created_date, logo, shirt, players,
                  ladder_rating, cards, tacticscards)
}

}  // namespace vexa
