/*
 * Supplies fixed JSON texts that describe rewards: a single token, a mix of cash, credits and
 * tokens, and crates. Token and Tokens give one object with a rewards list, while Crates gives an
 * array of objects that each have such a list, so its reader must expect another outer shape.
 */
#include "game/ui/developer/DemoRewards.h"

namespace vexa {

std::string DemoRewards::Token() { return R"({"rewards": [{"type": "token", "token": "ladder", "amount": 64}]})"; }

std::string DemoRewards::Tokens() {
  return R"({"rewards": [{"type": "cash", "amount": 69},
                         {"type": "credits", "amount": 39},
                         {"type": "token", "token": "ladder", "amount": 64},
                         {"type": "token", "token": "skin", "amount": 3, "rarity": 3}]})";
}

std::string DemoRewards::Crates() {
  const std::string crate = R"({"type": "general", "rarity": "2", "is_crate": true, "rewards": [
      {"type": "skin", "skins": [
          {"id": 1, "type_id": 60, "name": "Primer Coat", "category": "rif", "weapon": "aug", "side": "CT",
           "collection": "Renegade", "rarity": 1, "wear": 45.61, "wear_quality": "ft", "value": 404,
           "offset": [0, 0], "stretch": [1, 1], "textures": {"d": "aug_60_diff.png"}}]},
      {"type": "skin", "skins": [
          {"id": 2, "type_id": 8, "name": "Signal Corps", "category": "sub", "weapon": "ump", "side": "both",
           "collection": "Vanguard", "rarity": 2, "wear": 67.2, "wear_quality": "ww", "value": 1456,
           "offset": [0, 0], "stretch": [1, 1], "textures": {"d": "ump_8_diff.png"}}]},
      {"type": "cash", "amount": 64}]})";
  // Three entries: the same crate twice, so that the skin ids 1 and 2 both come up twice, and then
  // a plain cash reward without is_crate.
  return "[" + crate + ", " + crate + R"(, {"rewards": [{"type": "cash", "amount": 64}]}])";
}

}  // namespace vexa
