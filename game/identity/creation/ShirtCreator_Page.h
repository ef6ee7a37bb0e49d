#pragma once

#include <memory>
#include <string>

#include "engine/assets/Template.h"
#include "game/identity/shirt/TShirtCreatorPresets.h"
#include "game/identity/shirt/TShirtSettings.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class KitRefusalNotice;
class ShirtCreationController;
class TShirtAssetManagement;

/// Redesigns the shirt of the session's team, and sends it to the server.
class ShirtCreator_Page : public GamePage {
  COMPONENT(ShirtCreator_Page)

 private:
  void Enable() override;
  Task AskForLogo(std::string logo);
  void UpdateShirt(const std::string& shirtJson);
  void OnSuccessUpdateShirt(const Json& reply);

  Needed<ShirtCreationController> shirtCreationController;
  Needed<KitRefusalNotice> notice;
  TShirtSettings tShirtSettings;
  Needed<TShirtCreatorPresets> presets;
  Needed<Template> logoRetrieverTemplate;

  std::shared_ptr<TShirtAssetManagement> assetManagement;
};

}  // namespace vexa
