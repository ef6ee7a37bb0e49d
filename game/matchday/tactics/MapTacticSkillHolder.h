#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

class Player;

/// One of the two skills that a position asks for, with the value of the player who stands there. No player counts 0.
class MapTacticSkillHolder : public Component {
  COMPONENT(MapTacticSkillHolder)

 public:
  MEMBER_ENUM(TacticSkillType, Rifle, AWP, Support, Control, Reflexes, CrosshairPositioning, Communication, Morale,
              Calling, Movement, Gamesense, Grenades, Charisma, ChannelMeta, Enthusiasm, Unused);

  static TacticSkillType GetTypeFromString(std::string_view name);

  /// A badge that is unused stays so, and hidden.
  void Init(const Player* playerClass, TacticSkillType tacticSkillType);
  void Init(const Player* playerClass);
  float GetSkillAmountFromType(const Player* playerClass);
  void SetSkillText(const Player* playerClass);
  Ref<Sprite> GetSkillSpriteFromName() const;

  TacticSkillType selectedSkillType = TacticSkillType::Rifle;
  /// The value that was last worked out.
  float skillAmount = 0;
  int index = 0;

 private:
  Needed<Image> icon;
  Needed<Label> skillAmountTxt;
  Needed<Object> graficsParent;
  Needed<SpriteAtlas> iconAtlas;
};

}  // namespace vexa
