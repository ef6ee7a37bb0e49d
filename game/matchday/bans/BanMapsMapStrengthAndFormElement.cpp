#include "game/matchday/bans/BanMapsMapStrengthAndFormElement.h"

#include "engine/core/Text.h"
#include "game/economy/TacticCard.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(BanMapsMapStrengthAndFormElement, Component, mapNameTxt, mapStrengthAmountTxt, loseWinRatingTxts,
                   defaultTextColor, bannedTextColor, winColor, loseColor)

void BanMapsMapStrengthAndFormElement::Init(const BanMapsMapStrengthAndFormElementData& map, bool banned) {
  data = map;
  mapNameTxt->SetText(LocalizeHelper::Get("Game/" + TacticCard::GetMapName(data.mapName), ""));
  const bool eightDigits = FormatGeneral(data.mapStrength).size() > 7;
  mapStrengthAmountTxt->SetText(UtilityFunctions::CashToString(data.mapStrength, false, eightDigits));
  for (const auto& label : {mapNameTxt, mapStrengthAmountTxt})
    label->SetColor(banned ? bannedTextColor : defaultTextColor);
  SetLoseWinRating();
}

void BanMapsMapStrengthAndFormElement::SetLoseWinRating() {
  using enum BanMapsMapStrengthAndFormElementData::LoseWinRating;
  for (size_t index = 0; index < loseWinRatingTxts.size(); ++index) {
    const auto result = index < data.loseWinRating.size() ? data.loseWinRating[index] : None;
    loseWinRatingTxts[index]->SetText(result == Win ? "W" : result == Lose ? "L" : "-");
    loseWinRatingTxts[index]->SetColor(result == Win ? winColor : result == Lose ? loseColor : defaultTextColor);
  }
}

}  // namespace vexa
