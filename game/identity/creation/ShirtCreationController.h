#pragma once

#include "game/identity/shirt/creator/TShirtDesigner.h"

namespace vexa {

class Team;

/// Edits the shirt of a team as the server knows it, and shows it on two people. It keeps nothing on the device.
class ShirtCreationController : public TShirtDesigner {
  COMPONENT(ShirtCreationController)

 public:
  using SaveCallback = Callback<void(const std::string& shirtJson)>;

  /// Without a team, or one without a shirt, it begins with a random one.
  void Construct(std::shared_ptr<TShirtAssetManagement> assetManagement, Ref<TShirtCreatorPresets> presets,
                 const Team* teamData, SaveCallback onSave);
  void Save() override;

 private:
  Needed<Object> frontModel, backModel;
  SaveCallback saveCallback;
};

}  // namespace vexa
