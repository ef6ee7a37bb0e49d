#pragma once

#include <cmath>
#include <cstdint>

namespace server {

/// Teams, players, weapon slots, skins and all else that is made draw their ids from one counter: `World::NextId`.
using Id = std::int32_t;

/// Unix seconds, or a span of them.
using Time = std::int64_t;
inline constexpr Time kMinute = 60;
inline constexpr Time kHour = 60 * kMinute;
inline constexpr Time kDay = 24 * kHour;

/// What is new each day is new at midnight UTC.
constexpr Time UntilMidnight(Time now) { return kDay - now % kDay; }

/// Rarities run from 1, common, to this, legendary.
inline constexpr int kTopRarity = 5;

/// As figures are sent: the game prints every digit.
inline double Hundredths(double value) { return std::round(value * 100) / 100; }

}  // namespace server
