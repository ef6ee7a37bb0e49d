#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

/// What the entries of a filter dialog's name and type lists share.
class SkinFilterListItem : public Component {
  COMPONENT(SkinFilterListItem)

 public:
  void ToggleOn() { radioButton->SetOn(true); }

  int index = 0;
  Ref<Modal> parent;
  Needed<Label> nameTxt;
  Needed<Toggle> radioButton;
};

}  // namespace vexa
