#pragma once

#include "engine/core/Component.h"
#include "game/identity/shirt/ShirtMaterials.h"
#include "game/identity/shirt/TShirtSettings.h"

namespace vexa {

class BakeDown;

/// Reads and writes the player's own shirt on the device.
class TShirtDataManagement : public Component {
  COMPONENT(TShirtDataManagement)

 public:
  void Construct(const TShirtSettings& settings, Ref<BakeDown> bakeDown);
  /// Raises `DataReady` inside the call.
  void Initialize();
  /// Writes the record at once, and at the end of the frame bakes the materials into its picture.
  void SaveTShirtData(const TShirtDataObject& record, const ShirtMaterials& materials);

  /// None when no shirt was saved.
  Event<std::optional<TShirtDataObject>> DataReady;

 private:
  Task SavePicture(ShirtMaterials materials);

  TShirtSettings _settings;
  Ref<BakeDown> _bakeDown;
};

}  // namespace vexa
