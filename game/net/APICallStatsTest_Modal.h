#pragma once

#include "game/Engine.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Label;
}

namespace vexa {

/// For developers: this run's requests, grouped by how long they took.
class APICallStatsTest_Modal : public Modal {
  COMPONENT(APICallStatsTest_Modal)

 private:
  void Start() override;

  Needed<Label> countList, overview;
};

}  // namespace vexa
