#include "game/economy/crates/CrateTriggers.h"

#include "game/economy/crates/Crate.h"

namespace vexa {

DESCRIBE_COMPONENT(CrateTriggers, Component, Open, Close)

void CrateTriggers::Open() {
  for (const Ref<Crate>& crate : GetObject().GetAllBelow<Crate>()) crate->Open();
}

void CrateTriggers::Close() {
  for (const Ref<Crate>& crate : GetObject().GetAllBelow<Crate>()) crate->Close();
}

}  // namespace vexa
