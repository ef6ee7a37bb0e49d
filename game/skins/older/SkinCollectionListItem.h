#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
class Toggle;
}  // namespace engine

namespace vexa {

class SkinFilter_Modal;

/// A collection's line in a filter list. No dialog lists collections at present.
class SkinCollectionListItem : public Component {
  COMPONENT(SkinCollectionListItem)

 public:
  void ToggleOn();

  int index = 0;
  Ref<SkinFilter_Modal> parent;
  std::string collectionName;
  Needed<Label> nameTxt;
  Needed<Toggle> radioButton;
};

}  // namespace vexa
