#pragma once

#include <span>
#include <vector>

#include "engine/draw/text/TextLayout.h"
#include "engine/ui/CharacterQuad.h"
#include "engine/ui/GraphicMesh.h"

namespace engine {

/// Turns a label's laid-out text into triangles.
struct LabelMesh {
  const TextLayout& layout;
  const std::vector<TextStyle>& styles;
  Vec2 origin;  ///< The box's lower left corner in the label's own space.
  Color color;
  float opacity;
  float outline;
  Color outlineColor;
  bool shadow;

  /// Each character as it is drawn when nobody moves it.
  std::vector<CharacterQuad> Characters() const;

  /// Fills `mesh`, with the characters as `edited` has them unless that is empty. False when a glyph is still missing.
  bool Build(GraphicMesh& mesh, std::span<const CharacterQuad> edited) const;
};

}  // namespace engine
