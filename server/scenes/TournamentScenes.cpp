// The player's team at each point of the major and of the four brands.

#include <algorithm>

#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"

namespace server {
namespace {

enum MajorStage : std::size_t { kOpen, kClosed, kGroups, kRegional, kSwiss, kChampions };

/// How long after the start of a round a scene lies.
constexpr Time kSoon = -45 * kMinute, kLive = 5 * kMinute, kJustOver = 30 * kMinute, kBeforeTheDraw = 90 * kMinute;

using Staging = std::function<void(World&)>;

/// The team has come from the first qualifier round. One that is to lose enters at the groups.
Staging Major(MajorStage stage, std::size_t round, Time after, Luck luck = Luck::Win) {
  return [=](World& world) {
    world.calendar.firstMajorStart = world.madeAt - after - MajorFormat().RoundOffset(stage, round);
    world.calendar.playsFirstQualifiers = luck == Luck::Win;
    world.luck.past = luck;
    CurrentMajor(world, world.madeAt);
    world.luck.past = Luck::Fair;
  };
}

void Prequalified(World& world) { world.calendar.firstMajorStart = world.madeAt - kHour; }

void NotQualified(World& world) {
  Team& team = world.teams.front();
  world.calendar.firstMajorStart = world.madeAt - 2 * kDay;
  team.created = world.madeAt - 2 * kDay + kHour;
  world.calendar.firstWeekStart = team.created;
}

void Entrance(World& world) {
  NotQualified(world);
  FoundEntrance(world, world.teams.front(), world.madeAt);
}

/// Out of the major, so that the brand is what the screens tell of. `round` counts back from the final, which is 0;
/// none is the tournament's first.
Staging Brand(std::string_view type, std::optional<std::size_t> round, Time after) {
  return [=](World& world) {
    Major(kRegional, 0, kSoon, Luck::Lose)(world);
    while (BrandOfWeek(world.calendar.firstWeek).type != type) ++world.calendar.firstWeek;
    const Format& format = BrandOfWeek(world.calendar.firstWeek);
    const Time offset =
        round ? format.RoundOffset(format.stages.size() - 1, format.stages.back().rounds.size() - 1 - *round)
              : format.RoundOffset(0, 0);
    world.calendar.firstWeekStart = world.madeAt - after - offset;
    world.luck.past = Luck::Win;
    CurrentSecondary(world, world.teams.front(), world.madeAt);
    world.luck.past = Luck::Fair;
  };
}

Scenes BrandScenes(const char* type) {
  const std::string name = type;
  return {{name, Brand(type, std::nullopt, kSoon)},
          {name + "-playoffs", Brand(type, 1, kSoon)},
          {name + "-final", Brand(type, 0, kSoon)},
          {name + "-winner", Brand(type, 0, kJustOver)}};
}

const Scenes scenes = {{"open-qualifier", Major(kOpen, 0, kSoon)},
                       {"before-draw", Major(kOpen, 4, kBeforeTheDraw)},
                       {"closed-qualifier", Major(kClosed, 2, kSoon)},
                       {"prequalified", Prequalified},
                       {"groups", Major(kGroups, 0, kSoon)},
                       {"live", Major(kGroups, 1, kLive)},
                       {"through-groups", Major(kGroups, 2, kJustOver)},
                       {"qualified", Major(kGroups, 2, kBeforeTheDraw)},
                       {"knocked-out", Major(kSwiss, 2, kSoon, Luck::Lose)},
                       {"not-qualified", NotQualified},
                       {"entrance", Entrance},
                       {"regional", Major(kRegional, 1, kSoon)},
                       {"swiss", Major(kSwiss, 2, kSoon)},
                       {"champions", Major(kChampions, 0, kSoon)},
                       {"final", Major(kChampions, 2, kSoon)},
                       {"champion", Major(kChampions, 2, kJustOver)}};

const Scenes brandScenes[] = {BrandScenes("vuverozivar"), BrandScenes("doz"), BrandScenes("zavez"),
                              BrandScenes("vureduruv")};

}  // namespace
}  // namespace server
