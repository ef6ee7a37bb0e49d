#include "engine/ui/PartProjection.h"

namespace engine {
namespace {

constexpr float kFarOff = 1 << 20;
constexpr float kTolerance = 0.001f;
/// From this width on, in pixels, a line keeps a whole one when it is snapped.
constexpr float kHairline = 0.5f;

Vec2 HalfOf(PixelSize size) { return Vec2(size.width, size.height) / 2.f; }

/// Rounds halves down, like the rasteriser, and alike for values that differ only by arithmetic's errors.
Vec2 NearestCorner(Vec2 pixel) { return glm::floor(pixel + 0.49f); }

/// The upright box around points in a target's pixels.
class Extent {
 public:
  void Add(Vec2 point) {
    min_ = glm::min(min_, point);
    max_ = glm::max(max_, point);
  }
  /// For a shape that reaches behind the camera, and may fall anywhere.
  void AddEverything() {
    min_ = Vec2(-kFarOff);
    max_ = Vec2(kFarOff);
  }

  Vec2 Size() const { return max_ - min_; }
  Vec2 Center() const { return (min_ + max_) / 2.f; }
  PixelBox Touched() const { return Box(glm::floor(min_), glm::ceil(max_)); }
  PixelBox Rounded() const { return Box(NearestCorner(min_), NearestCorner(max_)); }

 private:
  static PixelBox Box(Vec2 min, Vec2 max) {
    const glm::ivec4 box = glm::clamp(Vec4(min, max), -kFarOff, kFarOff);
    return {box.x, box.y, box.z, box.w};
  }

