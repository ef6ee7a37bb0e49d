// The shop's catalogue.

#include "server/wire/Records.h"

namespace server {
namespace {

Json Cash(int amount) { return {{"type", "cash"}, {"amount", amount}}; }

Json Token(std::string_view token, int amount) { return {{"type", "token"}, {"token", token}, {"amount", amount}}; }

Json Cards(int rarity, int amount) { return {{"type", "tacticscard"}, {"rarity", rarity}, {"amount", amount}}; }

Json Pack(int id, const std::string& name, int rarity, Json rewards) {
  const Json crate = {{"type", "general"}, {"rarity", rarity}, {"rewards", std::move(rewards)}};
  return {{"id", id},
          {"can_buy", true},
          {"section", "beta"},
          {"size", 1},
          {"name", name},
          {"name_key", "Shop/" + name},
          {"value", Json::array({crate})}};
}

Json GetShop(const Call& call) {
  Json products = {Pack(1, "Token Pack", 2, {Cash(25'000), Token("youth", 20), Token("ladder", 10)}),
                   Pack(2, "Combo Pack", 4,
                        {Cash(120'000), Token("youth", 30), Token("ladder", 15), Cards(1, 60), Cards(2, 24),
                         Cards(3, 8), Cards(4, 2)}),
                   Pack(3, "Tactics Pack", 3, {Cash(50'000), Cards(1, 40), Cards(2, 16), Cards(3, 5), Cards(4, 1)})};
  Json& offerOfTheDay = products[1];
  offerOfTheDay["offer_expires_in"] = UntilMidnight(call.now);
  offerOfTheDay["value"][0]["rewards"][0]["amount_before"] = 80'000;
  const Json section = {{"section", "beta"}, {"products", products}};
  return {{"sections", Json::array({section})}, {"tabs", Json::array({"beta"})}};
}

const Paths paths = {{"shop/get-shop", GetShop}};

}  // namespace
}  // namespace server
