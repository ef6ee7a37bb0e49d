#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace engine {
class Label;
}

namespace vexa {

class TacticCard;

/// What is written on one face of a tactic card: map, name, level and copies, and the skills where it has room for
/// them.
class TacticCardFace : public Component {
  COMPONENT(TacticCardFace)

 public:
  void Show(const TacticCard& card);

  /// The name of a skill's icon; empty for an unknown key.
  static std::string GetSkillIconName(std::string_view skillKey);
  Ref<Sprite> GetSkillIcon(std::string_view skillKey) const;

  /// The map's picture, or that and the frame in one.
  Needed<Image> backgroundImg;

 private:
  void ShowSkills(const std::vector<std::string>& requirements);
  void ShowProgress(const TacticCard& card);

  Needed<Label> mapName, cardName, progressTxt, progressLvl;
  /// Lit when there are copies enough for the next level.
  Needed<Image> progressBar;
  float xpBarMaxWidth = 235.44f;
  Needed<SpriteAtlas> skillSprites;
  std::vector<Optional<Object>> cardSkillHolders;
};

}  // namespace vexa
