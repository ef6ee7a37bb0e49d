#pragma once

#include <optional>
#include <string>

#include "engine/core/Component.h"
#include "game/matchday/PostMatchOverviewStats.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// A team's best player in 3D, with what he stood out in. It stays empty when the server named nobody of the team.
class PostMatchMVPPanel : public Component {
  COMPONENT(PostMatchMVPPanel)

 public:
  /// "Kills (25)", "ADR (87.46)"
  static std::string TextOf(const MVPAchievement& achievement);

  void Show(const MVPPlayer& player, Color textColor);

 private:
  /// Of the full name; by default the text's colour at a quarter.
  std::optional<Color> FadedTextColor;
  Needed<Object> plate, SpawnPoint, CharacterHolder, AchievementHolder;
  /// Serves the first accolade, and is copied for the others.
  Needed<Label> Achievement;
  Needed<Label> NickNameLabel, FullnameAgeLabel;
  Needed<Image> CountryFlag;
};

}  // namespace vexa
