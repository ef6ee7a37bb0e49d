#pragma once

#include "game/gameroom/TrainingAndStreamingData.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class ScrollView;
}

namespace vexa {

class MainButton;
class TrainAndStreamPlayerHolder;

/// The older way to train: opening it runs one training, and shows the main team's results and then the academy's.
/// Closing it reloads the gamer room, if that is the open page.
class TrainingAndStreaming_Modal : public Modal {
  COMPONENT(TrainingAndStreaming_Modal)

 public:
  MEMBER_ENUM(TrainingAndStreamingState, Main, Academy, Done);

  void ProgressButtonClick();
  void CloseClick();
  void DestroyMainTeamPlayers() { DestroyAll(activeCharactersMain); }

 private:
  using Results = std::vector<TrainingAndStreamingData>;
  using Rows = std::vector<Needed<TrainAndStreamPlayerHolder>>;
  using Points = std::vector<Needed<Object>>;
  using Characters = std::vector<Ref<Object>>;

  void Start() override;

  void OnSuccessGetTeamTraining(const Json& reply);
  static void FillRows(const Rows& rows, const Results& results);
  Characters PlaceCharacters(const Results& results, const Points& spawnPoints);
  static void DestroyAll(Characters& characters);
  Task ShowRewards(Rows rows, TrainingAndStreamingState next);
  Task ScrollToAcademy();
  Task FadeOut();
  void AllowProgress(bool allowed);

  Needed<ScrollView> pageScrollRect;
  Rows trainAndStreamPlayerHolders_Main, trainAndStreamPlayerHolders_Academy;
  Points spawnPointsMain, spawnPointsAcademy;
  Needed<Object> characterParent;
  Needed<MainButton> progressBtn;

  TrainingAndStreamingState modalState = TrainingAndStreamingState::Main;
  bool canProgressFromState = false;
  bool isClosing = false;
  Characters activeCharactersMain, activeCharactersAcademy;
};

}  // namespace vexa
