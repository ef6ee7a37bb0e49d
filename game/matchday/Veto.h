#pragma once

#include "game/net/DataAccessObject.h"

namespace vexa {

struct VetoDTO : DataTransferObject {
  std::string name;
  std::string type;
  std::int64_t team = 0;
};
DESCRIBE(VetoDTO, name, type, team)

/// A team's ban or pick of one map. The decider reads as a pick.
class Veto : public DataAccessObject<VetoDTO> {
 public:
  MEMBER_ENUM(VetoChoice, Ban, Pick);
  using DataAccessObject::DataAccessObject;

  VetoChoice choice() const { return dto->type == "b" ? VetoChoice::Ban : VetoChoice::Pick; }
  std::int64_t teamID() const { return dto->team; }
  const std::string& map() const { return dto->name; }
};

}  // namespace vexa
