// What a day has to give: missions, trade offers, the key crate and the daily crates.

#include "server/wire/Records.h"
#include "server/world/Onboarding.h"

namespace server {
namespace {

Agenda& Today(const Call& call) { return AgendaOf(call.world, call.Caller(), call.now); }

/// Opens and books what was promised, with `extras` among it.
Json HandOver(const Call& call, const Reward& promised, const std::vector<Reward>& extras = {}) {
  Team& team = call.Caller();
  RewardGroup group = Unwrap(call.world, call.world.NextDice("claims", team.id), promised, call.now);
  group.rewards.insert(group.rewards.end(), extras.begin(), extras.end());
  Grant(team, group, call.now);
  return RewardGroupJson(group, team);
}

/// Null from the second time on.
Json HandOverOnce(const Call& call, bool& claimed, const Reward& promised) {
  return std::exchange(claimed, true) ? Json() : HandOver(call, promised);
}

Json GetMissions(const Call& call) { return {{"missions", MissionsJson(Today(call), call.Caller())}}; }

Mission& AskedMission(const Call& call) {
  const auto typeOf = [](const Mission& mission) { return static_cast<int>(mission.type); };
  return Available(Today(call).missions, call.Number("type"), typeOf);
}

Json ClaimMission(const Call& call) {
  Mission& mission = AskedMission(call);
  return {{"reward", mission.IsClaimable() ? HandOverOnce(call, mission.claimed, mission.reward) : Json()}};
}

/// Sent again, it shows the reward once more and books nothing: the tutorial goes on only when that has flown.
Json ClaimTutorialMission(const Call& call) {
  Team& team = call.Caller();
  if (RepeatsTutorialDeed(team, "ladder_mission"))
    return {{"reward", RewardGroupJson({{AskedMission(call).reward}}, team)}};
  const Json claimed = ClaimMission(call);
  if (!claimed["reward"].is_null()) NoteTutorialDeed(team, "ladder_mission");
  return claimed;
}

Json GetTradeOffers(const Call& call) {
  const Team& team = call.Caller();
  const auto write = [&](const TradeOffer& offer) -> Json {
    Json receive = Json::array();
    if (offer.crate) receive.push_back(RewardJson(*offer.crate, team));
    receive.push_back(RewardJson(Reward::Keys(offer.keys), team));
    return {{"id", offer.id},
            {"team_id", team.id},
            {"expires_in", UntilMidnight(call.now)},
            {"is_claimed", offer.claimed},
            {"receive", std::move(receive)},
            {"give", Json::array({RewardJson(offer.give, team)})}};
  };
  return {{"new_offer_in", UntilMidnight(call.now)}, {"offers", ArrayOf(Today(call).tradeOffers, write)}};
}

void TakeSkin(Team& team, std::int64_t id, int rarity) {
  if (Available(team.skins, id, &Skin::id).type->rarity != rarity) throw Refusal{"wrong_rarity"};
  std::erase_if(team.skins, [&](const Skin& skin) { return skin.id == id; });
}

void TakeCopy(Team& team, std::int64_t id, int rarity) {
  Card& card = Available(team.cards, id, &Card::TypeId);
  if (card.type->rarity != rarity) throw Refusal{"wrong_rarity"};
  if (card.amount < 1) throw Refusal{"not_enough_cards"};
  --card.amount;
}

Json ClaimTradeOffer(const Call& call) {
  TradeOffer& offer = Available(Today(call).tradeOffers, call.Number("offer_id"), &TradeOffer::id);
  if (offer.claimed) return {{"reward", nullptr}};
  const auto take = offer.give.kind == Reward::Kind::Skin ? TakeSkin : TakeCopy;
  take(call.Caller(), call.Number("give_id"), offer.give.rarity);
  offer.claimed = true;
  AdvanceMission(call.world, call.Caller(), Mission::Type::TakeTradeOffer, call.now);
  const Reward keys = Reward::Keys(offer.keys);
  return {{"reward", offer.crate ? HandOver(call, *offer.crate, {keys}) : HandOver(call, keys)}};
}

Json ClaimKeyCrate(const Call& call) {
  Team& team = call.Caller();
  if (team.keys < Team::kKeysPerCrate) return {{"reward", nullptr}};
  team.keys -= Team::kKeysPerCrate;
  return {{"reward", HandOver(call, Team::KeyCrate())}};
}

Json ClaimTrainingChest(const Call& call) {
  const Tokens& tokens = call.Caller().trainingTokens;
  return {{"reward", HandOverOnce(call, Today(call).trainingChestClaimed, Reward::Crate("general", 1))},
          {"training_ready_in", tokens.Count(call.now) > 0 ? 0 : tokens.NextIn(call.now)},
          {"training_ready_in_max", tokens.period}};
}

Json ClaimLadderCrate(const Call& call) {
  return {{"reward", HandOverOnce(call, Today(call).ladderCrateClaimed, Reward::Crate("ladder", 1))},
          {"ladder_crate", {{"tokens", 0}}}};
}

const Paths paths = {
    {"mission/get-missions", GetMissions},
    {"mission/claim-mission", ClaimMission},
    {"tutorial/claim-mission", ClaimTutorialMission},
    {"team/get-trade-offers", GetTradeOffers},
    {"team/claim-trade-offer", ClaimTradeOffer},
    {"team/claim-key-crate", ClaimKeyCrate},
    {"training/claim-daily-chest", ClaimTrainingChest},
    {"ladder/claim-daily-crate", ClaimLadderCrate},
};

}  // namespace
}  // namespace server
