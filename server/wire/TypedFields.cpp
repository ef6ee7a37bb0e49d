#include "server/wire/TypedFields.h"

#include <algorithm>
#include <cctype>

namespace server {

constexpr int kShortestName = 3, kLongestName = 20;

bool IsUtf8(const std::string& text) {
  using enum Json::error_handler_t;
  return Json(text).dump(-1, ' ', false, ignore) == Json(text).dump(-1, ' ', false, replace);
}

int CharacterCount(std::string_view text) {
  return static_cast<int>(std::ranges::count_if(text, [](unsigned char byte) { return (byte & 0xC0) != 0x80; }));
}

bool IsCountryCode(std::string_view code) {
  return code.size() == 2 && std::ranges::all_of(code, [](char letter) { return letter >= 'a' && letter <= 'z'; });
}

bool IsTeamNameTaken(const World& world, std::string_view name, Id asker) {
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  return std::ranges::any_of(world.teams, [&](const Team& team) {
    return team.id != asker && std::ranges::equal(team.name, name, {}, lower, lower);
  });
}

std::string AskedTeamName(const Call& call, std::string_view field, Id asker) {
  const auto refusal = [](const char* error) { return Refusal{error, {{"success", false}}}; };
  std::string name = call.request.Field(field);
  name.erase(name.find_last_not_of(' ') + 1).erase(0, name.find_first_not_of(' '));
  if (!IsUtf8(name) || std::ranges::any_of(name, [](unsigned char byte) { return byte < ' '; }))
    throw refusal("unreadable_name");
  if (CharacterCount(name) < kShortestName) throw refusal("name_too_short");
  if (CharacterCount(name) > kLongestName) throw refusal("name_too_long");
  if (IsTeamNameTaken(call.world, name, asker)) throw refusal("name_taken");
  return name;
}

}  // namespace server
