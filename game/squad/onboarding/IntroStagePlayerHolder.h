#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Animator;
class Image;
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

/// The plate with a player's name and role on the intro stage.
class IntroStagePlayerHolder : public Component {
  COMPONENT(IntroStagePlayerHolder)

 public:
  void Init(std::string name, std::string role);
  /// Only the star's plate has an icon.
  void ModifyIcon(const Ref<Sprite>& roleSprite);
  void FadeIn(float delay) { StartTask(FadeInAfter(delay)); }

 private:
  Task FadeInAfter(float delay);

  Needed<Animator> animator;
  Needed<Label> nameTxt, roleTxt;
  Optional<Image> roleImage, roleImageShadow;
};

}  // namespace vexa
