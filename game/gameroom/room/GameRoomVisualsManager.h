#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "game/gameroom/training/TrainingEffectElement.h"

namespace vexa {

class GameRoom_Page;
class GameRoomVisualsSubRoomManager;

/// Chooses the room that goes with the organisation's level and keeps it open. It first shows the room that the player
/// saw last, so that what is new can be revealed there.
class GameRoomVisualsManager : public Component {
  COMPONENT(GameRoomVisualsManager)

 public:
  /// Named as the objects that they switch: a category, for plants a variant, and the version.
  MEMBER_ENUM(AvailableUpgrades, Computers_01, Computers_02, Computers_03, Monitors_01, Monitors_02, Monitors_03,
              Chairs_01, Chairs_02, Chairs_03, Desks_01, Desks_02, Desks_03, MousePads_01, MousePads_02, MousePads_03,
              Mascot_01, Mascot_02, Mascot_03, Plant_A_01, Plant_A_02, Plant_A_03, Plant_B_01, Plant_B_02, Plant_B_03,
              Plant_C_01, Plant_C_02, Plant_C_03, TeamPoster_01, TeamPoster_02, TeamPoster_03, SponsorPoster_01,
              SponsorPoster_02, SponsorPoster_03, Snacks_01, Snacks_02, Snacks_03, Coffee_01, Coffee_02, Coffee_03,
              VornixStorage_01, VornixStorage_02, VornixStorage_03, Presentation_01, Presentation_02, Presentation_03,
              PictureFrame_01, PictureFrame_02, PictureFrame_03, Beverages_01, Beverages_02, Beverages_03,
              TeamNameBanner_01, TeamNameBanner_02, TeamNameBanner_03, Couch_01, Couch_02, FloatingMonitors_01,
              Aquarium_01, Aquarium_02, Aquarium_03, BetterLighting_01, TrainingEquipment_01, Barrier_01, Barrier_02,
              LoungeAreaLamp_01, LoungeAreaVRSet_01);

  /// 0 is the basement, 1 the café, 2 the headquarters.
  static int RoomForLevel(int level) { return level < 16 ? 0 : level < 32 ? 1 : 2; }

  /// Replaces the open room. The page must hold its reply; the room hides the load screen when its people are dressed.
  void SetupStart(Ref<GameRoom_Page> parentScript, int currentLevel, bool otherTeam);
  /// Opens the room of that level behind the page's message. The room that was open is left to the caller.
  void SwitchToRoom(bool canStillLevelUp, int highestLevelSeenEventsFor);
  /// Reveals the level that a training has brought.
  void PostTrainingLevelUp(int currentLevel);
  bool CheckForLevelUpAfterTraining(int currentLevel) const { return lastCheckedLevel < currentLevel; }
  /// Reveals one level more at each call, and stores nothing.
  void TestLevelUp();
  void PlayTrainingEffects(TrainingEffectElement::EffectToPlay effect);

  /// None before the first set-up.
  Ref<GameRoomVisualsSubRoomManager> OpenRoom() const;
  int OpenRoomIndex() const { return openRoomIndex; }
  Ref<GameRoom_Page> Page() const;

  /// The level that the room was set up from, and later the one last shown.
  int lastCheckedLevel = 0;
  bool IsInTestMode = false;
  int currentTestLevel = -1;

 private:
  void Open(int roomIndex, int level, float startDelay);

  std::vector<Needed<Template>> roomTemplates;

  Ref<GameRoom_Page> parentScript;
  Ref<GameRoomVisualsSubRoomManager> openRoom;
  int openRoomIndex = 0;
  int currentLevel = 0;
  bool otherTeam = false;
};

}  // namespace vexa
