#pragma once

#include <span>

#include "engine/assets/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/tournaments/major/MatchScrollerElement.h"

namespace vexa {

/// The team's way through a qualifier. A long one scrolls to the next match by itself.
class MatchScroller : public Component {
  COMPONENT(MatchScroller)

 public:
  /// Once. `rounds` holds the match of each, or null.
  void SetData(std::span<const Fixture* const> rounds, std::string_view nextStage);

 private:
  void SetUpScrolling(int rounds, int nextMatchIndex);
  Task ScrollIntro(float middle, float end);

  Needed<Label> nextTournamentStageNameTxt;
  Needed<MatchScrollerElement> firstMatchScollerElement, lastMatchScollerElement;
  Needed<Template> elementTemplate;
  Needed<Object> content;
  Needed<ScrollView> scrollRect;
};

}  // namespace vexa
