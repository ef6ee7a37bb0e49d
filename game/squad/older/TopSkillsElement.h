#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/squad/roles/TypeRank.h"

namespace vexa {

class Player;

/// A player's roles as icons and values, the highest first.
class TopSkillsElement : public Component {
  COMPONENT(TopSkillsElement)

 public:
  /// Without a player it shows what it showed.
  void SetData(const Player* playerData);
  /// For "Rifler", "Sniper", "Leader", "Support" and "Streamer"; else none.
  Ref<Sprite> GetSkillIcon(std::string_view skillName) const;

 private:
  std::vector<Needed<Label>> SkillRatingValues;
  std::vector<Needed<Image>> SkillIconsList;
  Needed<SpriteAtlas> SkillIcons;

  std::vector<TypeRank> skillTypeRankSumList;
};

}  // namespace vexa
