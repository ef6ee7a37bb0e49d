#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// One skill in the help's table.
class PlayerProficiencySkills : public Component {
  COMPONENT(PlayerProficiencySkills)

 public:
  /// For rifler, sniper, support, leader and streamer: 0 not at all, 1 somewhat, 2 much.
  using Importance = std::array<int, 5>;

  void SetInfo(std::string name, Ref<Sprite> icon, std::string description, const Importance& importance);

 private:
  Needed<Label> nameTxt, descriptionTxt;
  Needed<Image> skillIcon;
  std::vector<Needed<Image>> cells;
  std::vector<Needed<Object>> glows;
};

}  // namespace vexa
