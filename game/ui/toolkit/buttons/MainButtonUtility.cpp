/*
 * Gives a button one of two looks, lit or grey. All the pointer handlers end in `Show`, which sets
 * the colours from its one argument and remembers nothing, so a click on a lit button changes
 * nothing.
 */
#include "game/ui/toolkit/buttons/MainButtonUtility.h"

namespace vexa {
namespace {

constexpr Color kMidGrey{0.5f, 0.5f, 0.5f, 1};
/// As a share of the title's font size.
constexpr float kLitOutline = 0.1f;

void Paint(const Ref<Graphic>& part, Color color) {
  if (part) part->SetColor(color);
}

}  // namespace

DESCRIBE_COMPONENT(MainButtonUtility, Component, outlineGlow, Glow, BGImage, Title, Details, customColor, isTextBlack)

void MainButtonUtility::Show(bool lit) {
  Paint(outlineGlow, lit ? customColor : kMidGrey);
  Paint(Glow, lit ? customColor : kMidGrey);
  Paint(BGImage, lit ? Color::White() : kMidGrey);
  // A title at font size 40 gets an outline of 4 while lit, and none otherwise.
  if (Title) Title->SetOutline(lit ? kLitOutline * Title->FontSize() : 0, lit ? customColor : Color::Black());
  if (!isTextBlack) return;
  Paint(Title, lit ? Color::Black() : Color::White());
  Paint(Details, lit ? Color::Black() : Color::White());
}

}  // namespace vexa
