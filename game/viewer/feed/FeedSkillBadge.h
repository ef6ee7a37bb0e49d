#pragma once

#include "engine/core/Component.h"
#include "game/viewer/MatchTypes.h"

namespace engine {
class Image;
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

/// A skill's icon beside a name in the feed: coloured by how the check went, between brackets in the side's colour.
class FeedSkillBadge : public Component {
  COMPONENT(FeedSkillBadge)

 public:
  /// Without a sprite it stays hidden.
  void Show(const Ref<Sprite>& sprite, std::string_view name, bool withBracket = true);
  /// An outcome that is neither a success nor a failure takes `otherwise`, or leaves the colour alone.
  void ShowOutcome(MatchTypes::Action_Outcome outcome, std::optional<Color> otherwise = {});
  void Reset();

 private:
  Needed<Image> icon, crit;
  Needed<Label> bracket;
};

}  // namespace vexa
