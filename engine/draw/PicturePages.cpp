#include "engine/draw/PicturePages.h"

#include <stb/stb_rect_pack.h>

namespace engine {
namespace {

constexpr PixelSize kPageSize{1024, 1024};
constexpr int kLongestPackedSide = 640;
constexpr int kLargestPackedArea = 320 * 320;
/// With more pages than this, they are started anew once most of what they hold is out of use.
constexpr std::size_t kPagesKeptAnyway = 3;
/// How many paintings pass between two tidyings; what none of them drew is out of use.
constexpr int kTidyingInterval = 600;

/// The picture with its outermost pixels repeated all round, so that filtering never reads a neighbour on the page.
Bitmap WithMargin(const Bitmap& bitmap) {
  Bitmap result(bitmap.Width() + 2, bitmap.Height() + 2);
  for (int y = 0; y < result.Height(); ++y) {
    const auto source =
        bitmap.Pixels().subspan(std::clamp(y - 1, 0, bitmap.Height() - 1) * bitmap.Width(), bitmap.Width());
    result.At(0, y) = source.front();
    std::ranges::copy(source, &result.At(1, y));
    result.At(result.Width() - 1, y) = source.back();
  }
  return result;
}

}  // namespace

/// A texture that is filled from the top down. Evicted, it ends, and its pictures find other places when they are
/// drawn.
class PicturePages::Page : public Texture {
 public:
  explicit Page(PixelSize size) : Texture(size), skyline_(size.width) {
    stbrp_init_target(&packer_, size.width, size.height, skyline_.data(), size.width);
  }

  /// Returns the top left corner of where it went; none when there is no room.
  std::optional<glm::ivec2> Add(const Bitmap& bitmap) {
    stbrp_rect place{.w = bitmap.Width(), .h = bitmap.Height()};
    if (!stbrp_pack_rects(&packer_, &place, 1)) return std::nullopt;
    Device::Get().WriteColorTexture(Handle(), place.x, place.y, bitmap, Alpha::Premultiplied);
    return glm::ivec2(place.x, place.y);
  }

 private:
  unsigned Upload(unsigned handle) override { return handle ? handle : Device::Get().NewColorTexture(Size()); }
  bool CanBeHadAgain() const override { return true; }
  void Evict() override {
    Texture::Evict();
    Destroy();
  }

  stbrp_context packer_;
  std::vector<stbrp_node> skyline_;
};

PicturePages::PicturePages() = default;
PicturePages::~PicturePages() = default;

const PicturePages::Place& PicturePages::Find(Texture& texture, int halvings) {
  Entry& entry = entries_[texture.Identity()][halvings];
  if (!entry.place || !entry.place->texture) Fill(entry, texture, halvings);
  entry.lastUse = paintings_;
  return *entry.place;
}

const PicturePages::Place& PicturePages::White() {
  if (!white_.texture) AddPage();
  return white_;
}

void PicturePages::Tidy() {
  std::erase_if(pages_, [](const Ref<Page>& page) { return !page; });
  if (++paintings_ % kTidyingInterval != 0) return;
  std::size_t areaInUse = 0;
  for (auto& [identity, sizes] : entries_) {
    for (Entry& entry : sizes) {
      if (entry.lastUse >= paintings_ - kTidyingInterval)
        areaInUse += entry.packedArea;
      else if (entry.packedArea == 0 || !entry.place->texture)
        entry = {};
    }
  }
  std::erase_if(entries_, [](const auto& item) {
    return std::ranges::none_of(item.second, [](const Entry& entry) { return entry.place.has_value(); });
  });

  if (pages_.size() <= kPagesKeptAnyway || areaInUse * 3 > pages_.size() * kPageSize.width * kPageSize.height) return;
  entries_.clear();
  pages_.clear();
  white_ = {};
}

void PicturePages::Fill(Entry& entry, Texture& texture, int halvings) {
  const int width = ((texture.Width() - 1) >> halvings) + 1;
  const int height = ((texture.Height() - 1) >> halvings) + 1;
  const bool isSmall = std::max(width, height) <= kLongestPackedSide && width * height <= kLargestPackedArea;
  if (isSmall) {
    entry.place = Pack(texture.ReadPixels().Resampled(width, height));
    entry.packedArea = width * height;
    return;
  }
  if (halvings == 0) {
    entry.place = Place{.texture = &texture, .isOpaque = texture.IsOpaque()};
    return;
  }
  const Bitmap halved = texture.ReadPixels().Resampled(width, height);
  const Ref<Page> own = Make<Page>(halved.Size());
  own->Add(halved);
  entry.place = Place{.texture = own, .isOpaque = halved.IsOpaque()};
}

PicturePages::Place PicturePages::Pack(const Bitmap& bitmap) {
  const Bitmap padded = WithMargin(bitmap);
  std::optional<glm::ivec2> corner = pages_.empty() ? std::nullopt : pages_.back()->Add(padded);
  if (!corner) {
    AddPage();
    corner = pages_.back()->Add(padded);
  }
  const Vec2 pageSize(kPageSize.width, kPageSize.height);
  return {pages_.back(), Vec2(*corner + 1) / pageSize, Vec2(bitmap.Width(), bitmap.Height()) / pageSize,
          bitmap.IsOpaque()};
}

void PicturePages::AddPage() {
  pages_.push_back(Make<Page>(kPageSize));
  white_ = Pack(Bitmap(2, 2, {255, 255, 255, 255}));
}

}  // namespace engine
