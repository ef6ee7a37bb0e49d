// A sponsor's offer, and signing it.

#include "server/wire/Api.h"
#include "server/wire/Records.h"

namespace server {
namespace {

constexpr int kSkipCredits = 890;
constexpr std::int64_t kTopBoost = 20;

Json DealJson(const SponsorDeal& deal) {
  Json json = {{"days", deal.days}, {"total_credits", deal.total}, {"credits_per_day", deal.perDay}};
  if (deal.bonusPercent > 0) json["bonus_percent"] = deal.bonusPercent;
  return json;
}

Json ContractJson(const SponsorContract& contract, Time now) {
  return {{"sponsor_id", contract.signature.sponsor},
          {"sponsor_expiry", contract.End() - now},
          {"sponsor_income", {{"total_credits", contract.deal.total}, {"credits_per_day", contract.deal.perDay}}}};
}

Json GetSponsor(const Call& call) {
  const Id team = call.Caller().id;
  if (const auto& contract = call.world.sponsorships[team].contract)
    return {{"sponsors", ContractJson(*contract, call.now)}};
  const SponsorOffer offer = OfferTo(call.world, team);
  return {{"sponsors", {{"sponsor_id", offer.sponsor}, {"deal_info", ArrayOf(offer.deals, DealJson)}}}};
}

Json SignSponsor(const Call& call) {
  Team& team = call.Caller();
  const SponsorOffer offer = OfferTo(call.world, team.id);
  const std::int64_t length = call.Number("sponsor_type");
  if (call.Number("sponsor_id") != offer.sponsor || length < 0 || length >= std::ssize(offer.deals))
    throw Refusal{"not_available"};
  const SponsorSignature signature = {
      .sponsor = offer.sponsor,
      .length = static_cast<int>(length),
      .boost = static_cast<int>(std::clamp<std::int64_t>(call.Number("minigame_result"), 0, kTopBoost)),
      .skipped = call.Number("skip") != 0};

  std::optional<SponsorContract>& contract = call.world.sponsorships[team.id].contract;
  if (contract && contract->signature != signature) throw Refusal{"has_sponsor"};
  if (contract) return {{"success", true}};

  const int price = signature.skipped ? kSkipCredits : 0;
  if (team.credits < price) throw Refusal{"not_enough_credits"};
  team.credits -= price;
  contract = {signature, offer.deals[signature.length].Boosted(signature.boost), call.now};
  CountDeed(call.world, team, Deed::SignSponsor);
  return {{"success", true}};
}

const Paths paths = {{"team/get-sponsor", GetSponsor}, {"club/sign-sponsor", SignSponsor}};

}  // namespace
}  // namespace server
