#include "game/economy/crates/CrateShowcase.h"

#include "game/economy/crates/Crate.h"

namespace vexa {

DESCRIBE_COMPONENT(CrateShowcase, Component, crates, OpenAll, CloseAll)

void CrateShowcase::OpenAll() {
  for (const Ref<Crate>& crate : crates) crate->Open();
}

void CrateShowcase::CloseAll() {
  for (const Ref<Crate>& crate : crates) crate->Close();
}

}  // namespace vexa
