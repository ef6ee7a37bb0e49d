#pragma once

#include "engine/core/Json.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// Tells, on the page itself, why the server didn't take a name, a logo or a shirt.
class KitRefusalNotice : public Component {
  COMPONENT(KitRefusalNotice)

 public:
  /// Also takes the load screen away.
  void Show(const Json& reply);
  void Hide() { SetActive(false); }

 private:
  Task HideLater();

  Needed<Label> reasonTxt;
};

}  // namespace vexa
