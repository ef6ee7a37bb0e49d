#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Gives the mesh renderer on its object the shape of a tactic card as large as the object: a thin slab with cut
/// corners. Both faces show the whole picture, and the edge the picture's border.
class CardSlab : public Component {
  COMPONENT(CardSlab)

 public:
  MEMBER_ENUM(Part, Whole, Faces, Edge);

 private:
  void Wake() override;

  Part part = Part::Whole;
  float thickness = 8;
  /// How much of each side a corner takes.
  float cut = 10;
};

}  // namespace vexa
