#pragma once

#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/View.h"

namespace engine {

class Camera;

/// Draws the graphics on and below its object in tree order, and sizes its object to what its camera draws into.
/// Disabled, it shows nothing and takes no input, while all below it lives on.
///
/// Its camera is the one it is given, or else the one on its own object. A canvas without one lies above all cameras
/// on the screen, unless it stands below another canvas: then it is a part of that one, which can be turned off alone
/// or, with a sort order, drawn later and outside the masks above it.
class Canvas : public Component, public Drawn {
  COMPONENT(Canvas)

 public:
  /// How many pixels a unit is: so many that all of the reference size fits, that its width does, that its height
  /// does, or `scaleFactor`.
  MEMBER_ENUM(Scaling, Expand, MatchWidth, MatchHeight, Fixed);

  /// The nearest canvas on or above an object.
  static Ref<Canvas> Of(const Object& object) { return object.GetInParents<Canvas>(); }
  /// The canvases that a camera draws, in order, without those drawn as a part of another. Null asks for those
  /// without a camera.
  static std::vector<Canvas*> ShownBy(const Camera* camera);
  /// The canvas that a camera faces, shown or not; null when it has none.
  static const Canvas* FirstOf(const Camera* camera);
  /// Sizes every canvas anew, after a target has changed.
  static void FitAll();

  /// Of a part, these answer for the canvas it is a part of.
  Ref<Camera> GetCamera() const;
  bool BelongsTo(const Camera* camera) const;
  PixelSize TargetSize() const;
  /// Pixels a unit.
  float ScaleFactor() const;
  View GetView() const;
  /// How an object on it is seen: as the canvas is, or through the camera of a stage above the object.
  View ViewOf(const Object& object) const;

  void SetCamera(Ref<Camera> camera);
  Scaling GetScaling() const { return scaling_; }
  void SetScaling(Scaling scaling);
  /// Makes the scaling Fixed.
  void SetScaleFactor(float pixelsPerUnit);
  /// A camera draws its canvases by rising sort order.
  int SortOrder() const { return sortOrder_; }
  void SetSortOrder(int order) { sortOrder_ = order; }

  /// Active, and enabled like every canvas that it is a part of.
  bool IsShown() const;
  /// Whether the canvas above it leaves it out, because it has a camera or a sort order of its own.
  bool IsDrawnApart() const { return sortOrder_ != 0 || !Outer(); }

  /// Where a screen point lies in the own coordinates of an object on this canvas; none when it is seen edge-on.
  std::optional<Vec2> ScreenToLocal(Vec2 screenPoint, const Object& object) const;
  Vec2 WorldToScreen(Vec3 point) const { return GetView().WorldToScreen(point); }

  void FieldsChanged() override { Fit(); }
  void SumUp(FrameSum& sum) override;

 private:
  void Wake() override;
  void Destroyed() override;
  void ParentChanged() override { Fit(); }

  Ref<Camera> OwnCamera() const;
  /// The canvas that it is a part of, or null.
  const Canvas* Outer() const;
  const Canvas& Root() const;
  void Fit();

  Optional<Camera> camera_;
  Scaling scaling_ = Scaling::Expand;
  Vec2 referenceSize_{1280, 720};
  float scaleFactor_ = 1;
  int sortOrder_ = 0;
};

}  // namespace engine
