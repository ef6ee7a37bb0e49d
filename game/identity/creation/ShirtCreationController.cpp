#include "game/identity/creation/ShirtCreationController.h"

#include "game/squad/Team.h"

namespace vexa {

DESCRIBE_COMPONENT(ShirtCreationController, TShirtDesigner, frontModel, backModel)

void ShirtCreationController::Construct(std::shared_ptr<TShirtAssetManagement> assetManagement,
                                        Ref<TShirtCreatorPresets> presets, const Team* teamData, SaveCallback onSave) {
  saveCallback = std::move(onSave);
  TShirtDesigner::Construct(std::move(assetManagement), std::move(presets));
  Dress(*frontModel);
  Dress(*backModel);
  InitializeData(teamData && teamData->shirtData() ? std::optional(*teamData->shirtData()) : std::nullopt);
}

void ShirtCreationController::Save() { saveCallback(ToJsonText(GatherData())); }

}  // namespace vexa
