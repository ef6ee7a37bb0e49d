#include "server/world/Sponsorship.h"

#include <numeric>

#include "server/world/SampleMessages.h"
#include "server/world/World.h"

namespace server {
namespace {

/// As many as the game has logos.
constexpr int kSponsors = 8;
/// The bonus at a contract's end, for each credit that it paid and each tier that the team has reached: credits buy
/// next to nothing, and what cash buys grows dearer with the team.
constexpr int kThanksCash = 5;

SponsorDeal Deal(int days, int bonusPercent, int dailyRate) {
  const std::int64_t total = dailyRate * days * (100 + bonusPercent) / 100;
  return {days, bonusPercent, total, total / days};
}

}  // namespace

SponsorDeal SponsorDeal::Boosted(int percent) const {
  const float factor = static_cast<float>(100 + percent) / 100;
  const auto raise = [=](std::int64_t amount) {
    return static_cast<std::int64_t>(static_cast<float>(amount) * factor);
  };
  return {days, bonusPercent, raise(total), raise(perDay)};
}

SponsorOffer OfferTo(World& world, Id team) {
  const int turn = world.sponsorships[team].contractsEnded;
  Dice dice = world.DiceFor("sponsors", team);
  std::array<int, kSponsors> order;
  std::iota(order.begin(), order.end(), 0);
  dice.Shuffle(order);
  const int rate = 10 * dice.For("rate", turn).Between(30, 42);
  return {order[turn % kSponsors], {Deal(3, 0, rate), Deal(7, 10, rate), Deal(14, 25, rate)}};
}

void PaySponsorships(World& world, Time now) {
  for (auto& [teamId, sponsorship] : world.sponsorships) {
    if (!sponsorship.contract) continue;
    SponsorContract& contract = *sponsorship.contract;
    const SponsorDeal& deal = contract.deal;
    while (contract.daysPaid < deal.days && now >= contract.signedAt + (contract.daysPaid + 1) * kDay) {
      const bool last = ++contract.daysPaid == deal.days;
      world.FindTeam(teamId)->credits += last ? deal.total - (deal.days - 1) * deal.perDay : deal.perDay;
    }
    if (contract.daysPaid < deal.days) continue;
    const Time end = contract.End();
    const Team& team = *world.FindTeam(teamId);
    const int thanks = static_cast<int>(deal.total) * kThanksCash * team.ladder.Tier();
    Deliver(world, team, SponsorsThanks(thanks), end);
    sponsorship.contract.reset();
    ++sponsorship.contractsEnded;
  }
}

}  // namespace server
