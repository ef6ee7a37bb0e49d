#pragma once

#include "engine/draw/Material.h"
#include "engine/ui/Label.h"
#include "game/identity/LogoShootRequester.h"

namespace vexa {

/// One team of a `KitsSample`: its logo in one or more sizes, and its shirt if the template has a place for that.
class KitsSampleTile : public Component {
  COMPONENT(KitsSampleTile)

 public:
  void Show(const TeamBase& team);
  void SetChosen(bool chosen) { chosenMark->SetActive(chosen); }

  const std::string& TeamName() const { return teamName->Text(); }
  /// The material that gets the team's shirt.
  const Ref<Material>& Shirt() const { return shirt; }

 private:
  Task ShowShirtWhenBaked();

  Needed<Label> teamName;
  std::vector<Needed<LogoShootRequester>> logos;
  Optional<RawImage> shirtFront;
  Optional<Material> shirtMaterial;
  Optional<Object> chosenMark;

  Ref<Material> shirt;
};

}  // namespace vexa
