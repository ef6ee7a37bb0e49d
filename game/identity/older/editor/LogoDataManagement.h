#pragma once

#include <memory>

#include "engine/core/Component.h"
#include "game/identity/logo/LogoCreatorPresets.h"
#include "game/identity/logo/LogoSettings.h"

namespace vexa {

class LogoAssetManagement;
class LogoView;

/// Where the logo editor's records come from, and where they go.
class LogoDataManagement : public Component {
  COMPONENT(LogoDataManagement)

 public:
  /// Loads the player's own record as soon as the lists are ready.
  void Construct(const LogoSettings& settings, Ref<LogoView> view, Ref<LogoCreatorPresets> presets,
                 std::shared_ptr<LogoAssetManagement> assets);

  /// Writes the record at once, and the picture at the end of the frame.
  void SaveLogoData();
  void ImportNullData() { DataReady.Raise(std::nullopt); }
  /// Keeps the name.
  void ImportRandomData();

  /// None: show the defaults.
  Event<std::optional<LogoDataObject>> DataReady;

 private:
  void Initialize();
  bool FitsTheLists(const LogoDataObject& record) const;
  Task SavePicture();

  LogoSettings _logoSettings;
  Ref<LogoView> _logoView;
  Ref<LogoCreatorPresets> _logoCreatorPresets;
  std::shared_ptr<LogoAssetManagement> _logoAssetManagement;
};

}  // namespace vexa
