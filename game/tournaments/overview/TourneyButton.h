#pragma once

#include "engine/ui/Pointer.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

/// Leads to a tournament's page. It takes no touches while it is disabled.
class TourneyButton : public Component, public PressHandler, public ClickHandler {
  COMPONENT(TourneyButton)

 public:
  void Init(FixtureType tourneyType, int tournamentID, bool isEntrance, PageOptions majorRedirectOptions);

  void OnPointerDown(const PointerEvent&) override { ScaleTo(0.9f); }
  void OnPointerUp(const PointerEvent&) override { ScaleTo(1); }
  void OnPointerClick(const PointerEvent&) override;

 private:
  void ScaleTo(float share);

  FixtureType TourneyType = FixtureType::Major;
  int TournamentID = 0;
  bool IsEntrance = false;
  PageOptions MajorRedirectOptions;
  Needed<Object> TourneyReactionObject;
  /// The resting size, taken at the first press: a later one may find the object still springing back.
  std::optional<Vec3> normalizedScale;
};

}  // namespace vexa
