#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "server/world/Dice.h"
#include "server/world/Inbox.h"

namespace server {

/// The game's term for the major's name.
inline constexpr std::string_view kMajorTerm = "Tournaments/Major";

/// What a team's inbox begins with, not yet numbered.
std::vector<Message> FirstMessages(const World& world, const Team& team);
/// What the staff writes to a newly founded team, one a day: a gift, or a pointer to something worth doing.
std::vector<Message> FirstWeeksLetters();
/// At the end of a sponsor's contract, with a bonus to claim.
Message SponsorsThanks(int cash);
/// When it has taken points from the team.
Message SeasonsEnd();
/// When the team has reached a level of an achievement, which is named by its key.
Message Progress(std::string_view achievement);
/// What another manager writes back, whatever he was told.
std::string SampleAnswer(Dice dice);

}  // namespace server
