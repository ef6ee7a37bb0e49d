#include "game/talents/older/Talent.h"

#include "engine/core/Log.h"
#include "game/app/Config.h"

namespace vexa {

Talent Talent::TalentFromToken(const Json& data, Staff::StaffType staffType) {
  Talent talent{.staff = staffType};
  try {
    ReadInto(talent.tier, data, "tier");
    ReadInto(talent.owned, data, "owned");
    ReadInto(talent.maxPoints, data, "max_points");
    ReadInto(talent.type, data, "type");
    ReadInto(talent.canUpgrade, data, "can_upgrade");
  } catch (const JsonError& error) {
    if (Config::DEBUG()) Log::Info(std::string("Construct Talent error ") + error.what());
  }
  return talent;
}

}  // namespace vexa
