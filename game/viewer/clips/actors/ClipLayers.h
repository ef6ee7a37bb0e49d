#pragma once

namespace vexa {

/// What the clips' rays and cameras tell apart. A map's picture lies on 23, and the first-person hands on 27.
struct ClipLayers {
  /// Soldiers' bodies and weapons, smoke and fire: seen, but in no ray's way.
  static constexpr int kBodies = 24;
  static constexpr int kScenery = 25;
  /// The actors' capsules.
  static constexpr int kActors = 26;
};

}  // namespace vexa
