#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

/// Beside each list of a page: keeps in the page's options how far it was scrolled, so that a player who comes back
/// finds it as he left it.
class KeptPlace : public Component {
  COMPONENT(KeptPlace)

 private:
  void Start() override;
  void Update() override;
  void Disable() override;
  void ComeBack();

  PageOptions options;
  std::string key;
  /// From then on it's the player who scrolls.
  bool hasLoaded = false;
};

}  // namespace vexa
