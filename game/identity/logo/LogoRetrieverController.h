#pragma once

#include <memory>
#include <optional>

#include "engine/assets/Template.h"
#include "game/identity/logo/LogoSettings.h"

namespace vexa {

class LogoAssetManagement;
class LogoOffscreenView;

/// Draws logos for one owner, past the queue and the caches, and also tells their colour ramps.
class LogoRetrieverController : public Component {
  COMPONENT(LogoRetrieverController)

 public:
  using OnLogo = Callback<void(const Ref<Texture>& image, const Ref<Texture>& ramp)>;

  /// Calls back at the end of the frame; for a text that can't be drawn, with "Missing logo" and the first colour.
  /// Without a text it calls back at once, with the player's own logo from the device.
  void GetLogo(OnLogo callback, std::optional<std::string> json = std::nullopt);
  Ref<Texture> GetLogoFromDisk() const { return GetPlayerLogo(); }
  Ref<Texture> GetPlayerLogo() const;
  Ref<Texture> GetPlayerRamp() const;
  /// Destroys its object. Whoever still waits is never called.
  void CleanUp();

 private:
  void Wake() override;
  Task ParseData(std::string json, OnLogo callback);

  LogoSettings _logoSettings;
  Needed<Template> textTemplate, offscreenViewTemplate;

  std::shared_ptr<LogoAssetManagement> _logoAssetManagement;
  Ref<LogoOffscreenView> _logoOffscreenView;
};

}  // namespace vexa
