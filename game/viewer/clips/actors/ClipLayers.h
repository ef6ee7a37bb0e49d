#pragma once

namespace vexa {

/// What the clips' rays and cameras tell apart. The first-person hands lie on 27.
struct ClipLayers {
  /// A map as it is drawn, down to its door frames. It stops sight and shots.
  static constexpr int kPicture = 23;
  /// Soldiers' bodies and weapons, smoke and fire: seen, but in no ray's way.
  static constexpr int kBodies = 24;
  /// A map as people, bodies and the bomb meet it: plainer, and a little wider.
  static constexpr int kScenery = 25;
  /// The actors' capsules.
  static constexpr int kActors = 26;
};

}  // namespace vexa
