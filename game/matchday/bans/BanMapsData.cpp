#include "game/matchday/bans/BanMapsData.h"

namespace vexa {
namespace {

constexpr int kFormLength = 5;

}  // namespace

void BanMapsMapStrengthAndFormElementData::SetLoseWinRating(const Json& array) {
  int entries = 0;
  if (!IsNull(array)) {
    for (const Json& entry : Elements(array)) {
      ++entries;
      if (TextOf(entry) == "w") loseWinRating.push_back(LoseWinRating::Win);
      if (TextOf(entry) == "l") loseWinRating.push_back(LoseWinRating::Lose);
    }
  }
  for (; entries < kFormLength; ++entries) loseWinRating.push_back(LoseWinRating::None);
}

BanMapsData BanMapsData::BanMapsDataFromToken(const Json& data) {
  BanMapsData result;
  for (const std::string& map : Read<std::vector<std::string>>(data, "priority")) {
    auto& element = result.elementsData.emplace_back(BanMapsMapStrengthAndFormElementData{map});
    element.mapStrength = static_cast<float>(Read<int>(Member(data, "strength"), map));
    element.SetLoseWinRating(Member(Member(data, "form"), map));
  }
  return result;
}

}  // namespace vexa
