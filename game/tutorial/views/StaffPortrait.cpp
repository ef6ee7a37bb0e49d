/*
 * Gives a speaker's translated job title and switches on the one picture that belongs to them. A
 * character without a case gets an empty title and no picture, so a new one needs an entry in both
 * TitleOf and Show.
 */
#include "game/tutorial/views/StaffPortrait.h"

#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(StaffPortrait, Component, coachImage, financeImage, sportsImage)

std::string StaffPortrait::TitleOf(TalkingCharacter character) {
  switch (character) {
    case TalkingCharacter::Coach: return LocalizeHelper::Get("Tutorial/Speaker/Coach");
    case TalkingCharacter::Finance: return LocalizeHelper::Get("Tutorial/Speaker/Finance");
    case TalkingCharacter::SportsDirector: return LocalizeHelper::Get("Tutorial/Speaker/SportsDirector");
    default: return {};
  }
}

void StaffPortrait::Show(TalkingCharacter character) {
  coachImage->SetActive(character == TalkingCharacter::Coach);
  financeImage->SetActive(character == TalkingCharacter::Finance);
  sportsImage->SetActive(character == TalkingCharacter::SportsDirector);
}

}  // namespace vexa
