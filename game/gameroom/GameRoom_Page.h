#pragma once

#include "engine/motion/Tween.h"
#include "game/gameroom/GameRoomDAO.h"
#include "game/gameroom/TeamTrainingDAO.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Animator;
class CanvasGroup;
class Image;
class Label;
class Material;
class Sprite;
}  // namespace engine

namespace vexa {

class FFHighlightBox;
class GameRoomPlayerHolder;
class GameRoomVisualsManager;
class MainButton;
class TrainAndStreamRewardElement;
class TrainingSummationBar;
class TrainingTrails;

/// A club's 3D room with its squad listed below, by the option "teamID". In his own the player runs trainings.
class GameRoom_Page : public GamePage {
  COMPONENT(GameRoom_Page)

 public:
  /// Loads it all again.
  void ReInit() { Init(); }
  /// For the room that is on screen.
  void SetupPlayerModelButtons();
  void SetupPlayerHolders();
  void SetPlayerStreamOrTrain(int playerID, bool streaming);
  /// Does nothing while a run is under way.
  void RunTeamTraining();

  /// Leaves the room alone on screen.
  void ActivateFullScreen();
  void DeactivateFullscreen();
  void ShowLevelUp(int newLevel);
  /// Covers the room for a while, and then leaves full-screen mode.
  void ShowChangingRoomScreen(int roomID);

  /// None until the first reply. Each of its players has an appearance.
  std::optional<GameRoomDAO> gameRoomDataAccessObject;
  /// Whether every holder has its picture.
  bool doneLoading = false;
  /// With the "data" of each reply.
  Event<const Json&> onDataReceived;

 private:
  using Holders = std::vector<Needed<GameRoomPlayerHolder>>;
  using Points = std::vector<Needed<Object>>;

  void Enable() override;
  void Update() override;
  void Disable() override;

  void Init();
  bool IsOwnClub() const;
  void TranslateLabels();
  void GetTeamGameRoom(int teamID);
  void OnSuccess(const Json& reply);
  void GiveEveryPlayerALook();
  void ShowTokens(const TokenStatsDAO& tokens);
  /// The one that was counted down to.
  void TakeNextToken();
  void ShowReadyToTrain();
  void FillHolders(const Holders& holders, const std::vector<GameRoomPlayerDAO>& players);
  std::vector<Ref<GameRoomPlayerHolder>> VisibleHolders() const;
  Task WaitForPictures();
  void ToggleContent(bool show);
  /// The names over the players go with the list, and make room for the academy. Taps on the players still count.
  void FadeNames();
  void TurnAcademyChevron(Vec2 scrolled);
  Task EndChangingRoomScreen();
  void RunPostTrainingLevelUpDone();
  void PlayerClick(int index);
  void GoToPlayerPage(int playerID);

  // A training run, in the order of its steps: see GameRoom_PageTraining.cpp.
  void TrainingClick();
  void OpenWorkingDisplay(Callback<> onOpen);
  void StartWorkingLoop();
  void GetTeamTraining();
  void OnSuccessGetTeamTraining(const Json& reply);
  void OnFailedToRunTraining();
  void CloseWorkingDisplay();
  void NewTrainingRewardSequence();
  void ShowResultsOverPlayers(const std::vector<TrainingAndStreamingData>& results);
  void TrainingResultsClosed();
  /// Lets the list scroll until its last row stands this far above the screen's lower edge.
  void EndListAbove(float height);
  void After(float seconds, Callback<> step) { tweenIDs.push_back(Tween::Call(this, seconds, std::move(step))); }
  static bool IsHintDue();

  static constexpr const char* kHint = "Players1visit";

  Needed<MainButton> runTeamTrainingBtn, testLevelUpBtn;
  Needed<Label> trainAgainTxt, nextTrainingAndStreamingSessionLabel, academyLabel, teamIDLabel;
  Needed<Image> TrainProgress;
  Needed<Object> practiceAndStreamingLabel;
  Needed<Sprite> background_clear;
  Holders mainPlayerHolders, academyPlayerHolders;
  Needed<Object> basementPlayerModelBtnParent, cafePlayerModelBtnParent, hqPlayerModelBtnParent;
  Needed<engine::ScrollView> ScrollView;
  Needed<Object> academyChevron;
  /// What the players lie on, and the players.
  Needed<Object> sheet, roster;
  Needed<GameRoomVisualsManager> gameRoomVisualsManager;
  Needed<Object> haveLeveledUpMessageParent, singleDigitObject, doubleDigit1Object, doubleDigit2Object;
  Needed<Label> haveLeveledUpNewLevelTxt;
  Needed<Material> singleDigitMaterial, tenDigitMaterial;
  Needed<Animator> levelUpEffectAnimator;
  Needed<Object> changingRoomMessageParent;
  Needed<Label> changingRoomMessageTxt;
  Needed<FFHighlightBox> HighlightBox;
  /// For admins: forgets the level that was last seen, so that the present one is revealed again.
  bool resetGameRoomLevel = false;

  Needed<CanvasGroup> trainingButtonCanvasGroup, workingOnTrainingCanvasGroup;
  Needed<Animator> workingOnTrainingAnimator;
  std::vector<Needed<TrainAndStreamRewardElement>> trainAndStreamRewards;
  Points basementTrainAndStreamRewardPoints, cafeTrainAndStreamRewardPoints, hqTrainAndStreamRewardPoints;
  Needed<TrainingSummationBar> trainingSumBar;
  Needed<TrainingTrails> trainingTrails;
  float extraDelayUntilCloseButtonAppears = 4;
  /// For trying out the failure: treats every training's reply as one.
  bool forceError = false;

  int teamID = 0;
  bool isFullScreen = false;
  /// Runs once, when a reveal or a change of rooms has ended.
  Callback<> postTrainingLevelUpDone;
  TaskHandle loading, changingRoom;
  TweenId listSlide = 0;
  std::vector<TweenId> tweenIDs;

  std::optional<TeamTrainingDAO> teamTrainingDataAccessObject;
  /// From the press until the results are closed.
  bool pressedTrain = false;
  /// From the press until Close shows. Whoever left for a player's page would miss the results.
  bool awaitsResults = false;
  bool startedWorkingOnTraining = false, trainingDataReady = false;
  /// The last run was given up, but its reply may still come.
  bool trainingFailed = false;
  /// In real seconds.
  double timeStartWorkingOnTraining = 0;
};

}  // namespace vexa
