#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class Crate;

/// Opens and closes the crates of its list together.
class CrateShowcase : public Component {
  COMPONENT(CrateShowcase)

 public:
  void OpenAll();
  void CloseAll();

 private:
  std::vector<Needed<Crate>> crates;
};

}  // namespace vexa
