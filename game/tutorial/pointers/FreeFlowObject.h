#pragma once

#include <string>

#include "engine/ui/CanvasGroup.h"
#include "game/Engine.h"

namespace vexa {

/// The base of the pointers with which a page shows a hint. They know nothing of the hints themselves.
class FreeFlowObject : public Component {
  COMPONENT(FreeFlowObject)

 public:
  virtual void Activate() { SetHidden(false); }
  virtual void Deactivate() { SetHidden(true); }

  /// A note in the page's template: the hint that it is there for.
  std::string FreeFlowTitle;
  bool IsHidden = true;

 private:
  void SetHidden(bool hidden);

  Needed<CanvasGroup> group;
};

}  // namespace vexa
