#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Material.h"
#include "game/Engine.h"

namespace vexa {

/// The gloves that the first-person hands can wear.
class SOGloveSkinSet : public Component {
  COMPONENT(SOGloveSkinSet)

 public:
  /// Throws for an id outside the set.
  Ref<Material> Get(int id) const { return _gloveSkins.at(id); }
  int GetRandomId() const;

 private:
  std::vector<Needed<Material>> _gloveSkins;
};

}  // namespace vexa
