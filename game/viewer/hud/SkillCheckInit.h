#pragma once

#include "engine/core/Component.h"
#include "game/viewer/older/FeedEntryHandler.h"

namespace vexa {

/// A mark for a player's history of skill checks: the skill's icon in the colour of its outcome.
class SkillCheckInit : public Component {
  COMPONENT(SkillCheckInit)

 public:
  // Both show the entry's first skill that has an icon. Only the newer one has a colour for a check without an outcome.
  void Init(const FeedEntryHandler::FeedEntryClass& feedEntry) { Show(feedEntry, std::nullopt); }
  void Init(const FeedEntryData& feedEntry) { Show(feedEntry, NeutralColor); }

 private:
  void Show(const FeedEntryFields& feedEntry, std::optional<Color> neutral);

  Needed<Image> skillIcon, skillCrit;
  Color SuccessColor, FailureColor, CritSuccessColor, CritFailureColor, NeutralColor;
};

}  // namespace vexa
