#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/matchday/PreMatchDAO.h"
#include "game/matchday/prematch/PrematchPart.h"

namespace engine {
class CanvasGroup;
class Texture;
}  // namespace engine

namespace vexa {

class PrematchBottomBar;
class PrematchSlide;
class PrematchSlide0;
struct MatchDTO;

/// Presents the two teams on the viewer's page, the player's own on the left, until he chooses to watch or to skip.
class PrematchController : public PrematchPart {
  COMPONENT(PrematchController)

 public:
  // Both hide the load screen. One of the two actions is called, once, when the slides are gone.
  void Init(const PreMatchDAO& prematchDAO, bool userIsTeam2, Callback<> begin, Callback<> skip);
  void Init(const MatchDTO& matchDTO, bool userIsTeam2, Callback<> begin, Callback<> skip);

  /// Slide 1 shows once; then 2 and 3 take turns.
  void ProgressPrematchSlides();
  void BeginMatchClick() { Stop(BeginMatchCallback); }
  void SkipMatchClick() { Stop(SkipMatchCallback); }
  void SetButtonsUninteractable();

  // None until the picture has come.
  Ref<Texture> LeftLogo() const;
  Ref<Texture> RightLogo() const;

  Needed<CanvasGroup> buttonsCanvasGroup;
  /// 0 before the first.
  int currentSlide = 0;

 private:
  void InitialSetup();
  Task SetupRemainingSlides();
  Task LoadingPlayers();
  void Stop(Callback<> continuation);
  std::vector<Ref<PrematchSlide>> Slides() const;

  std::optional<PreMatchDAO> prematchDataAccessObject;
  bool userIsTeam2 = false;
  Callback<> BeginMatchCallback, SkipMatchCallback;
  bool allSlideVisualsLoaded = false;
  bool loadingCancelled = false;

  /// A stored reply, whose vetoes stand in for missing ones.
  std::string demoVetoData;
  Needed<PrematchBottomBar> prematchBottomBar;
  Needed<PrematchSlide0> prematchSlide0;
  Needed<PrematchSlide> prematchSlide1, prematchSlide2, prematchSlide3;
};

}  // namespace vexa
