#pragma once

#include <memory>

#include "engine/assets/Template.h"
#include "game/identity/shirt/TShirtCreatorPresets.h"
#include "game/identity/shirt/TShirtSettings.h"

namespace vexa {

class TShirtAssetManagement;

/// A whole editor of the player's own shirt, which it keeps on the device: the template "TShirt/Creator". It builds its
/// parts below itself when it starts, and 0.2 s later there is a record file. The logo is the one on the device.
class TShirtCreatorController : public Component {
  COMPONENT(TShirtCreatorController)

 public:
  /// Destroys its object.
  void CleanUp();

  /// Set it before the start.
  bool randomizeOnly = false;

 private:
  void Start() override;
  Task AskForLogo();

  TShirtSettings tShirtSettings;
  Needed<TShirtCreatorPresets> presets;
  Needed<Template> fullViewTemplate, randomizeOnlyViewTemplate, logoRetrieverTemplate, bakeTemplate;

  std::shared_ptr<TShirtAssetManagement> assetManagement;
};

}  // namespace vexa
