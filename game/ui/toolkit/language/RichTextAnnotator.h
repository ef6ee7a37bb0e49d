#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Wraps the label on its object in tags from its first decimal point on, in the language's form, to set the decimals
/// of a figure apart.
class RichTextAnnotator : public Component {
  COMPONENT(RichTextAnnotator)

 public:
  /// Call it once after each new text.
  void Annotate();

 private:
  void Start() override;

  bool annotateAfterSeparator = false;
  bool annotateOnStart = false;
  /// What stands inside the tags: "b", "size=80%".
  std::vector<std::string> richTextAnnotations;
};

}  // namespace vexa
