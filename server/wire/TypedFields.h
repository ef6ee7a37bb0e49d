#pragma once

#include <string>
#include <string_view>

#include "server/wire/Api.h"

// Fields that a player has typed or picked.

namespace server {

bool IsUtf8(const std::string& text);
/// Of UTF-8.
int CharacterCount(std::string_view text);
/// Any two small letters.
bool IsCountryCode(std::string_view code);

/// By another team than `asker`, in any case.
bool IsTeamNameTaken(const World& world, std::string_view name, Id asker = 0);
/// Without the blanks around it. Refuses "unreadable_name", "name_too_short", "name_too_long" and "name_taken".
std::string AskedTeamName(const Call& call, std::string_view field, Id asker = 0);

}  // namespace server
