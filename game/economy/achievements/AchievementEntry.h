#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

struct Achievement;

/// The row of one achievement.
class AchievementEntry : public Component {
  COMPONENT(AchievementEntry)

 public:
  void Init(const Achievement& achievement);

 private:
  Needed<Label> achievementNameTxt, achievementDiscriptionTxt, doneAmountTxt;
  Needed<Image> icon, frame, medal, progressBar;
};

}  // namespace vexa
