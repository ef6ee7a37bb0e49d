#pragma once

#include <span>
#include <vector>

#include "game/character/rig/MatcapProvider.h"

namespace vexa {

/// Stands on a character's root, and lights all of him with one sphere map.
class MatcapReceiverController : public Component {
  COMPONENT(MatcapReceiverController)

 public:
  /// Only once his shirt has its picture: he gets materials of his own, which a shirt on its way wouldn't reach.
  void SetMatcapTexture(const Ref<Texture>& texture);

  /// One that is listed already is logged and stays listed once.
  void AddMatcapProvider(const Ref<MatcapProvider>& provider);
  void AddMatcapProviders(std::span<const Ref<MatcapProvider>> providers);
  bool HasMatcapProvider(const Ref<MatcapProvider>& provider) const;
  void RemoveMatcapProvider(const Ref<MatcapProvider>& provider) { std::erase(_matcapProviders, provider); }

 private:
  void Wake() override;

  std::vector<Optional<MatcapProvider>> _matcapProviders;
};

}  // namespace vexa
