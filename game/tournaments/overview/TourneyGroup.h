#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/Image.h"
#include "game/tournaments/overview/TourneyButton.h"

namespace vexa {

/// The team's matches in one tournament, beside a strip that leads there.
class TourneyGroup : public Component {
  COMPONENT(TourneyGroup)

 public:
  /// Once, with one match or more.
  void Show(std::vector<Fixture> matches, const PageOptions& majorRedirectOptions);
  void LockButtons();

 private:
  Needed<Image> LogoContainer, LogoSeperator, TourneyLogo;
  Needed<Object> MatchContainer;
  Needed<Template> MatchElement;
};

}  // namespace vexa
