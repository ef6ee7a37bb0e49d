/*
 * Maps the kind set on a step to the matching component on the same object. None has no case of
 * its own and falls to the default, None_TTD; so would a new kind until it is given a case here.
 */
#include "game/tutorial/steps/TutorialType.h"

#include "game/tutorial/steps/AutoComplete_TTD.h"
#include "game/tutorial/steps/HighlightTextBoxSlim_TTD.h"
#include "game/tutorial/steps/HighlightTextBox_TTD.h"
#include "game/tutorial/steps/None_TTD.h"
#include "game/tutorial/steps/StaffModal_TTD.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialType, Component, Type)

Ref<TutorialTypeData> TutorialType::GetTypeData() const {
  switch (Type) {
    case TutorialTypes::TutorialModal: return Get<StaffModal_TTD>();
    case TutorialTypes::TutorialTextBox: return Get<HighlightTextBox_TTD>();
    case TutorialTypes::TutorialTextBoxSlim: return Get<HighlightTextBoxSlim_TTD>();
    case TutorialTypes::AutoComplete: return Get<AutoComplete_TTD>();
    default: return Get<None_TTD>();
  }
}

}  // namespace vexa
