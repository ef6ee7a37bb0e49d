#include "engine/draw/PicturePages.h"

#include <stb/stb_rect_pack.h>

#include "engine/draw/Unpacking.h"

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

  /// Returns the top left corner of the room; none when there is none.
  std::optional<glm::ivec2> Reserve(PixelSize size) {
    stbrp_rect place{.w = size.width, .h = size.height};
    if (!stbrp_pack_rects(&packer_, &place, 1)) return std::nullopt;
    return glm::ivec2(place.x, place.y);
  }

  void Write(glm::ivec2 corner, const Bitmap& bitmap) {
    Device::Get().WriteColorTexture(Handle(), corner.x, corner.y, bitmap, Alpha::Premultiplied);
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

void PicturePages::Complete() {
  std::vector<Awaited> awaited = std::exchange(awaited_, {});
  std::vector<PictureOrder> orders;
  for (const Awaited& picture : awaited) orders.push_back({picture.texture, picture.spot.size});
  UnpackTogether(orders, [&](std::size_t index, Bitmap pixels) {
    awaited[index].spot.Write(pixels);
    awaited[index].entry->place->isOpaque = pixels.IsOpaque();
  });
}

const PicturePages::Place& PicturePages::White() {
  if (!white_.texture) AddPage();
  return white_;
}

void PicturePages::Tidy() {
  // What a painting that failed has left is found anew.
  for (const Awaited& picture : std::exchange(awaited_, {})) *picture.entry = {};
  std::erase_if(pages_, [](const Ref<Page>& page) { return !page; });
  if (++paintings_ % kTidyingInterval != 0) return;
  std::size_t areaInUse = 0;
  for (auto& [identity, sizes] : entries_) {
    for (Entry& entry : sizes) {
      // A halved picture is left to the budget, or the load screen's would be decoded for every page.
      const bool isTheTextureItself = entry.packedArea == 0 && &entry == &sizes.front();
      if (entry.lastUse >= paintings_ - kTidyingInterval)
        areaInUse += entry.packedArea;
      else if (isTheTextureItself || !entry.place || !entry.place->texture)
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
  if (!isSmall && halvings == 0) {
    entry.place = Place{.texture = &texture, .isOpaque = texture.IsOpaque()};
    return;
  }
  const PixelSize size{width, height};
  const Spot spot = isSmall ? SharedSpot(size) : Spot{.page = Make<Page>(size), .size = size};
  entry.place = spot.ToPlace();
  entry.packedArea = isSmall ? width * height : 0;
  if (texture.NeedsUnpacking()) return awaited_.push_back({&entry, &texture, spot});

  const Bitmap pixels = texture.ReadPixels().Resampled(width, height);
  spot.Write(pixels);
  entry.place->isOpaque = pixels.IsOpaque();
}

PicturePages::Spot PicturePages::SharedSpot(PixelSize size) {
  const PixelSize padded{size.width + 2, size.height + 2};
  std::optional<glm::ivec2> corner = pages_.empty() ? std::nullopt : pages_.back()->Reserve(padded);
  if (!corner) {
    AddPage();
    corner = pages_.back()->Reserve(padded);
  }
  return {pages_.back(), *corner, size, true};
}

void PicturePages::AddPage() {
  pages_.push_back(Make<Page>(kPageSize));
  const Bitmap white(2, 2, {255, 255, 255, 255});
  const Spot spot = SharedSpot(white.Size());
  spot.Write(white);
  white_ = spot.ToPlace();
  white_.isOpaque = true;
}

PicturePages::Place PicturePages::Spot::ToPlace() const {
  const Vec2 pageSize(page->Width(), page->Height());
  return {page, Vec2(corner + int{hasMargin}) / pageSize, Vec2(size.width, size.height) / pageSize};
}

void PicturePages::Spot::Write(const Bitmap& pixels) const {
  hasMargin ? page->Write(corner, WithMargin(pixels)) : page->Write(corner, pixels);
}

}  // namespace engine
