#include "engine/draw/EdgeFilter.h"

#include <bit>

#include "engine/core/ParallelFor.h"
#include "engine/draw/RenderTexture.h"

namespace engine {
namespace {

/// Lightness runs from 0 to 1020, and opacity adds to it; a smaller step is no edge.
constexpr int kLeastRise = 56;
/// How far a stair is followed to each side.
constexpr int kLongestReach = 16;
/// The pixels just outside an edge change too, and the outermost of a box are only read.
constexpr int kMargin = 2;

/// Each box costs a round trip to the device, so that more than these are slower than one around them all.
constexpr std::size_t kMostBoxes = 8;

using Lightness = std::int16_t;

/// The edge between one pixel and a neighbour, which runs on as one stair of a slope.
struct Stair {
  struct End {
    int reach = 0;
    /// Whether the neighbour's side takes over there, so that the true edge cuts through the pixel's own row.
    bool cutsIn = false;
  };

  /// `along` and `across` are steps through the picture's array; `room` is how many can be taken along.
  End Follow(std::ptrdiff_t along, int room) const {
    const int own = *pixel, other = pixel[across];
    const int rise = other - own;
    for (int reach = 1; reach <= std::min(room, kLongestReach); ++reach) {
      const Lightness* further = pixel + reach * along;
      const int change = *further + further[across] - own - other;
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

  const Lightness* pixel;
  std::ptrdiff_t across;
};

/// Smooths one picture. Few of its pixels lie on an edge, so those are first found in loops that run on vectors.
class Smoother {
 public:
  explicit Smoother(const Bitmap& jagged)
      : size_(jagged.Size()), pixels_(jagged.Pixels().data()), lightness_(jagged.Pixels().size()) {}

  Bitmap Run() {
    Bitmap smooth(size_.width, size_.height);
    ParallelFor(size_.height, [&](int y) { ReadRow(y, &smooth.At(0, y)); });
    ParallelForBatches(std::max(size_.height - 2, 0), [&](int begin, int end) {
      std::string isOnEdge(size_.width, false);  // for its quick search
      for (int y = begin + 1; y <= end; ++y) {
        FindEdges(y, isOnEdge.data());
        for (auto x = isOnEdge.find(true); x != std::string::npos; x = isOnEdge.find(true, x + 1))
          SmoothPixel({x, y}, smooth);
      }
    });
    return smooth;
  }

 private:
  void ReadRow(int y, Pixel* copy) {
    const int width = size_.width;
    const Pixel* row = pixels_ + y * width;
    Lightness* lightness = &lightness_[y * width];
    for (int x = 0; x < width; ++x) {
      const auto bits = std::bit_cast<std::uint32_t>(row[x]);
      // Red and blue count alike, since they may be swapped.
      lightness[x] = (bits & 255) + 2 * (bits >> 8 & 255) + (bits >> 16 & 255) + (bits >> 24);
      copy[x] = row[x];
    }
  }

  void FindEdges(int y, char* isOnEdge) const {
    const int width = size_.width;
    const Lightness* row = &lightness_[y * width];
    for (int x = 1; x < width - 1; ++x) {
      const Lightness most = std::max(std::max(row[x - 1], row[x + 1]), std::max(row[x - width], row[x + width]));
      const Lightness least = std::min(std::min(row[x - 1], row[x + 1]), std::min(row[x - width], row[x + width]));
      isOnEdge[x] = std::max<Lightness>(most - row[x], row[x] - least) >= kLeastRise;
    }
  }

  /// For a pixel that has all four neighbours.
  void SmoothPixel(glm::ivec2 place, Bitmap& smooth) const {
    const std::ptrdiff_t row = size_.width, index = place.y * row + place.x;
    const Lightness* own = &lightness_[index];
    const auto riseTo = [&](std::ptrdiff_t step) { return std::abs(own[step] - *own); };
    const int left = riseTo(-1), right = riseTo(1), up = riseTo(-row), down = riseTo(row);
    // A pixel at a stair's corner lies on two edges; the longer one knows the slope.
    const Stair upright{own, left > right ? -1 : 1}, level{own, up > down ? -row : row};
    const float sideways =
        std::max(left, right) < kLeastRise ? 0 : upright.Share(row, place.y, size_.height - 1 - place.y);
    const float upOrDown = std::max(up, down) < kLeastRise ? 0 : level.Share(1, place.x, size_.width - 1 - place.x);
    const Pixel neighbour = pixels_[index + (sideways > upOrDown ? upright.across : level.across)];

    smooth.Pixels()[index] = ToPixel(Lerp(ToColor(pixels_[index]), ToColor(neighbour), std::max(sideways, upOrDown)));
  }

  const PixelSize size_;
  const Pixel* const pixels_;
  std::vector<Lightness> lightness_;
};

}  // namespace

void EdgeFilter::Include(PixelBox box) {
  if (box.IsEmpty()) return;
  box = box.Grown(kMargin);
  const bool joinsAll = boxes_.size() == kMostBoxes;
  const auto joins = [&](const PixelBox& other) { return joinsAll || other.Overlaps(box); };
  for (auto other = boxes_.begin(); (other = std::ranges::find_if(boxes_, joins)) != boxes_.end();) {
    box = box.With(*other);
    boxes_.erase(other);
  }
  boxes_.push_back(box);
}

void EdgeFilter::Apply(RenderTexture& target) const {
  for (const PixelBox& box : boxes_) target.Rework(box, [](const Bitmap& jagged) { return Smoother(jagged).Run(); });
}

}  // namespace engine
