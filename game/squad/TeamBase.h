#pragma once

#include "game/net/DataAccessObject.h"
#include "game/squad/TeamDTO.h"

namespace vexa {

/// What `Team` and the game room's lighter wrapper both read of a team.
class TeamBase : public DataAccessObject<TeamDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  /// The low 32 bits of "team_id", else of "id", else 0. The player's own team has the user's id.
  int teamID() const { return static_cast<int>(dto->team_id.value_or(dto->id.value_or(0))); }
  const std::string& teamName() const { return dto->name; }
  const std::string& country() const { return dto->country; }
  std::int64_t created() const { return dto->created; }
  /// The logo record's JSON text exactly as it came; empty without a logo.
  const std::string& logo() const { return dto->logo; }
  /// Null without a shirt.
  const std::shared_ptr<TShirtDataObject>& shirtData() const { return dto->shirt; }
};

}  // namespace vexa
