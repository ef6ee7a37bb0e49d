#pragma once

#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/RawImage.h"
#include "game/squad/Team.h"

namespace vexa {

class LogoShootRequester;
class MainButton;

class MatchViewerV2_Page;

/// One team's side of the presentation's earlier form. The slides have taken over all that it showed.
class PrematchGroupElementsHolder : public Component {
  COMPONENT(PrematchGroupElementsHolder)

 public:
  void SetupPrematchVisualGroup(const Team&, const Ref<MatchViewerV2_Page>&) {}

  bool isLeftSide = true;
  Ref<MatchViewerV2_Page> parent;
  std::optional<Team> team;
  std::vector<Ref<Object>> activeCharacters;
  float characterParentStartXPos = 0;
  Optional<Object> teamCharacterModelsParent;
  Optional<MainButton> goToTeamGameroomBtn;
  Optional<RawImage> teamLogo;
  Optional<LogoShootRequester> teamLogoRequester;
};

}  // namespace vexa
