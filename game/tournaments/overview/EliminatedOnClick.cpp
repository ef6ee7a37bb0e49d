#include "game/ui/framework/PageManager.h"

namespace vexa {

/// For a control that leads to the tournaments' overview: `onClick="EliminatedOnClick.LoadTournamentOverview"`.
class EliminatedOnClick : public Component {
  COMPONENT(EliminatedOnClick)

 public:
  void LoadTournamentOverview() { PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_OVERVIEW); }
};

DESCRIBE_COMPONENT(EliminatedOnClick, Component, LoadTournamentOverview)

}  // namespace vexa
