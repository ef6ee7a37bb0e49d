#include "game/matchday/postmatch/PostMatchContent.h"

#include "engine/draw/Texture.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

DESCRIBE_COMPONENT(PostMatchContent, Component)

void PostMatchContent::OpenGameRoom(std::int64_t teamID) {
  if (TutorialManager::IsRunning()) return;
  PageManager::Instance()->ShowPage(PageState::GAMEROOM, PageOptions().Add("teamID", teamID));
}

}  // namespace vexa
