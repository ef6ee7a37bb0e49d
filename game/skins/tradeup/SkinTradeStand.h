#pragma once

#include <map>
#include <vector>

#include "engine/core/Component.h"
#include "game/skins/Skin.h"

namespace engine {
class Material;
}  // namespace engine

namespace vexa {

/// The case in which the skins chosen for a trade lie in 3D, one in each slot's recess.
class SkinTradeStand : public Component {
  COMPONENT(SkinTradeStand)

 public:
  /// Empties the slot, and lays the skin there when its material has come, unless the slot has changed by then.
  void Show(int slot, const Skin& skin);
  void Clear();
  /// None while the slot is empty or waits.
  Ref<Object> ModelIn(int slot) const { return slots.contains(slot) ? slots.at(slot).model : nullptr; }

 private:
  struct Slot {
    int skinId = 0;
    Ref<Object> model = {};
  };

  void Spawn(int slot, const Skin& skin, const Ref<Material>& material);

  std::vector<Needed<Object>> pistolSpawnPoints, riflesAndSubsSpawnPoints, knifesAndGlovesSpawnPoints;
  std::map<int, Slot> slots;
};

}  // namespace vexa
