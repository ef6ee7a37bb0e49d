// Founding a team, changing its logo and shirt, and its way into the tournaments.

#include <algorithm>

#include "server/wire/Records.h"
#include "server/wire/TypedFields.h"
#include "server/world/Onboarding.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/looks/Looks.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

/// Several times what a logo's or a shirt's record takes.
constexpr std::size_t kLongestDesign = 4'096;

[[noreturn]] void Refuse(std::string error) { throw Refusal{std::move(error), {{"success", false}}}; }

/// Any two small letters; without them, the players' own country or else one of the world's.
std::string AskedCountry(const Call& call, Dice& dice) {
  for (const std::string& code : {call.request.Field("country"), call.world.country})
    if (IsCountryCode(code)) return code;
  return std::string(dice.Pick(Nations()).country);
}

/// Discarded where it is no JSON.
Json ParseDesign(const std::string& text) {
  return Json::parse(text.size() <= kLongestDesign ? text : "", nullptr, false);
}

bool IsLogo(const std::string& text) {
  const Json logo = ParseDesign(text);
  return std::ranges::all_of(std::array{"TextData", "IllustrationData", "ShapeData", "GradientData"},
                             [&](const char* part) { return logo.contains(part) && logo[part].is_object(); });
}

/// Whether the game can read it. Every other club is sent it too.
bool IsShirt(const std::string& text) {
  constexpr int kTopColorLevel = 255;
  const Json shirt = ParseDesign(text);
  if (!shirt.contains("CanvasColor")) return false;
  return std::ranges::all_of(shirt.items(), [](const auto& field) {
    const std::string& name = field.key();
    const Json& value = field.value();
    if (name == "random") return value.is_boolean();
    if (name.ends_with("Color")) return value.is_number_integer() && value >= 0 && value <= kTopColorLevel;
    return name == "playerID" || name.ends_with("Index") ? value.is_number_integer() : value.is_number();
  });
}

Json GetRandomTeamInfo(const Call& call) {
  World& world = call.world;
  // The reply that founded this device's team was lost, and its page has begun anew.
  if (const Team* team = world.TeamOfToken(call.request.Field("token")); team && team->tutorial == "create")
    return {{"user", UserJson(*team)}};

  // Its founder picks the colour himself, so the name speaks of none.
  std::string name;
  do name = TeamName(world.DiceFor("proposed names"), world.diceGiven[{"proposed names", 0}]++);
  while (ColorIn(name) || IsTeamNameTaken(world, name));
  Dice dice = world.NextDice("proposals", 0);
  return {{"country", AskedCountry(call, dice)},
          {"name", name},
          {"logo_id", MascotIn(name).value_or(dice.Between(1, kIllustrations))},
          {"languages", LanguagesJson()}};
}

/// A device has one team: sent again, it gives that one.
Json CreateUser(const Call& call) {
  World& world = call.world;
  const std::string token = call.request.Field("token");
  if (token.empty()) throw HttpError{403};
  if (const Team* known = world.TeamOfToken(token)) return {{"success", true}, {"user", UserJson(*known)}};

  const std::string name = AskedTeamName(call, "team_name");
  if (!IsLogo(call.request.Field("logo"))) Refuse("unreadable_logo");

  Dice dice = world.NextDice("new teams", 0);
  const std::string country = AskedCountry(call, dice);
  Team team = MakeNewTeam(world, dice, name, country, call.now);
  team.logo = call.request.Field("logo");
  if (const std::string shirt = call.request.Field("shirt"); IsShirt(shirt)) team.shirt = shirt;
  if (const std::string code = call.request.Field("language"); std::ranges::count(Languages(), code, &Language::code))
    team.language = code;
  world.teamsByToken[token] = team.id;
  return {{"success", true}, {"user", UserJson(world.teams.emplace_back(std::move(team)))}};
}

Json SetLogoAndShirt(const Call& call) {
  const Request& request = call.request;
  if (request.Has("logo") && !IsLogo(request.Field("logo"))) Refuse("unreadable_logo");
  if (request.Has("shirt") && !IsShirt(request.Field("shirt"))) Refuse("unreadable_shirt");
  if (request.Has("logo")) call.Caller().logo = request.Field("logo");
  if (request.Has("shirt")) call.Caller().shirt = request.Field("shirt");
  return {{"success", true}};
}

Json CreateEntrance(const Call& call) {
  if (call.Caller().awaitsEntrance) FoundEntrance(call.world, call.Caller(), call.now);
  NoteEntrance(call.Caller());
  return {{"success", true}};
}

const Paths paths = {
    {"public/get-random-team-info", GetRandomTeamInfo, Paths::Access::Anyone},
    {"public/create-user", CreateUser, Paths::Access::Anyone},
    {"settings/set-logo-shirt", SetLogoAndShirt},
    {"aux/create-entrance", CreateEntrance},
};

}  // namespace
}  // namespace server
