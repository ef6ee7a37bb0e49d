#pragma once

#include "game/economy/lists/FilterDialog.h"

namespace engine {
class InputField;
}  // namespace engine

namespace vexa {

/// Asks for a part of the name alone. `SkinFilterMore_Modal` has taken its place.
class SkinFilterName_Modal : public FilterDialog {
  COMPONENT(SkinFilterName_Modal)

 public:
  void Init(Answer callback, std::string oldName);
  void ClearName();

 private:
  Choice Chosen() const override;

  Needed<InputField> inputField;
};

}  // namespace vexa
