#pragma once

#include <string>

#include "game/character/CharacterLocationType.h"
#include "game/character/tools/CharacterToolStage.h"

namespace vexa {

class MainButton;

/// Builds a person from ids that are clicked in, and shows him in a pose, before a background and among props.
class CCRunnerSetup : public Component {
  COMPONENT(CCRunnerSetup)

 public:
  MEMBER_ENUM(BackgroundScene, Empty, Basement, Cafee, Office);

  /// A command is the word of an id with "+", "-" or "Reset". Of the words that it holds, only the longest counts.
  void IDListener(const std::string& command);
  void AnimationListener(int animID);
  void BackgroundListener(int bgID);
  void UpdateSettings();

  void Add(const Ref<Template>& prop);
  /// The oldest instance of it.
  void Delete(const Ref<Template>& prop);

  /// The ids, which point into the master list, and the weights.
  CharacterAppearanceSettings characterSettings;
  /// No part of a record: it is only counted.
  int PostureID = 0;
  CharacterLocationType AnimationID = CharacterLocationType::Standing;
  BackgroundScene background = BackgroundScene::Empty;
  std::vector<Ref<Object>> SpawnedItems;

 private:
  struct NamedId {
    std::string_view word;
    int* id;
  };

  void Start() override;
  void LateUpdate() override;

  std::vector<NamedId> Ids();
  void MakeIdRows();
  void MakeSpawnRows();
  void ShowIds();

  Needed<CharacterToolStage> stage;
  Needed<MainButton> CCFromConfig;
  Needed<Object> UIHolder, backgroundHolder, SpawnedItemsHolder;
  Needed<Template> idRowTemplate, SpawnItemTemplate;
  Needed<Object> idContent, SpawnContent;
  std::vector<Needed<Template>> spawnablePrefabs;
};

}  // namespace vexa
