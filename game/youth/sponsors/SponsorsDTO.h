#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/Reflection.h"
#include "game/Engine.h"

namespace vexa {

/// One length of an offer, or what a running contract pays.
struct SponsorDealDTO {
  int days = 0;
  std::int64_t total_credits = 0;
  std::int64_t credits_per_day = 0;
  std::optional<int> bonus_percent;
};
DESCRIBE(SponsorDealDTO, days, total_credits, credits_per_day, bonus_percent)

/// The running contract if it has an expiry, else the offer.
struct SponsorsDTO {
  int sponsor_id = -1;
  std::optional<std::int64_t> sponsor_expiry;  // seconds
  SponsorDealDTO sponsor_income;
  std::vector<SponsorDealDTO> deal_info;  // for 3, 7 and 14 days
};
DESCRIBE(SponsorsDTO, sponsor_id, sponsor_expiry, sponsor_income, deal_info)

}  // namespace vexa
