#pragma once

#include <optional>
#include <vector>

#include "engine/draw/BillboardRenderer.h"

namespace engine {

/// A band through points. Its width, its colour and its sprite run from the first point to the last.
class LineRenderer : public BillboardRenderer {
  COMPONENT(LineRenderer)

 public:
  int PointCount() const { return static_cast<int>(points_.size()); }
  /// New points lie at the origin.
  void SetPointCount(int count) { points_.resize(std::max(count, 0)); }
  /// In the world, or with `worldSpace="false"` in the object's own space. Both throw past the end.
  Vec3 Point(int index) const { return points_.at(index); }
  void SetPoint(int index, Vec3 point) { points_.at(index) = point; }

  void SetWidth(float width, std::optional<float> endWidth = {});
  void SetColor(Color color, std::optional<Color> endColor = {});

  void SumUp(FrameSum& sum) override;

 private:
  bool IsEmpty() const override { return points_.size() < 2; }
  void Build(BillboardMesh& mesh) const override;

  std::vector<Vec3> points_;
  bool worldSpace_ = true;
  float width_ = 1;
  std::optional<float> endWidth_;
  Color color_;
  std::optional<Color> endColor_;
};

}  // namespace engine
