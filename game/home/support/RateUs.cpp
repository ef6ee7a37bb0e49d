#include "game/home/support/RateUs.h"

#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(RateUs, Component, animator, faces, pick, sendFeedback, rateus, feedbackTextField, Choose, HideAll,
                   CloseModal)

void RateUs::Init(Callback<> rateAction, Callback<> hideAllAction, Callback<void(const std::string&)> feedbackAction) {
  hideAll = std::move(hideAllAction);
  feedback = std::move(feedbackAction);
  pick->Setup("Buttons/Submit", {this, &RateUs::Submit});
  pick->SetInteractable(false);
  sendFeedback->Setup("Rating/Send feedback", {this, &RateUs::SendFeedback});
  rateus->Setup("Buttons/Awesome", std::move(rateAction));
}

void RateUs::Choose(int faceIndex) {
  if (ratingIsSet) return;
  selectedRating = faceIndex;
  for (int index = 0; index < std::ssize(faces); ++index)
    index == faceIndex ? faces[index]->ShowHighlight() : faces[index]->HideHighlight();
  pick->SetInteractable(true);
}

void RateUs::Submit() {
  if (ratingIsSet || selectedRating < 0) return;
  animator->SetTrigger(Rating() == std::ssize(faces) ? "SelectMax" : "SelectLess");
  ratingIsSet = true;
  for (int index = 0; index < std::ssize(faces); ++index)
    index == selectedRating ? faces[index]->Show() : faces[index]->Hide();
  faces[selectedRating]->HideHighlight();
}

void RateUs::SendFeedback() {
  feedback(feedbackTextField->Text());
  EndFlow();
}

void RateUs::EndFlow() {
  animator->SetTrigger("SelectEnd");
  for (const Ref<RateUsFace>& face : faces) face->Hide();
}

void RateUs::CloseModal() { ModalManager::Instance()->Hide(); }

}  // namespace vexa
