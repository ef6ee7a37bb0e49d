#pragma once

#include "game/Engine.h"

namespace vexa {

/// The academy's current youth, as the session keeps them.
struct YouthData {
  /// From the "player" of a youth reply.
  static YouthData YouthFromToken(const Json& youthData);

  std::int64_t id = 0;
  std::string firstname;
  std::string lastname;
  std::string nickname;
  std::map<std::string, float> skills;  ///< by skill index, "1" to "12"
  std::string country;
  std::map<std::string, std::string> age;  ///< "years", "months"
  bool on_team = false;
  std::int64_t signed_ = 0;
  std::string status;
  std::string appearance;
  std::map<std::string, std::string> current_spin;
  bool youth_complete = false;
  bool spin_ready = false;
  int respin_cost = 0;
  bool respin_ready = false;
  int free_respins = 0;
  int free_respin_in = 0;
  int next_spin_in = 0;
};

}  // namespace vexa
