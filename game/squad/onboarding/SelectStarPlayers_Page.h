#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "game/squad/onboarding/StarPlayerInfoDAO.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Label;
}

namespace vexa {

class Glide_TransformMove;
class Glide_TransformRotate;
class StarPlayerCameraTween;
class StarPlayerInformationPanel;

/// A new team picks its star from three candidates. The tutorial opens it, and goes on when it has faded to black.
class SelectStarPlayers_Page : public GamePage {
  COMPONENT(SelectStarPlayers_Page)

 public:
  // For the template's events.
  void ShowInfoPanels();
  void FadeIn();
  void FadeOutPanels();
  void TriggerCameraMovement(int chosenIndex);
  void MoveChosenStarPlayerInfoPanel();

  /// Once the candidates stand.
  Event<> OnPageInitialized;
  /// For tuning: a refused pick plays the camera's move all the same, and the page stays.
  bool testingMode = false;
  Needed<StarPlayerCameraTween> cameraTweenTool;

 private:
  void Enable() override;
  void Disable() override { Tween::Cancel(tweenIDs); }

  void OnSuccessGetStarPlayers(const Json& results);
  void OnStarPlayerButtonPressed(int place);
  void OnSelectStarPlayerSuccess(const Json& results);
  void DimTheOthers();
  void Welcome(const Player& chosen);
  void DelayedFadeOutAndNextPage();
  void SetInputBlocked(bool blocked);

  // In seconds.
  float initialDelay = 0, delayBetweenPlayerShow = 0;
  float delayBeforeFadeOut = 2.5f, fadeOutDuration = 3, delayBeforeNextPageLoad = 0.3f;
  Needed<CanvasGroup> FadeScreen, welcome;
  /// Half-light for those beside the one in front of whom it stands.
  Needed<CanvasGroup> halfLight;
  Needed<Label> chosenName;
  Needed<Object> chosenPlate, confetti;
  Needed<Object> characterParent;
  // One of each for a candidate.
  std::vector<Needed<Object>> spawnPoints;
  std::vector<Needed<StarPlayerInformationPanel>> starPlayerInfoPanels;
  std::vector<Needed<Glide_TransformMove>> cameraMovementTweens;
  std::vector<Needed<Glide_TransformRotate>> cameraRotationTweens;

  StarPlayerInfoDAO _playersInfoDAO;
  /// From 1, as it is sent.
  int chosenPlayerIndex = 0;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
