#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class TutorialTypeData;

ENUM(TutorialTypes, None, TutorialModal, TutorialTextBox, TutorialTextBoxSlim, AutoComplete);

/// Says which kind of guidance a step shows.
class TutorialType : public Component {
  COMPONENT(TutorialType)

 public:
  /// The component of that kind on the same object.
  Ref<TutorialTypeData> GetTypeData() const;

  TutorialTypes Type = TutorialTypes::None;
};

}  // namespace vexa
