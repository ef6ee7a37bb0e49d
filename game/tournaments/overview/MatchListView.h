#pragma once

#include "game/tournaments/overview/TourneyGroup.h"

namespace vexa {

/// The team's tournament matches, a block for each of the five latest tournaments.
class MatchListView : public Component {
  COMPONENT(MatchListView)

 public:
  void Show(const std::vector<Fixture>& matches, const PageOptions& majorRedirectOptions);
  void LockButtons();

 private:
  Needed<Template> TourneyGroupElement;
  Needed<Object> noMatches;
  std::vector<Ref<TourneyGroup>> SpawnedGroupElements;
};

}  // namespace vexa
