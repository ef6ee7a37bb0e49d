#pragma once

#include "game/Engine.h"

namespace vexa {

/// A team's shirt design. Its JSON text names cached pictures, so the fields and their order never change.
struct TShirtDataObject {
  /// True: this is no team's design, and `playerID` picks a stock shirt.
  bool random = false;
  int playerID = 0;

  // Positions in the texture lists, unchecked.
  int DetailIndex = 0;
  int ShapeAIndex = 0;
  int ShapeBIndex = 0;

  float LogoScale = 0;
  float LogoPositionX = 0;
  float LogoPositionY = 0;
  float DetailScale = 0;
  float DetailOffsetX = 0;
  float DetailOffsetY = 0;
  float ShapeAScale = 0;
  float ShapeAOffsetX = 0;
  float ShapeAOffsetY = 0;
  float ShapeBScale = 0;
  float ShapeBOffsetX = 0;
  float ShapeBOffsetY = 0;

  // Levels on the colour ramp of the team's logo.
  std::uint8_t DetailColor = 0;
  std::uint8_t ShapeColor = 0;
  std::uint8_t CanvasColor = 0;
};
DESCRIBE(TShirtDataObject, random, playerID, DetailIndex, ShapeAIndex, ShapeBIndex, LogoScale, LogoPositionX,
         LogoPositionY, DetailScale, DetailOffsetX, DetailOffsetY, ShapeAScale, ShapeAOffsetX, ShapeAOffsetY,
         ShapeBScale, ShapeBOffsetX, ShapeBOffsetY, DetailColor, ShapeColor, CanvasColor)

/// Passes a record's fields on to whoever reads them. A shirt that can't be read counts as none: a club comes with many
/// a reply, and the rest of it is sound.
class VisitSparingShirts {
 public:
  explicit VisitSparingShirts(FieldVisitor visit) : visit_(visit) {}
  void operator()(std::string_view name, engine::Value field) const;

 private:
  FieldVisitor visit_;
};

}  // namespace vexa
