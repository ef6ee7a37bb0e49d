/*
 * Turns a reward entry into a slot's data and shows it as a chest, a token or cash. SetData keeps
 * the slot, picks the one parent that fits its kind and fills in picture and amount. The ladder
 * page later reads the stored slot and its loose sprite again to let claimed rewards rise.
 */
#include "game/ladder/page/LadderRewardElementV2.h"

#include "game/economy/CrateName.h"
#include "game/economy/RarityScale.h"
#include "game/ladder/LadderDAO.h"
#include "game/ladder/page/LadderSlotLook.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderRewardElementV2, Component, tokenParent, cashParent, chestParent, amountTxt)

namespace {

// Crates and chests share one look. A type without a look of its own becomes Empty, which hides
// all three parents.
LadderSlot::Kind KindOf(RewardUtility::RewardType type) {
  switch (type) {
    case RewardUtility::RewardType::Crate:
    case RewardUtility::RewardType::Chest: return LadderSlot::Kind::Chest;
    case RewardUtility::RewardType::Token: return LadderSlot::Kind::Token;
    case RewardUtility::RewardType::Cash: return LadderSlot::Kind::Cash;
    default: return LadderSlot::Kind::Empty;
  }
}

// Only skin and tactic card pictures depend on the rarity. Types not listed fall back to the
// training token.
std::string TokenPicture(TokenUtility::TokenType type, int rarity) {
  switch (type) {
    case TokenUtility::TokenType::Skin: return Format("skin-token-{0}", RarityScale::Nearest(rarity));
    case TokenUtility::TokenType::TacticCard: return Format("card-token-{0}", RarityScale::Nearest(rarity));
    case TokenUtility::TokenType::Youth: return "youth-token";
    case TokenUtility::TokenType::Ladder: return "ladder-token";
    case TokenUtility::TokenType::Credit: return "credits";
    default: return "training-token";
  }
}

Ref<Sprite> ChestSprite(int rarity) {
  return Sprite::Load("Crates/" + CrateName::GetCrateName(true, RarityScale::Nearest(rarity), "general"));
}

}  // namespace

LadderSlot LadderRewardElementV2::SlotOf(const LadderRewardDAO& entry) {
  return {.kind = KindOf(entry.reward.type()),
          .tokenType = entry.reward.tokenType(),
          .rarity = entry.reward.rarity(),
          .amount = entry.reward.amount(),
          .claimable = entry.claimable(),
          .claimed = entry.claimed()};
}

void LadderRewardElementV2::SetData(const LadderSlot& reward) {
  // Stored first, because LooseRewardSprite reads this field and would otherwise return the
  // previous reward's picture.
  ladderRewardData = reward;
  const Ref<Sprite> loose = LooseRewardSprite();
  chestParent->SetActive(reward.kind == LadderSlot::Kind::Chest);
  tokenParent->SetActive(reward.kind == LadderSlot::Kind::Token);
  cashParent->SetActive(reward.kind == LadderSlot::Kind::Cash);
  if (reward.kind == LadderSlot::Kind::Chest) chestParent->Show(reward, ChestSprite(reward.rarity));
  if (reward.kind == LadderSlot::Kind::Token) tokenParent->Show(reward, loose);
  if (reward.kind == LadderSlot::Kind::Cash) cashParent->Show(reward, loose);

  // Chests and empty slots have no loose sprite, so their amount stays blank.
  amountTxt->SetText(loose ? UtilityFunctions::CashToString(reward.amount) : "");
  amountTxt->SetColor(ColorUtility::Instance().GetColor(reward.IsUnclaimed() ? "FullWhite" : "LightGrey"));
}

// Empty for anything but cash and tokens. LadderPageBase relies on that to leave chests out when
// it hands the amounts to its holders.
Ref<Sprite> LadderRewardElementV2::LooseRewardSprite() const {
  if (ladderRewardData.kind == LadderSlot::Kind::Cash) return Sprite::Load("Icons/large/cash");
  if (ladderRewardData.kind != LadderSlot::Kind::Token) return {};
  return Sprite::Load("Icons/large/" + TokenPicture(ladderRewardData.tokenType, ladderRewardData.rarity));
}

}  // namespace vexa
