/*
 * Describes the holder's fields to the component system. The fields parent, team and
 * activeCharacters are left out of the list.
 */
#include "game/matchday/prematch/older/PrematchGroupElementsHolder.h"

#include "game/identity/LogoShootRequester.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/viewer/MatchViewerV2_Page.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchGroupElementsHolder, Component, isLeftSide, characterParentStartXPos,
                   teamCharacterModelsParent, goToTeamGameroomBtn, teamLogo, teamLogoRequester)

}  // namespace vexa
