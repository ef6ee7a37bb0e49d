/*
 * Builds clubs from the server's JSON and translates between league abbreviations and levels. Each
 * club is read in two steps, plain fields first and nested records after, into an object that may
 * already hold values. A JSON error ends the reading of that club but keeps what was read before
 * it. Lists go through the same path entry by entry, without the empty ones.
 */
#include "game/squad/Club.h"

#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "game/app/Config.h"

namespace vexa {

namespace {

void ReadPlainFields(const Json& data, Club& club) {
  ReadInto(club.ID, data, "id");
  ReadInto(club.FranchiseID, data, "franchise_id");
  ReadInto(club.UserID, data, "user_id");
  ReadInto(club.Name, data, "name");
  ReadInto(club.NameShort, data, "name_short");
  ReadInto(club.NameMed, data, "name_medium");
  ReadInto(club.NameNick, data, "nickname");
  ReadInto(club.FranchiseActive, data, "franchise_active");
  ReadInto(club.ManagerName, data, "manager_name");
  ReadInto(club.ManagerCountry, data, "manager_country");
  ReadInto(club.Group, data, "group");
  ReadInto(club.DNASlots, data, "dna_slots");
  // Only ever raised here, so a club that is read into again keeps true even if the new data has
  // no league type.
  if (!IsNull(Member(data, "league_type"))) club.HasLeagueType = true;
  ReadInto(club.LeagueLevelTypeAbbr, data, "league_type");
  ReadInto(club.CL, data, "cl");
  ReadInto(club.CLGroup, data, "cl_group");
  ReadInto(club.CLGroupName, data, "cl_group_name");
  ReadInto(club.OwnClub, data, "own_club");
  ReadInto(club.Fans, data, "fans");
  ReadInto(club.Created, data, "created");
  ReadInto(club.CreatedDate, data, "created_date");
  ReadInto(club.Sponsor, data, "sponsor");
  ReadInto(club.SponsorExpiry, data, "sponsor_expiry");
  ReadInto(club.CupID, data, "cup_id");
  ReadInto(club.Country, data, "country");
  ReadInto(club.Region, data, "region");
  ReadInto(club.IsFacebookFriend, data, "is_facebook_friend");
  ReadInto(club.FacebookId, data, "facebook_id");
  ReadInto(club.FacebookName, data, "facebook_name");
  ReadInto(club.Stadium, data, "stadium");
  ReadInto(club.fanclub, data, "fanclub");
  ReadInto(club.league_division, data, "division");
  ReadInto(club.listRank, data, "rank");
}

Club::ClubStrength StrengthOf(const Json& data) {
  return {.Goalkeeping = Read<int>(data, "g"),
          .Defending = Read<int>(data, "d"),
          .Midfielding = Read<int>(data, "m"),
          .Attacking = Read<int>(data, "a"),
          .Substitutes = Read<int>(data, "s")};
}

Club::ManagerLevel ManagerLevelOf(const Json& data) {
  return {.xp = Read<std::int64_t>(data, "xp"),
          .current = Read<Club::LevelInfo>(data, "current"),
          .next = Read<Club::LevelInfo>(data, "next"),
          .percent = Read<int>(data, "percent"),
          .spent_levels = Read<int>(data, "spent_levels"),
          .boostersAvailable = Read<int>(data, "available_boosters")};
}

Club::ReputationNextLevel ReputationOf(const Json& data) {
  auto experience = Read<std::vector<int>>(data);
  // Makes both indexes below valid whatever the server sent: [120] becomes 120 and 0, and values
  // after the second are dropped.
  experience.resize(2);
  return {experience[0], experience[1]};
}

Club::Rank RanksOf(const Json& data) {
  const auto either = [&](std::string_view key, std::string_view otherKey) {
    // The first key wins if it has a value, and the other is read otherwise: with only "global":
    // 12, the world rank is 12.
    return Read<int>(data, IsNull(Member(data, key)) ? otherKey : key);
  };
  return {.world = either("world", "global"),
          .country = Read<int>(data, "country"),
          .club = either("club", "franchise"),
          .region = Read<int>(data, "region")};
}

Club::ClubForm FormOf(const Json& data) {
  auto outcomes = Read<std::vector<std::optional<int>>>(data);
  // Pads a short list with empty entries and cuts a long one to its first five. Empty entries and
  // nulls both become `na`, so [1, null] gives the outcome with value 1 followed by four `na`.
  outcomes.resize(5);
  const auto at = [&](size_t match) { return outcomes[match] ? Club::Outcome{*outcomes[match]} : Club::Outcome::na; };
  return {at(0), at(1), at(2), at(3), at(4)};
}

void ReadNestedRecords(const Json& data, Club& club) {
  WithMember(data, "kit", [&](const Json& kit) { club.Kit = ClubKit::FromJToken(kit); });
  WithMember(data, "team_strength", [&](const Json& strength) { club.Strengths = StrengthOf(strength); });
  WithMember(data, "manager_level", [&](const Json& level) { club.manager_level = ManagerLevelOf(level); });
  WithMember(data, "reputation_next_level", [&](const Json& pair) { club.reputationNextLevel = ReputationOf(pair); });
  WithMember(data, "ranks", [&](const Json& ranks) { club.ranks = RanksOf(ranks); });
  // Assigned without the guard that the other records have, so an earlier form isn't kept when a
  // club is read again.
  club.club_form = FormOf(Member(data, "club_form"));
  WithMember(data, "league_info", [&](const Json& info) { club.league_info = Read<Club::League_info>(info); });
}

bool HasValues(const Json& entry) {
  // Anything that is neither an object nor an array counts as empty, so nulls and bare numbers or
  // strings are passed over.
  return IsObject(entry) ? !Members(entry).empty() : IsArray(entry) && !Elements(entry).empty();
}

}  // namespace

Club Club::ClubFromToken(const Json& clubdata) {
  Club club;
  ClubFromToken(clubdata, club);
  return club;
}

void Club::ClubFromToken(const Json& data, Club& club) {
  try {
    ReadPlainFields(data, club);
    ReadNestedRecords(data, club);
  } catch (const JsonError& error) {
    // The error goes no further, so callers get a club that may be partly filled: a bad nested
    // record still leaves all the plain fields set. Only JsonError is caught here.
    if (Config::DEBUG()) Log::Error(std::string("Construct player error ") + error.what());
  }
}

// The result can be shorter than the JSON list, so positions in the two needn't agree. A club
// whose reading failed midway is still included.
std::vector<Club> Club::ClubsFromToken(const Json& clubs) {
  std::vector<Club> list;
  for (const Json& entry : Elements(clubs))
    if (HasValues(entry)) list.push_back(ClubFromToken(entry));
  return list;
}

Club::LeaguelLevelType Club::GetLeagueLevelType(std::string_view leagueTypeAbbreviation, int leagueDivisionNumber) {
  // The division matters for "sl" alone: 3 is silver and 4 is bronze. Any abbreviation other than
  // "sl" and "pd" counts as normal.
  if (leagueTypeAbbreviation == "sl")
    return leagueDivisionNumber < 4 ? LeaguelLevelType::SILVER : LeaguelLevelType::BRONZE;
  return leagueTypeAbbreviation == "pd" ? LeaguelLevelType::GOLD : LeaguelLevelType::NORMAL;
}

std::string Club::GetLeagueLevelString(LeaguelLevelType type) {
  // Silver and bronze share one abbreviation, so turning the result back into a level needs the
  // division as well.
  if (type == LeaguelLevelType::BRONZE || type == LeaguelLevelType::SILVER) return "sl";
  return type == LeaguelLevelType::GOLD ? "pd" : "ll";
}

}  // namespace vexa
