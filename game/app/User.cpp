/*
 * Turns a reply's user block into a `User`, and its creation text into a point in time.
 */
#include "game/app/User.h"

#include <cstdio>

#include "game/net/JsonUtility.h"

namespace vexa {

User User::UserFromToken(const Json& token) {
  User user;
  ReadInto(user.id, token, "id");
  ReadInto(user.adminID, token, "admin");
  user.isAdmin = JsonUtility::NotNull(token, "admin");
  ReadInto(user.name, token, "name");
  ReadInto(user.credits, token, "credits");
  ReadInto(user.cash, token, "cash");
  ReadInto(user.managerName, token, "manager_name");
  ReadInto(user.country, token, "country");
  ReadInto(user.created_date, token, "created_date");
  ReadInto(user.language, token, "language");
  ReadInto(user.ostrelLanguage, token, "language_ostrel");
  ReadInto(user.created, token, "created");
  ReadInto(user.facebookId, token, "facebook_id");
  ReadInto(user.googleID, token, "google_id");
  return user;
}

DateTimeHelper::DateTime User::GetCreationDate() const {
  using namespace std::chrono;
  unsigned y = 0, m = 0, d = 0, hour = 0, minute = 0, second = 0;
  // `%*1[ T]` skips one space or "T" without storing it. For "2021-06-08" the scan stops there,
  // and the time stays 00:00:00.
  std::sscanf(created_date.c_str(), "%4u-%2u-%2u%*1[ T]%2u:%2u:%2u", &y, &m, &d, &hour, &minute, &second);
  const year_month_day date{year(static_cast<int>(y)), month(m), day(d)};
  // Also catches text that couldn't be scanned: the month then is still 0, which is no valid
  // month. A day such as 30 February is refused too.
  if (!date.ok()) throw std::runtime_error("the user's creation date is no date: " + created_date);
  return sys_days(date) + hours(hour) + minutes(minute) + seconds(second);
}

}  // namespace vexa
