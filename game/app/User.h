#pragma once

#include <cstdint>
#include <string>

#include "game/Engine.h"
#include "game/ui/toolkit/DateTimeHelper.h"

namespace vexa {

/// The logged-in user, who also stands for the player's team: both have the same id.
struct User {
  /// Reads a reply's user block. Throws when a value is of the wrong kind.
  static User UserFromToken(const Json& token);

  /// `created_date`, which reads "2021-06-08" or "2021-06-08 14:30:00" in UTC. Throws when it is no date.
  DateTimeHelper::DateTime GetCreationDate() const;

  /// 0 before the login.
  std::int64_t id = 0;
  int adminID = 0;
  /// Whether the server sent an admin level at all: level 0 counts.
  bool isAdmin = false;
  std::string name;
  /// At login; `DataManager` has the current balances.
  std::int64_t credits = 0, cash = 0;
  std::string managerName;
  std::string country;
  std::string created_date;
  /// The language's code, and its name.
  std::string language, ostrelLanguage;
  std::int64_t created = 0;
  std::string facebookId;
  std::string googleID;
};

}  // namespace vexa
