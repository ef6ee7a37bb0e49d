#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace engine {

class Sprite;

/// Shows a sprite over its rectangle, or plain colour without one. A sprite with a border is drawn in nine slices,
/// of which the corners keep their size. With a border along one axis only, as a pill has, its ends keep their shape.
class Image : public Graphic, public LayoutSource {
  COMPONENT(Image)

 public:
  /// How the picture grows with the fill amount. A straight fill uncovers a plain sprite and stretches a sliced one,
  /// so that a bar keeps its rounded end.
  MEMBER_ENUM(FillMethod, LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise, CounterClockwise);
  /// Horizontal runs from left to right, Vertical from top to bottom.
  MEMBER_ENUM(Gradient, None, Horizontal, Vertical);

  const Ref<Sprite>& GetSprite() const { return sprite_; }
  void SetSprite(Ref<Sprite> sprite);
  /// Fits the sprite into the rectangle, at the pivot, and doesn't stretch it.
  void SetPreserveAspect(bool preserveAspect);
  void SetFlipped(bool flipX, bool flipY);

  /// Kept within 0 to 1.
  float FillAmount() const { return fillAmount_; }
  void SetFillAmount(float amount);
  /// A round fill begins at `startAngle`, in degrees clockwise from the top.
  void SetFillMethod(FillMethod method, float startAngle = 0);

  /// The two colours multiply the image's own.
  void SetGradient(Gradient gradient, Color from, Color to);

  /// Above 0, the image is hit only where it is drawn and its sprite is at least this opaque.
  void SetMinHitAlpha(float alpha) { minHitAlpha_ = alpha; }
  bool Covers(Vec2 localPoint) override;

  float PreferredWidth() override { return PreferredSize().x; }
  float PreferredHeight() override { return PreferredSize().y; }
  void FieldsChanged() override;

 private:
  // Layouts ask only an image that is enabled.
  void Enable() override { Layout::Invalidate(GetObject()); }
  void Disable() override { Layout::Invalidate(GetObject()); }
  void BuildMesh(GraphicMesh& mesh) override;

  Vec2 PreferredSize() const;
  bool IsSliced() const;
  Rect PictureRect() const;
  Rect FilledPart(Rect whole) const;
  void AddSlices(GraphicMesh& mesh, Rect rect);
  void Paint(GraphicMesh& mesh, Rect whole) const;

  Optional<Sprite> sprite_;
  bool preserveAspect_ = false;
  bool flipX_ = false;
  bool flipY_ = false;
  /// Draws a sliced sprite's border larger or smaller than it is.
  float borderScale_ = 1;
  float fillAmount_ = 1;
  FillMethod fillMethod_ = FillMethod::LeftToRight;
  float fillStartAngle_ = 0;
  Gradient gradient_ = Gradient::None;
  Color gradientFrom_;
  Color gradientTo_;
  float minHitAlpha_ = 0;
};

}  // namespace engine
