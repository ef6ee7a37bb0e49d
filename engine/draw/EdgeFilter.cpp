#include "engine/draw/EdgeFilter.h"

#include <GLES3/gl3.h>

#include "engine/core/ParallelFor.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Shader.h"

namespace engine {
namespace {

/// Lightness runs from 0 to 1020; a smaller step is no edge.
constexpr int kLeastRise = 56;
/// How far a stair is followed to each side.
constexpr int kLongestReach = 16;
/// The pixels just outside an edge change too, and the outermost of a box are only read.
constexpr int kMargin = 2;

/// Red and blue count alike, since they may be swapped.
int Lightness(Pixel pixel) { return pixel.r + 2 * pixel.g + pixel.b; }

/// The edge between one pixel and a neighbour, which runs on as one stair of a slope.
struct Stair {
  struct End {
    int reach = 0;
    /// Whether the neighbour's side takes over there, so that the true edge cuts through the pixel's own row.
    bool cutsIn = false;
  };

  /// `along` and `across` are steps through the picture's array; `room` is how many can be taken along.
  End Follow(std::ptrdiff_t along, int room) const {
    const int own = Lightness(*pixel), other = Lightness(pixel[across]);
    const int rise = other - own;
    for (int reach = 1; reach <= std::min(room, kLongestReach); ++reach) {
      const Pixel* further = pixel + reach * along;
      const int change = Lightness(*further) + Lightness(further[across]) - own - other;
      if (2 * std::abs(change) > std::abs(rise)) return {reach, change * rise > 0};
    }
    return {kLongestReach, false};
  }

  /// How much of the pixel lies beyond the true edge: the more, the nearer an end that cuts in.
  float Share(std::ptrdiff_t along, int roomBack, int roomAhead) const {
    const End back = Follow(-along, roomBack), ahead = Follow(along, roomAhead);
    const int length = back.reach + ahead.reach - 1;
    const auto shareFrom = [&](End end) {
      if (!end.cutsIn) return 0.f;
      return length == 1 ? 0.125f : std::max(0.5f - (end.reach - 0.5f) / length, 0.f);
    };
    return shareFrom(back) + shareFrom(ahead);
  }

  const Pixel* pixel;
  std::ptrdiff_t across;
};

/// For a pixel that has all four neighbours.
Pixel Smoothed(const Pixel* pixel, glm::ivec2 place, PixelSize size) {
  const std::ptrdiff_t row = size.width;
  const int leastAlpha = std::min({pixel->a, pixel[-1].a, pixel[1].a, pixel[-row].a, pixel[row].a});
  if (leastAlpha == 255) return *pixel;

  const auto riseTo = [&](std::ptrdiff_t step) { return std::abs(Lightness(pixel[step]) - Lightness(*pixel)); };
  const int left = riseTo(-1), right = riseTo(1), up = riseTo(-row), down = riseTo(row);
  if (std::max({left, right, up, down}) < kLeastRise) return *pixel;

  // A pixel at a stair's corner lies on two edges; the longer one knows the slope.
  const Stair upright{pixel, left > right ? -1 : 1}, level{pixel, up > down ? -row : row};
  const float sideways =
      std::max(left, right) < kLeastRise ? 0 : upright.Share(row, place.y, size.height - 1 - place.y);
  const float upOrDown = std::max(up, down) < kLeastRise ? 0 : level.Share(1, place.x, size.width - 1 - place.x);
  const Pixel neighbour = pixel[sideways > upOrDown ? upright.across : level.across];
  const float uncovered = std::min((255 - leastAlpha) / 64.f, 1.f);
  return ToPixel(Lerp(ToColor(*pixel), ToColor(neighbour), std::max(sideways, upOrDown) * uncovered));
}

Bitmap Smoothed(const Bitmap& jagged) {
  const PixelSize size = jagged.Size();
  Bitmap smooth = jagged;
  ParallelFor(size.height, [&](int y) {
    const Pixel* from = &jagged.Pixels()[y * size.width];
    Pixel* to = &smooth.At(0, y);
    if (y > 0 && y < size.height - 1)
      for (int x = 1; x < size.width - 1; ++x) to[x] = Smoothed(from + x, {x, y}, size);
    for (int x = 0; x < size.width; ++x) to[x].a = 255;
  });
  return smooth;
}

}  // namespace

void EdgeFilter::Include(PixelBox box) {
  if (box.IsEmpty()) return;
  box = {box.left - kMargin, box.top - kMargin, box.right + kMargin, box.bottom + kMargin};
  const auto overlaps = [&](const PixelBox& other) { return other.Overlaps(box); };
  for (auto other = boxes_.begin(); (other = std::ranges::find_if(boxes_, overlaps)) != boxes_.end();) {
    box = box.With(*other);
    boxes_.erase(other);
  }
  boxes_.push_back(box);
}

void EdgeFilter::MarkSolids(RenderTexture& target) const {
  if (boxes_.empty()) return;
  const Ref<Material> mark = Make<Material>(Shader::Load("edge-mark"));
  mark->SetState({.depthTest = DepthTest::Hidden, .writesDepth = false, .cull = Cull::None});
  if (!mark->Use()) return;
  target.BeginDrawing();
  glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_TRUE);
  for (const PixelBox& box : boxes_) {
    Device::Get().ClipTo(box);
    Device::Get().DrawWholeTarget();
  }
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
}

void EdgeFilter::Apply(RenderTexture& target) const {
  for (const PixelBox& box : boxes_) target.Rework(box, [](const Bitmap& jagged) { return Smoothed(jagged); });
}

}  // namespace engine
