#pragma once

namespace vexa {

class TacticCard;

/// A second base for a page on which tapping a tactic card does something.
class CardDetailsPage {
 public:
  virtual void ShowCardDetails(const TacticCard& card) = 0;

 protected:
  ~CardDetailsPage() = default;
};

}  // namespace vexa
