#pragma once

#include <string_view>

namespace vexa {

/// Makes these the tutorial's steps from the next login on. They are written as in assets/Tutorial/Steps.xml:
/// `<use template='Tutorial/Steps/None' Index='0' pageState='YOUTH' OnTutorialComplete='SPIN_YOUTH'/>`.
void UseTutorialSteps(std::string_view steps);

/// The same, and runs the first of them now, in the logged-in game.
void BeginTutorial(std::string_view steps);

/// One step on the current page, which shows nothing and lasts until it is completed. Then home opens.
void BeginTutorial();

}  // namespace vexa
