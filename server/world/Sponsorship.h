#pragma once

#include <array>
#include <optional>

#include "server/save/Saved.h"
#include "server/world/Units.h"

namespace server {

struct World;

/// One length of a sponsor's offer.
struct SponsorDeal {
  int days = 0;
  int bonusPercent = 0;
  std::int64_t total = 0;
  std::int64_t perDay = 0;

  /// Raised by so many per cent, and rounded as the game's paper rounds it.
  SponsorDeal Boosted(int percent) const;
};
SAVED(SponsorDeal, days, bonusPercent, total, perDay)

struct SponsorOffer {
  int sponsor = 0;
  std::array<SponsorDeal, 3> deals = {};
};

/// What a team signed. It tells a request that was sent again from another one.
struct SponsorSignature {
  int sponsor = 0;
  int length = 0;  // which of the offer's deals
  int boost = 0;
  bool skipped = false;

  bool operator==(const SponsorSignature&) const = default;
};
SAVED(SponsorSignature, sponsor, length, boost, skipped)

struct SponsorContract {
  SponsorSignature signature;
  SponsorDeal deal;
  Time signedAt = 0;
  int daysPaid = 0;

  Time End() const { return signedAt + deal.days * kDay; }
};
SAVED(SponsorContract, signature, deal, signedAt, daysPaid)

struct Sponsorship {
  int contractsEnded = 0;
  std::optional<SponsorContract> contract;
};
SAVED(Sponsorship, contractsEnded, contract)

/// The same until a contract has been signed and has ended; the sponsors then take turns.
SponsorOffer OfferTo(World& world, Id team);
/// Pays every day that has passed, and ends the contracts that are paid in full.
void PaySponsorships(World& world, Time now);

}  // namespace server
