#pragma once

#include "engine/ui/Image.h"
#include "game/tournaments/overview/MajorStatusView.h"
#include "game/tournaments/overview/TourneyButton.h"

namespace vexa {

struct TournamentOverviewReply;

/// Where the team stands in the major and, once it is out of that, in its secondary tournament.
class TournamentStatusView : public Component {
  COMPONENT(TournamentStatusView)

 public:
  void Show(const TournamentOverviewReply& overview);

  Needed<TourneyButton> majorButton, secondaryButton;

 private:
  void ShowSecondary(const TournamentOverviewReply& overview);

  Needed<MajorStatusView> majorStatusView;
  Needed<Object> splitter, secondaryActiveGroup, checkBackSoonGroup;
  Needed<Image> brandLogo;
  Needed<Label> brandCity;
};

}  // namespace vexa
