/*
 * Makes interface pictures out of textures, with the density and border that the folder's
 * sprites.xml states. Sprite::Load() gets the texture, then the folder's sheet, and looks the
 * picture's name up in it; sheets and sprites both go through the asset cache. Borders are kept in
 * canvas units and turned into pixels only to examine the centre.
 */
#include "engine/draw/Sprite.h"

#include <map>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/assets/Assets.h"

namespace engine {
namespace {

/// What a folder's sprites.xml says about its pictures.
class SpriteSheet : public Resource {
 public:
  struct Entry {
    float density = 1;
    Sprite::Border border;
  };

  /// `folder` is empty or ends in a slash. None when the file is faulty.
  static Ref<SpriteSheet> Of(std::string_view folder) {
    const std::string path = std::string(folder) + "sprites.xml";
    // A folder without the file counts as having an empty sheet: its pictures get density 1 and no
    // border.
    return Assets::Cached<SpriteSheet>(path,
                                       [&] { return Make<SpriteSheet>(Assets::Read(path).value_or("<sprites/>")); });
  }

  explicit SpriteSheet(const std::string& text) {
    pugi::xml_document document;
    if (const auto result = document.load_string(text.c_str()); !result) throw std::runtime_error(result.description());
    const pugi::xml_node root = document.child("sprites");
    // Read before the sprites, because it stands in for those that state no density, and for
    // pictures that aren't listed.
    standard_.density = root.attribute("density").as_float(1);
    for (const pugi::xml_node sprite : root.children("sprite")) {
      Vec4 border;
      ParseValue(sprite.attribute("border").as_string("0"), border);
      entries_[sprite.attribute("name").value()] = {sprite.attribute("density").as_float(standard_.density),
                                                    {border.x, border.y, border.z, border.w}};
    }
  }

  Entry EntryFor(std::string_view name) const {
    const auto found = entries_.find(name);
    return found == entries_.end() ? standard_ : found->second;
  }

 private:
  Entry standard_;
  std::map<std::string, Entry, std::less<>> entries_;
};

}  // namespace

Ref<Sprite> Sprite::Load(std::string_view path) {
  return Assets::Cached<Sprite>(path, [&]() -> Ref<Sprite> {
    const Ref<Texture> texture = Texture::Load(path);
    if (!texture) return nullptr;
    // Without a slash rfind() gives npos, and adding 1 wraps to 0, so the whole path is the name.
    // For "ui/icons/star" the result is 9, which splits it into "ui/icons/" and "star".
    const std::size_t nameStart = path.rfind('/') + 1;
    const Ref<SpriteSheet> sheet = SpriteSheet::Of(path.substr(0, nameStart));
    if (!sheet) return nullptr;
    const auto [density, border] = sheet->EntryFor(path.substr(nameStart));
    return Make<Sprite>(texture, density, border);
  });
}

Sprite::Sprite(Ref<Texture> texture, float density) : Sprite(std::move(texture), density, Border{}) {}

Sprite::Sprite(Ref<Texture> texture, float density, Border border)
    : texture_(std::move(texture)), density_(density), border_(border) {
  // The texture has to be checked before Size() reads it. Put this way, the test also refuses a
  // density that is NaN.
  if (!texture_ || !(density > 0)) throw std::invalid_argument("a sprite needs a texture and a density above 0");
  // A texture 64 pixels wide at density 2 has room for 32 units of left and right border together.
  const bool fits = border.left + border.right <= Size().x && border.top + border.bottom <= Size().y;
  if (!fits || std::min({border.left, border.top, border.right, border.bottom}) < 0)
    throw std::invalid_argument("the border of the sprite " + Name() + " doesn't fit it");
}

std::optional<Pixel> Sprite::CenterColor() {
  // The flag is set at once, so a later call returns the stored answer, even if that is none.
  if (std::exchange(centerIsExamined_, true) || texture_->Identity().empty()) return centerColor_;
  const auto pixels = [&](float units) { return static_cast<int>(units * density_); };
  const int width = texture_->Width() - pixels(border_.left) - pixels(border_.right);
  const int height = texture_->Height() - pixels(border_.top) - pixels(border_.bottom);
  if (width <= 0 || height <= 0) return centerColor_;

  const Bitmap center = texture_->ReadPixels().Cropped(pixels(border_.left), pixels(border_.top), width, height);
  const Pixel first = center.At(0, 0);
  // Once premultiplied, fully transparent pixels are equal whatever colour they carry.
  if (std::ranges::all_of(center.Pixels(), [&](Pixel pixel) { return Premultiplied(pixel) == Premultiplied(first); }))
    centerColor_ = first;
  return centerColor_;
}

}  // namespace engine
