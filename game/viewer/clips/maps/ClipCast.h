#pragma once

#include "engine/assets/Template.h"
#include "game/viewer/clips/maps/ClipScreen.h"

namespace vexa {

class Actor;

/// A map's ten actors, whom all its encounters borrow, and the putting back of what a clip did to them. Its object
/// holds them and all that a clip makes or takes out of them, so everything goes with the map.
class ClipCast : public Component {
  COMPONENT(ClipCast)

 public:
  static constexpr int kActorsASide = 5;

  void Spawn(const Template& counterTerrorist, const Template& terrorist);
  /// Takes a camera or a ragdoll out of its actor until the restore.
  void Detach(Object& thing);
  /// Begins the restore, which is spread over a few seconds.
  void TriggerSetBack();
  /// Does at once what is left of it.
  void FinishSetBack();

  std::vector<Ref<Actor>> spawnedActorsCT, spawnedActorsT;
  ClipScreen screen;

 private:
  struct Detached {
    Ref<Object> thing, parent;
  };

  Task SetThingsBack();
  static void PutBack(const Detached& detached);
  void PutAway(int index);

  std::vector<Detached> thingsToFit;
  TaskHandle restoring;
};

}  // namespace vexa
