/*
 * Declares one place in a team's column. The group calls Init, which also puts the place at its
 * start position, and then MoveIntoPositionSequence to slide it in. PrepareToRedoSequence moves it
 * back, so that the slide can run again with the same player.
 */
#pragma once

#include <string_view>
#include <vector>

#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/skills/PrematchPlayerSkillGroup.h"
#include "game/squad/Player.h"

namespace engine {
class Image;
class Label;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

class PhotoShootRequester;

/// One player of a role group: photo, name, rating, and the values of his roles.
class PrematchPlayerSkillGroupElement : public PrematchPart {
  COMPONENT(PrematchPlayerSkillGroupElement)

 public:
  using Marks = std::vector<PrematchPlayerSkillGroup::PlayerSkillElementRole>;

  static std::string_view OverallHighestStatToString(PrematchPlayerSkillGroup::OverallHighestStat highestStat);

  void Init(const Player& playerData, const Marks& elementRoles);
  // The places follow one another: index 3 waits for 0.2 * 3 = 0.6.
  void MoveIntoPositionSequence() { SlideTo(animationObject, 0).After(0.2f * index); }
  void PrepareToRedoSequence() { SetX(*animationObject, animationObjectStartXPosition); }

  // Public, because the group asks it whether a photo is still awaited, and cancels the photo when
  // loading stops.
  Needed<PhotoShootRequester> playerFaceIcon;

 private:
  void SetHighestStat(const Player& playerData, const Marks& elementRoles);

  // The position in the column, which sets the delay. Init leaves it alone.
  int index = 0;
  float animationObjectStartXPosition = 0;
  Needed<Object> animationObject, iglRoleHolder;
  Needed<Label> playerNicknameTxt, playerRatingValueTxt, highestRoleValueTxt, iglRoleValueTxt;
  Needed<Image> flagIcon, playerRatingIcon, highestRoleIcon, iglRoleIcon;
  Needed<SpriteAtlas> roleAtlas;
};

}  // namespace vexa
