#pragma once

#include "engine/core/Json.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Label;
class Template;
}  // namespace engine

namespace vexa {

/// Lists the team's achievements.
class AchievementPage : public GamePage {
  COMPONENT(AchievementPage)

 public:
  void TryGetAchievements();
  /// In place of what it showed.
  void PopulateListVisuals(const Json& data);

 private:
  void Enable() override;
  void OnSuccess(const Json& results);
  void OnFail(const std::string& error);

  Needed<Label> headerText;
  Needed<Object> achivementListVisualsHolder, listIsEmptyMessage;
  Needed<Template> achivementListVisualItemTemplate;
};

}  // namespace vexa
