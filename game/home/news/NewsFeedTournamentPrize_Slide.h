#pragma once

#include "game/home/news/NewsFeed_Slide.h"
#include "game/tournaments/TournamentPrizeDAO.h"

namespace engine {
class Label;
}

namespace vexa {

/// A prize that waits to be claimed. A tap beside its button leads to the tournament.
class NewsFeedTournamentPrize_Slide : public NewsFeed_Slide {
  COMPONENT(NewsFeedTournamentPrize_Slide)

 public:
  void Init(int index, const TournamentPrizeDAO& tournamentPrize, PrizeClaim claimCallback, bool inFocus);
  void GoToTournament();

 private:
  const TournamentReferenceDAO& Reference() const { return tournamentPrizeDAO.tournamentReference; }
  bool IsMajor() const;
  void ShowReward();
  void ShowPlacement();
  void ShowLogo();
  void Claim();

  Needed<Object> tokenOrCashRewardHolder, vornixRewardHolder;
  Needed<Label> tokenOrCashRewardAmountTxt, placementTxt;
  Needed<Image> tournamentLogo;

  TournamentPrizeDAO tournamentPrizeDAO;
  PrizeClaim claimCallback;
};

}  // namespace vexa
