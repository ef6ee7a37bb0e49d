#pragma once

#include "engine/assets/Template.h"
#include "game/identity/logo/LogoCreatorPresets.h"
#include "game/identity/logo/LogoSettings.h"

namespace vexa {

class LogoCreatorUI;
class LogoDataManagement;
class LogoView;

/// A whole editor of the player's own logo, which it keeps on the device. It builds its parts below itself when it
/// starts. No menu leads to it: the team creation page designs with `LogoShoot`.
class LogoCreatorController : public Component {
  COMPONENT(LogoCreatorController)

 public:
  void HideCanvas();
  void ShowCanvas();
  /// Shows this illustration; 0 hides it.
  void GetSpriteIlluIndex(int index);
  /// As the save button.
  void UpdateLogoData();
  std::string RetrieveJson() const;
  /// Destroys its object.
  void CleanUp();

  /// Set it before the start.
  bool randomizeOnly = false;

 private:
  void Start() override;

  LogoSettings _logoSettings;
  Needed<LogoCreatorPresets> _presets;
  Needed<Template> editorTemplate, randomizeOnlyTemplate, viewTemplate, textTemplate;

  Ref<LogoDataManagement> _logoDataManagement;
  Ref<LogoView> _logoView;
  Ref<LogoCreatorUI> _logoCreatorUI;
};

}  // namespace vexa
