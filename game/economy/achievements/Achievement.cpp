#include "game/economy/achievements/Achievement.h"

namespace vexa {

Achievement Achievement::FromToken(const Json& data) {
  const auto number = [&](std::string_view key) { return Read<int>(RequiredMember(data, key)); };
  return {.giftIsClaimable = Read<bool>(RequiredMember(data, "claimable")),
          .type = Read<std::string>(data, "type"),
          .goalValue = number("goal_value"),
          .currentValue = number("current_value"),
          .reachedLevel = number("current_level"),
          .currentLevelToReachNext = number("next"),
          .maxLevel = number("max_level"),
          .claimedLevel = number("claimed_level"),
          .giftRarity = number("gift_rarity")};
}

float Achievement::progressInPercent() const {
  if (IsFinished()) return 1;
  return goalValue == 0 ? 0 : static_cast<float>(currentValue) / goalValue;
}

int Achievement::sortPosition() const {
  if (giftIsClaimable) return 1;
  if (currentValue != goalValue) return 3;
  return IsFinished() ? 4 : 0;
}

bool Achievement::ComesBefore(const Achievement& other) const {
  const auto rank = [](const Achievement& achievement) {
    return std::pair(achievement.IsFinished() ? -1 : achievement.progressInPercent(), achievement.sortPosition());
  };
  return rank(*this) > rank(other);
}

}  // namespace vexa
