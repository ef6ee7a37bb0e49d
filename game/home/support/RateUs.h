#pragma once

#include <string>
#include <vector>

#include "engine/motion/Animator.h"
#include "engine/ui/InputField.h"
#include "game/home/support/RateUsFace.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// The steps of a rating: a face, then the way to the store or a form, then thanks. Its animator changes the panels.
class RateUs : public Component {
  COMPONENT(RateUs)

 public:
  void Init(Callback<> rateAction, Callback<> hideAllAction, Callback<void(const std::string&)> feedbackAction);

  /// 1 to 5; 0 while no face is chosen.
  int Rating() const { return selectedRating + 1; }
  bool IsSubmitted() const { return ratingIsSet; }

 private:
  void Choose(int faceIndex);
  void Submit();
  void SendFeedback();
  void EndFlow();
  void HideAll() { hideAll(); }
  void CloseModal();

  Needed<Animator> animator;
  std::vector<Needed<RateUsFace>> faces;
  Needed<MainButton> pick, sendFeedback, rateus;
  Needed<InputField> feedbackTextField;

  Callback<> hideAll;
  Callback<void(const std::string&)> feedback;
  int selectedRating = -1;
  bool ratingIsSet = false;
};

}  // namespace vexa
