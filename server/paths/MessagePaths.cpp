// The inbox.

#include <cstdio>

#include "server/wire/Records.h"

namespace server {
namespace {

Json KitJson(Dice dice) {
  Json kit;
  for (const std::string part : {"shirt", "shorts", "socks"}) {
    for (const char* number : {"1", "2", "3"}) {
      char color[8];
      std::snprintf(color, sizeof color, "%06X", dice.Between(0, 0xFFFFFF));
      kit[part + "_color_" + number] = color;
    }
    kit[part + "_pattern"] = "FPlayer_Color_PT" + std::to_string(dice.Between(10, 86));
  }
  kit["polo_collar"] = dice.Chance(0.5);
  return kit;
}

/// So far every inbox holds one message: a greeting from another team.
Json GetMessages(const Call& call) {
  const Team& team = call.Caller();
  const Team& sender = call.world.teams[&team == &call.world.teams[1] ? 0 : 1];
  const Json greeting = {{"id", team.id},
                         {"time", call.world.madeAt},
                         {"type", "user"},
                         {"is_read", false},
                         {"subject", "Good luck this season"},
                         {"content", "See you on the ladder, " + team.name + "!"},
                         {"from", sender.id},
                         {"from_id", sender.id},
                         {"from_club", {{"name", sender.name}, {"id", sender.id}}},
                         {"shirt", KitJson(call.world.DiceFor("kit", sender.id))}};
  const bool isOnPage = call.Number("offset") <= 0 && call.Number("limit") > 0;
  return {{"messages", isOnPage ? Json::array({greeting}) : Json::array()}, {"total_count", 1}};
}

const Paths paths = {{"message/get-messages", GetMessages}};

}  // namespace
}  // namespace server
