#pragma once

#include "engine/ui/Label.h"
#include "game/matchday/bans/BanMapsData.h"

namespace vexa {

/// What stands under one place of the ban board: the map's name, the team's strength on it, and its form.
class BanMapsMapStrengthAndFormElement : public Component {
  COMPONENT(BanMapsMapStrengthAndFormElement)

 public:
  void Init(const BanMapsMapStrengthAndFormElementData& map, bool banned);
  void SetLoseWinRating();

  BanMapsMapStrengthAndFormElementData data;

 private:
  Needed<Label> mapNameTxt, mapStrengthAmountTxt;
  std::vector<Needed<Label>> loseWinRatingTxts;
  Color defaultTextColor = Color::White(), bannedTextColor{0.5f, 0.5f, 0.5f, 1};
  Color winColor{0, 1, 0, 1}, loseColor{1, 0, 0, 1};
};

}  // namespace vexa
