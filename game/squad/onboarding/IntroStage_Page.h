#pragma once

#include <vector>

#include "game/ui/framework/GamePage.h"

namespace engine {
class Animator;
class Renderer;
}  // namespace engine

namespace vexa {

struct IntroLineUp;
class IntroStagePlayerHolder;
class LogoShootRequester;
class MainButton;

/// Presents a new team on stage: the camera rides from its logo to its five players, whose plates come one by one.
class IntroStage_Page : public GamePage {
  COMPONENT(IntroStage_Page)

 private:
  void Enable() override;

  void SetupIntroPage(const Json& results);
  /// Whether there is one to wait for.
  bool RequestLogo(const IntroLineUp& lineUp);
  void PlacePlayers(const IntroLineUp& lineUp);
  Task Stage(bool hasLogo);
  Task ShowPlates();
  bool AreAllDressed() const;
  void ShowLogo();
  void CallContinue();

  Needed<Animator> cameraAnimator, playerHolderPositionAnimator;
  Needed<IntroStagePlayerHolder> starPlayerStageHolder;
  std::vector<Needed<IntroStagePlayerHolder>> playerHolders;
  Needed<MainButton> continueBtn;
  /// The parent of the characters.
  Needed<Object> playerHolder;
  std::vector<Needed<Object>> playerSpawnPoints;
  Needed<Object> starPlayerSpawnPoint;
  Needed<LogoShootRequester> logoRequester;
  /// On the stage's wall.
  Optional<Renderer> logoScreen;
};

}  // namespace vexa
