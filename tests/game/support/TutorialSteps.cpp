#include "tests/game/support/TutorialSteps.h"

#include "engine/assets/Template.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

void UseTutorialSteps(std::string_view steps) {
  TutorialManager::Instance()->TutorialSteps = Template::Parse(Format("<object fill='0'>{0}</object>", steps));
}

void BeginTutorial(std::string_view steps) {
  UseTutorialSteps(steps);
  TutorialManager::Instance()->Init();
  TutorialManager::Instance()->NextForcedTutorial(false);
}

void BeginTutorial() {
  BeginTutorial(Format("<use template='Tutorial/Steps/None' pageState='{0}'/>",
                       NameOf(PageManager::Instance()->DestinationPageState())));
}

}  // namespace vexa
