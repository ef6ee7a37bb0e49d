#pragma once

#include <array>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/Texture.h"

namespace engine {

/// Keeps the pictures that canvases draw at about the size at which they are drawn, the small ones side by side on
/// shared pages. So many pictures go in one batch, and none needs mipmaps, which are slow in software.
class PicturePages {
 public:
  static constexpr int kMostHalvings = 5;

  /// Where a picture lies: its coordinates 0 to 1 map to `uvOffset + uv * uvScale` of `texture`.
  struct Place {
    Ref<Texture> texture;
    Vec2 uvOffset{0};
    Vec2 uvScale{1};
    bool isOpaque = false;
  };

  PicturePages();
  ~PicturePages();

  /// The picture of a texture that has an identity, halved so many times. Valid until the next Tidy(). Its pixels
  /// may only come with the next Complete().
  const Place& Find(Texture& texture, int halvings);
  /// Brings the pixels of all that was found for the first time. It is called before anything found is drawn.
  void Complete();
  /// A white spot on the newest page.
  const Place& White();
  /// Lets go of what hasn't been drawn for a while. It is called between two paintings.
  void Tidy();

 private:
  class Page;
  struct Entry {
    std::optional<Place> place;
    int packedArea = 0;  ///< 0 for a picture that has a texture to itself.
    std::int64_t lastUse = 0;
  };

  /// A place that is taken and still empty.
  struct Spot {
    Ref<Page> page;
    glm::ivec2 corner{0};
    PixelSize size;
    bool hasMargin = false;

    Place ToPlace() const;
    void Write(const Bitmap& pixels) const;
  };
  struct Awaited {
    Entry* entry;
    Ref<Texture> texture;
    Spot spot;
  };

  void Fill(Entry& entry, Texture& texture, int halvings);
  Spot SharedSpot(PixelSize size);
  void AddPage();

  std::unordered_map<std::string, std::array<Entry, kMostHalvings + 1>> entries_;
  std::vector<Ref<Page>> pages_;
  std::vector<Awaited> awaited_;
  Place white_;
  std::int64_t paintings_ = 0;
};

}  // namespace engine
