#pragma once

#include <string_view>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/gameroom/GameRoomDAO.h"
#include "game/gameroom/room/UpgradesList.h"

namespace engine {
class Material;
}

namespace vexa {

class CharacterLocation;
class LogoShootRequester;

/// One room: it furnishes itself for a level, seats the main team, hangs up the logo, and reveals a level that is new
/// to the player. Upgrade list i belongs to its first level + i + 1; its last level leads on to another room.
class GameRoomVisualsSubRoomManager : public Component {
  COMPONENT(GameRoomVisualsSubRoomManager)

 public:
  /// Ends by hiding the load screen, once the page has its pictures and all are dressed. A reveal waits `startDelay`.
  void Init(Ref<GameRoomVisualsManager> parentScript, int currentLevel, int lastCheckedLevel, float startDelay,
            const GameRoomDAO::Appearances& settings, bool InTestMode, bool otherTeam);
  void SetupTheLogoFrame(std::string_view logoAsJsonString, const TeamBase& teamData);
  void PostTrainingLevelUp(int currentLevel, int lastCheckedLevel);
  /// Reveals each level after the last checked one.
  void TestLevelUp(int currentLevel, int lastCheckedLevel);
  void PlayTrainingEffects(TrainingEffectElement::EffectToPlay effect);
  static void SetLayersOfAllChildren(Object& go, int layerNumber) { go.SetLayerWithChildren(layerNumber); }

  /// The seats, in the order of the main team.
  std::vector<Ref<CharacterLocation>> Locators() const;
  /// Null for a level that brings nothing to this room.
  const UpgradesList* UpgradesOf(int level) const;

 private:
  void Disable() override { Tween::Cancel(tweenIDs); }

  void PreemtiveSetup(int level);
  void PlaceCharacters(const GameRoomDAO::Appearances& settings);
  Task ShowLogoWhenItArrives();
  Task WaitUntilLoaded();
  void CheckIfAnyLevelUp();

  void StartReveal();
  Task ShowUpgrades();
  Task ChangeRoom();
  Task Reveal(int level);
  void ChangeVisuals(const UpgradesList& list);
  Ref<Object> CreateParticle();

  int startLevelForThisRoom = 0, maxLevelForThisRoom = 16;
  std::vector<UpgradesList> upgrades;
  Needed<Object> modelHolder, tweenStartPoint, tweenCameraPoint;
  Needed<Template> particleTemplate, burstTemplate;
  std::vector<Needed<CharacterLocation>> _locators;
  std::vector<Optional<TrainingEffectElement>> trainingEffectElements;
  Needed<LogoShootRequester> logoImage;
  Needed<Material> logoMaterial;

  Ref<GameRoomVisualsManager> parentScript;
  int currentLevel = 0;
  /// The last level whose furniture stands.
  int furnishedLevel = 0;
  float startDelay = 0;
  bool InTestMode = false, otherTeam = false;
  bool changeRoomWhenDoneWithLevelUpEvents = false;
  std::vector<int> levelToShowUpgradeFor;
  std::vector<Ref<Object>> characters;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
