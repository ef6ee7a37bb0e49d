#include "server/world/Onboarding.h"

#include <algorithm>

namespace server {
namespace {

constexpr std::string_view kLastDeed = "youth_accept_spin";
constexpr std::string_view kStatuses[] = {"create",         "pick_player",  "ladder",     "ladder_reward",
                                          "ladder_mission", "youth_create", "youth_spin", "youth_respin",
                                          kLastDeed,        "finished"};

}  // namespace

void NoteTutorialDeed(Team& team, std::string_view status) {
  if (std::ranges::find(kStatuses, status) > std::ranges::find(kStatuses, team.tutorial)) team.tutorial = status;
  if (team.tutorial == kLastDeed && !team.awaitsEntrance) team.tutorial = "finished";
}

void NoteEntrance(Team& team) {
  team.awaitsEntrance = false;
  NoteTutorialDeed(team, team.tutorial);
}

}  // namespace server
