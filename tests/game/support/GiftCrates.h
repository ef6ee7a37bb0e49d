/*
 * Builds the JSON of skins and crates from the server's own designs, and drives the reward dialog
 * that shows a crate. What SkinRecord writes becomes a Skin in SkinOf, or goes through SkinReward
 * into CrateOf as one of the rewards. ClaimCrate opens the dialog from the reply's callback, so
 * OpenCrate comes after it and begins by waiting.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "game/economy/crates/Reward2_Modal.h"
#include "game/net/APICallManager.h"
#include "game/skins/Skin.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "server/world/Catalogue.h"
#include "tests/game/support/RunningGame.h"

// Crates and skins for tests and benchmarks.

namespace vexa {

struct CrateKind {
  std::string type;
  int rarity;
};

/// One for each crate model.
inline std::vector<CrateKind> AllCrateKinds() {
  std::vector<CrateKind> kinds = {
      {"skin_vanguard", 5}, {"skin_false_flag", 4}, {"skin_cataclysm", 3}, {"skin_renegade", 2}, {"trade_offer", 1}};
  // Ladder crates end at rarity 3 and the other types at 5: 18 kinds here, 23 with the five above.
  // The loop variable is a std::string, so that == compares text and not pointers.
  for (const std::string type : {"general", "skin", "tactics", "ladder"})
    for (int rarity = 1; rarity <= (type == "ladder" ? 3 : 5); ++rarity) kinds.push_back({type, rarity});
  return kinds;
}

/// The record of a copy of one of the server's designs.
inline std::string SkinRecord(const server::SkinType& type, std::string_view wear = "fn") {
  // The design's id also serves as the copy's id, so two copies of one design can't be told apart
  // by it.
  return Format(R"({"id": {0}, "type_id": {0}, "name": "{1}", "weapon": "{2}", "rarity": {3}, "wear_quality": "{4}",
                    "value": 12500, "textures": {"d": "{5}"}})",
                type.id, type.name, type.weapon->key, type.rarity, wear, type.Texture());
}

inline Skin SkinOf(const server::SkinType& type, std::string_view wear = "fn") {
  return Skin(FromJsonText<WeaponSkinDTO>(SkinRecord(type, wear)));
}

inline std::string SkinReward(const server::SkinType& type) {
  return R"({"type": "skin", "skins": [)" + SkinRecord(type) + "]}";
}

inline std::string CrateOf(const std::vector<std::string>& rewards, int rarity = 3) {
  return Format(R"({"type": "general", "is_crate": true, "rarity": {0}, "rewards": [{1}]})", rarity,
                Join(rewards, ","));
}

inline Ref<Reward2_Modal> CrateDialog() { return ModalManager::Instance()->CurrentModal().As<Reward2_Modal>(); }

inline void WaitForCrate(RunningGame& game, Reward2_Modal::RewardModalState state) {
  // The dialog is looked up anew at each check, as it may not be open yet, or another may be on
  // top.
  game.driver.WaitUntil([&] { return CrateDialog() && CrateDialog()->State() == state; });
}

/// Asks the server for a crate, and shows it as a page would.
inline void ClaimCrate(const CrateKind& kind) {
  const WebFields fields = {{"type", kind.type}, {"rarity", std::to_string(kind.rarity)}};
  APICallManager::Instance()->Post(fields, "test/give-chest", [](const Json& reply) {
    ModalManager::Instance()->ShowRewardModal(Member(Member(reply, "data"), "reward"), {});
  });
}

/// Taps the crate that is coming, and looks at all in it.
inline void OpenCrate(RunningGame& game) {
  WaitForCrate(game, Reward2_Modal::RewardModalState::WaitingToOpenCrate);
  game.driver.Tap("tapButton");
  WaitForCrate(game, Reward2_Modal::RewardModalState::WaitingToProgressAfterReveal);
  game.driver.Wait(0.5);
}

}  // namespace vexa
