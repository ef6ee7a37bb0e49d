#pragma once

#include "game/economy/TacticCardDTO.h"
#include "game/identity/TShirtDataObject.h"
#include "game/ladder/LadderRating.h"
#include "game/squad/PlayerDTO.h"

namespace vexa {

/// A team as the server sends it. Read it through `Team`.
struct TeamDTO : DataTransferObject {
  std::optional<std::int64_t> id;
  std::optional<std::int64_t> team_id;  ///< what other replies call the id; it wins over `id`
  std::string name;
  std::string country;
  std::string language;
  std::int64_t created = 0;
  std::string created_date;
  std::string logo;  ///< a `LogoDataObject` as JSON text
  std::shared_ptr<TShirtDataObject> shirt;
  Records<PlayerDTO> players;
  std::shared_ptr<TeamLadderRatingDTO> ladder_rating;
  Records<TacticCardDTO> cards;
  Records<TacticCardDTO> tacticscards;
};
void DescribeFields(TeamDTO& record, FieldVisitor visit);

}  // namespace vexa
