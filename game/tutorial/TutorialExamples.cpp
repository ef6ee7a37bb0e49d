// The tutorial's boxes and pointers, and the help, filled and shown, for ./play --show.

#include "game/app/Preview.h"
#include "game/tutorial/help/OnPageHelp_Modal.h"
#include "game/tutorial/pointers/FFHighlightBox.h"
#include "game/tutorial/views/HighlightTextBox.h"
#include "game/tutorial/views/HighlightTextBoxSlim.h"
#include "game/tutorial/views/TutorialStaff_Modal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

void ShowTextBox(Object& copy) {
  const Ref<HighlightTextBox> box = copy.Get<HighlightTextBox>();
  box->SetupTextBox(LocalizeHelper::Get("FreeFlow/Ladder2visit"), TalkingCharacter::SportsDirector, Direction::Down);
  box->ShowTextBox();
}

void ShowSlimBox(Object& copy) {
  const Ref<HighlightTextBoxSlim> box = copy.Get<HighlightTextBoxSlim>();
  box->SetupTextBox(LocalizeHelper::Get("FreeFlow/Got it"), 240, Direction::Right);
  box->ShowTextBox();
}

void ShowHintBox(Object& copy) {
  const Ref<FFHighlightBox> box = copy.Get<FFHighlightBox>();
  box->Initialize(FreeFlowArrowDirection::RightDown, TalkingCharacter::Coach,
                  LocalizeHelper::Get("FreeFlow/Tacticcardinventory1visit"), true);
  box->ActivateAndOpen();
}

void ShowPopUp(Object& copy) {
  copy.Get<TutorialStaff_Modal>()->Init(LocalizeHelper::Get("FreeFlow/Skintradeup1visit"), TalkingCharacter::Finance,
                                        {&copy, [&copy] { copy.Destroy(); }});
}

void ShowPointer(Object& copy) { copy.Get<FreeFlowObject>()->Activate(); }

template <PageState page>
void ShowHelp(Object& copy) {
  copy.Get<OnPageHelp_Modal>()->Init(page, true);
}

const Preview::Example examples[] = {
    {"Modals/OnPageHelp_Modal", ShowHelp<PageState::HOME>},
    {"Modals/OnPageHelp_Modal#skills", ShowHelp<PageState::PLAYER>},
    {"Modals/OnPageHelp_Modal#prizes", ShowHelp<PageState::TOURNAMENTS_DEFAULT>},
    {"Tutorial/TextBox", ShowTextBox},
    {"Tutorial/TextBoxSlim", ShowSlimBox},
    {"Tutorial/FFHighlightBox", ShowHintBox},
    {"Tutorial/StaffModal", ShowPopUp},
    {"Tutorial/FFArrow", ShowPointer},
    {"Tutorial/FFHand", ShowPointer},
    {"Tutorial/FFHandDrag", ShowPointer},
    {"Tutorial/FFHandScroll", ShowPointer},
};

}  // namespace
}  // namespace vexa
