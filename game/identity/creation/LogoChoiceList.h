#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "game/Engine.h"

namespace vexa {

class MainButton;

/// A grid of buttons, each with a picture of a logo's part, of which one is selected.
class LogoChoiceList : public Component {
  COMPONENT(LogoChoiceList)

 public:
  /// Appends a button, whose picture takes its colours from `ramped`.
  void Add(const Ref<Sprite>& picture, Ref<Material> ramped);
  void SetAllPictures(const Ref<Sprite>& picture);
  int Count() const { return static_cast<int>(buttons.size()); }

  int Selected() const { return selected; }
  /// Selects the button nearest to this position. False when that was selected already.
  bool Select(int position);

  /// With the button's position; it selects nothing by itself.
  Event<int> onClick;

 private:
  Needed<Template> choiceTemplate;
  Needed<Object> content;
  int selected = 0;

  std::vector<Ref<MainButton>> buttons;
};

}  // namespace vexa