  Vec2 min_{kFarOff};
  Vec2 max_{-kFarOff};
};

/// A line thinner than a pixel, which rounding would take away, gets the pixel in which its middle lies.
Extent KeepHairline(const GraphicPart& part, const Mat4& toClip, Vec2 half, std::vector<Vec2>& pixels) {
  const auto exact = [&](std::size_t vertex) {
    const Vec4 clip = toClip * Vec4(part.vertices[vertex].position, 1);
    return (Vec2(clip) / clip.w + 1.f) * half;
  };
  Extent line, kept;
  for (std::size_t i = 0; i < pixels.size(); ++i) line.Add(exact(i));
  for (std::size_t i = 0; i < pixels.size(); ++i) {
    for (const int axis : {0, 1})
      if (line.Size()[axis] >= kHairline && line.Size()[axis] < 1)
        pixels[i][axis] = std::floor(line.Center()[axis]) + (exact(i)[axis] > line.Center()[axis] ? 1 : 0);
    kept.Add(pixels[i]);
  }
  return kept;
}

bool FacesCamera(const Mat4& toClip) { return toClip[0].w == 0 && toClip[1].w == 0; }

bool IsNeitherTurnedNorScaled(const Mat4& toClip, Vec2 halfTarget, float pixelsPerUnit) {
  const Vec4 axes = Vec4(Vec2(toClip[0]) * halfTarget, Vec2(toClip[1]) * halfTarget) / (toClip[3].w * pixelsPerUnit);
  return FacesCamera(toClip) && glm::all(glm::lessThan(glm::abs(glm::abs(axes) - Vec4(1, 0, 0, 1)), Vec4(kTolerance)));
}

}  // namespace

PixelBox PartProjection::BoxAround(const Rect& rect, const Mat4& toClip, PixelSize target) {
  if (rect.IsEmpty()) return {};
  Extent extent;
  for (const Vec2& corner : {rect.min, rect.max, Vec2(rect.min.x, rect.max.y), Vec2(rect.max.x, rect.min.y)}) {
    const Vec4 clip = toClip * Vec4(corner, 0, 1);
    clip.w > 0 ? extent.Add((Vec2(clip) / clip.w + 1.f) * HalfOf(target)) : extent.AddEverything();
  }
  return extent.Rounded();
}

void PartProjection::Project(const GraphicPart& part, const Mat4& toClip, PixelSize target, float pixelsPerUnit) {
  part_ = &part;
  vertices_.resize(part.vertices.size());
  pixels_.resize(part.vertices.size());
  const Vec2 half = HalfOf(target);
  const bool facesCamera = FacesCamera(toClip);
  isSnapped_ = part.snapsToPixels && IsNeitherTurnedNorScaled(toClip, half, pixelsPerUnit);
  const bool snapsOrigin = part.snapsOrigin && IsNeitherTurnedNorScaled(toClip, half, pixelsPerUnit);
  const Vec2 origin = snapsOrigin ? (Vec2(toClip[3]) / toClip[3].w + 1.f) * half : Vec2(0);
  const Vec2 shift = NearestCorner(origin) - origin;

  Extent extent;
  for (std::size_t i = 0; i < vertices_.size(); ++i) {
    const Vec4 clip = vertices_[i].position = toClip * Vec4(part.vertices[i].position, 1);
    if (!(clip.w > 0)) {
      extent.AddEverything();
      continue;
    }
    const Vec3 divided = Vec3(clip) / clip.w;
    const Vec2 exact = (Vec2(divided) + 1.f) * half;
    extent.Add(pixels_[i] = isSnapped_ ? NearestCorner(exact) : exact + shift);
    // Without perspective across it, a w of 1 draws the same and lets the software renderer take its short cuts.
    if (facesCamera) vertices_[i].position = Vec4(pixels_[i] / half - 1.f, divided.z, 1);
  }
  if (isSnapped_ && std::min(extent.Size().x, extent.Size().y) <= 0) {
    extent = KeepHairline(part, toClip, half, pixels_);
    for (std::size_t i = 0; i < vertices_.size(); ++i)
      vertices_[i].position = Vec4(pixels_[i] / half - 1.f, vertices_[i].position.z, 1);
  }
  bounds_ = extent.Touched();
}

bool PartProjection::Fills(const PixelBox& box) const {
  if (pixels_.size() != 4 || !std::ranges::equal(part_->indices, std::array{0u, 1u, 2u, 0u, 2u, 3u})) return false;
  const Vec2 bottomLeft = NearestCorner(pixels_[0]), topRight = NearestCorner(pixels_[2]);
  const bool isUpright = NearestCorner(pixels_[1]) == Vec2(bottomLeft.x, topRight.y) &&
                         NearestCorner(pixels_[3]) == Vec2(topRight.x, bottomLeft.y);
  Extent extent;
  extent.Add(bottomLeft);
  extent.Add(topRight);
  return isUpright && box.Within(extent.Rounded()) == box;
}

bool PartProjection::StaysInTexture() const {
  return std::ranges::all_of(part_->vertices, [](const GraphicVertex& vertex) {
    return std::min(vertex.uv.x, vertex.uv.y) >= -kTolerance && std::max(vertex.uv.x, vertex.uv.y) <= 1 + kTolerance;
  });
}

float PartProjection::Shrinkage(PixelSize texture) const {
  // The first triangle speaks for all: of a sliced picture it is a corner, which isn't stretched.
  const auto alongEdge = [&](int corner) {
    const std::uint32_t from = part_->indices[corner], to = part_->indices[corner + 1];
    const Vec2 texels = (part_->vertices[to].uv - part_->vertices[from].uv) * Vec2(texture.width, texture.height);
    return glm::length(texels) / std::max(glm::distance(pixels_[from], pixels_[to]), kTolerance);
  };
  return std::min(alongEdge(0), alongEdge(1));
}

std::span<const BatchList::Vertex> PartProjection::Finish(Vec2 uvOffset, Vec2 uvScale, Pixel tint, bool ignoresColor) {
  for (std::size_t i = 0; i < vertices_.size(); ++i) {
    const GraphicVertex& source = part_->vertices[i];
    BatchList::Vertex& vertex = vertices_[i];
    vertex.uv = uvOffset + source.uv * uvScale;
    vertex.color = Premultiplied(ignoresColor ? tint : source.color * tint);
    vertex.secondColor = source.secondColor.a == 0 ? Pixel{} : Premultiplied(source.secondColor * tint);
    vertex.parameters = source.parameters;
  }
  return vertices_;
}

}  // namespace engine
