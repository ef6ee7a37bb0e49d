#pragma once

#include "game/viewer/feed/FeedSkillBadge.h"

namespace vexa {

/// One line of a feed row: a name with its badge on either side, and icons or a text between them. All of it is hidden
/// until it is asked for.
class FeedLine : public Component {
  COMPONENT(FeedLine)

 public:
  void ShowLeftName(std::string text);
  void ShowRightName(std::string text);
  /// In place of the names.
  void ShowMiddle(std::string text);
  /// Without a sprite, nothing shows.
  void ShowIcon(const Ref<Sprite>& sprite, bool isHeadshot = false);
  /// The same where the line can't do without: a missing sprite is logged.
  void ShowKillIcon(const Ref<Sprite>& sprite, bool isHeadshot = false);
  void ShowBombIcon(bool isPlant);
  void Reset();

  Needed<FeedSkillBadge> skill1, skill2;

 private:
  void ShowInMiddle(Component& part);
  void SetSidesShown(bool shown);

  Needed<Object> leftSection, midSection, rightSection;
  Needed<Label> player1NameTxt, player2NameTxt, middleSect;
  Needed<Image> killIcon, headshotIcon, plantIcon, defuseIcon;
};

}  // namespace vexa
