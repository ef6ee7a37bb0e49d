#include "game/squad/PlayerBase.h"

#include "game/squad/TeamBase.h"

namespace vexa {

PlayerBase::PlayerBase(std::shared_ptr<PlayerDTO> record) : DataAccessObject(std::move(record)) {
  appearance->playerID = dto->id;
}

PlayerRoleSkillSum PlayerBase::GetRoleSkillSum() const {
  const RoleAttributesDTO& roles = Roles();
  return {.rifler = roles.rif, .awper = roles.sni, .igl = roles.igl, .support = roles.sup, .streamer = roles.str};
}

void PlayerBase::DressFor(const TeamBase& team) {
  if (!appearance) return;
  appearance->teamID = team.teamID();
  if (team.shirtData()) appearance->shirtData = team.shirtData();
  if (!team.logo().empty()) appearance->logoJSON = team.logo();
}

}  // namespace vexa
