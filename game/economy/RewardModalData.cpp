/*
 * Builds a group of rewards from its JSON: wraps the records, sorts them for display, then sets
 * the crate's flag, type, rarity and name. The name is derived from the other three, so they
 * should change together through `SetVariables`. `CopyCrateParameters` carries all four over as
 * they are.
 */
#include "game/economy/RewardModalData.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/economy/CrateName.h"

namespace vexa {
namespace {

/// A crate's rarity also comes as a number in quotes.
int RarityOf(const Json& group) {
  const Json& rarity = Member(group, "rarity");
  // "5" in quotes gives 5; text that is no integer goes on to the plain read below.
  if (IsText(rarity) && ParseInteger(TextOf(rarity))) return FromJsonText<int>(TextOf(rarity));
  return Read<int>(group, "rarity");
}

}  // namespace

RewardModalSubData RewardModalSubData::RewardModalSubDataFromToken(const Json& group) {
  RewardModalSubData data;
  data.rewards = WrapAll<RewardDAO>(Read<Records<RewardDTO>>(group, "rewards"));
  // Cash, a skin of rarity 4 and a token of rarity 2 come out as cash, token, skin. Equal pairs
  // keep the server's order, because the sort is stable.
  std::ranges::stable_sort(data.rewards, {}, [](const RewardDAO& reward) {
    return std::pair(GetSortTypeIndex(reward.type()), reward.rarity());
  });
  data.SetVariables(Read<bool>(group, "is_crate"), Read<std::string>(group, "type"), RarityOf(group));
  return data;
}

void RewardModalSubData::CopyCrateParameters(const RewardModalSubData& from, RewardModalSubData& to) {
  to.isCrate = from.isCrate;
  to.type = from.type;
  to.rarity = from.rarity;
  to.crateName = from.crateName;
}

int RewardModalSubData::GetSortTypeIndex(RewardUtility::RewardType type) {
  switch (type) {
    case RewardUtility::RewardType::Credits: return 0;
    case RewardUtility::RewardType::Cash: return 1;
    case RewardUtility::RewardType::Token: return 2;
    case RewardUtility::RewardType::Key: return 3;
    // Crates, chests, skins and cards share this place, so among them rarity alone decides.
    default: return 5;
  }
}

void RewardModalSubData::SetVariables(bool isCrate, std::string type, int rarity) {
  this->isCrate = isCrate;
  this->type = std::move(type);
  this->rarity = rarity;
  // Reads the member, as the parameter `type` has been moved from by now.
  crateName = CrateName::GetCrateName(isCrate, rarity, this->type);
}

}  // namespace vexa
