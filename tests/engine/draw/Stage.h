#pragma once

#include <gmock/gmock.h>

#include <map>
#include <ostream>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "tests/engine/support/AssetTest.h"

namespace engine {

inline void PrintTo(Pixel pixel, std::ostream* stream) {
  *stream << '(' << +pixel.r << ' ' << +pixel.g << ' ' << +pixel.b << ' ' << +pixel.a << ')';
}

constexpr Pixel kRed{255, 0, 0, 255};
constexpr Pixel kGreen{0, 255, 0, 255};
constexpr Pixel kBlue{0, 0, 255, 255};
constexpr Pixel kWhite{255, 255, 255, 255};
constexpr Pixel kBlack{0, 0, 0, 255};

/// Pictures are written as rows of letters, the top one first, parted by spaces.
inline const std::map<char, Pixel> kLetters = {{'r', kRed},   {'g', kGreen}, {'b', kBlue},
                                               {'w', kWhite}, {'.', kBlack}, {'_', Pixel{}}};

inline bool IsNear(Pixel a, Pixel b) {
  return std::max({std::abs(a.r - b.r), std::abs(a.g - b.g), std::abs(a.b - b.b), std::abs(a.a - b.a)}) <= 3;
}

MATCHER_P(Near, expected, "is near " + testing::PrintToString(expected)) { return IsNear(arg, expected); }

inline Bitmap BitmapOf(std::string_view rows) {
  const int width = static_cast<int>(std::min(rows.find(' '), rows.size()));
  Bitmap bitmap(width, static_cast<int>(rows.size() + 1) / (width + 1));
  Pixel* pixel = bitmap.Pixels().data();
  for (const char letter : rows)
    if (letter != ' ') *pixel++ = kLetters.at(letter);
  return bitmap;
}

/// A pixel that has no letter is a question mark.
inline std::string LettersOf(const Bitmap& bitmap) {
  std::string rows;
  for (int y = 0; y < bitmap.Height(); ++y) {
    if (y > 0) rows += ' ';
    for (int x = 0; x < bitmap.Width(); ++x) {
      const auto match =
          std::ranges::find_if(kLetters, [&](const auto& entry) { return IsNear(entry.second, bitmap.At(x, y)); });
      rows += match == kLetters.end() ? '?' : match->first;
    }
  }
  return rows;
}

inline Ref<Sprite> SpriteOf(std::string_view rows, float density = 1, Sprite::Border border = {}) {
  return Make<Sprite>(Make<Texture>(BitmapOf(rows)), density, border);
}

/// An app with a screen of 4 x 4 pixels and one canvas on it, whose units are pixels.
class Stage : public AssetTest {
 protected:
  Stage() {
    Screen::SetSize({4, 4});
    canvas = AddCanvas(0);
    camera = canvas->GetCamera();
    root = &canvas->GetObject();
  }

  static Ref<Canvas> AddCanvas(float depth) {
    const Ref<Object> object = Object::Create("canvas");
    const Ref<Camera> camera = object->Add<Camera>();
    camera->SetDepth(depth);
    camera->SetClear(Camera::Clear::Depth);
    camera->SetSmoothing(Camera::Smoothing::Off);
    const Ref<Canvas> canvas = object->Add<Canvas>();
    canvas->SetScaleFactor(1);
    return canvas;
  }

  /// `box` is left, top, width and height from the parent's top left corner.
  static Ref<Object> AddBox(const Ref<Object>& parent, Vec4 box) {
    const Ref<Object> object = Object::Create("box", parent);
    object->SetAnchors({0, 1}, {0, 1});
    object->SetSize({box.z, box.w});
    object->SetAnchoredPosition({box.x + box.z / 2, -box.y - box.w / 2});
    return object;
  }

  static Ref<Image> AddImage(const Ref<Object>& parent, Vec4 box, Pixel color) {
    const Ref<Image> image = AddBox(parent, box)->Add<Image>();
    image->SetColor(ToColor(color));
    return image;
  }

  static Ref<Image> AddImage(const Ref<Object>& parent, Vec4 box, Ref<Sprite> sprite) {
    const Ref<Image> image = AddImage(parent, box, kWhite);
    image->SetSprite(std::move(sprite));
    return image;
  }

  static std::string Seen() { return LettersOf(Screen::Picture()); }

  const Vec4 kWhole{0, 0, 4, 4};

  Ref<Canvas> canvas;
  Ref<Camera> camera;
  Ref<Object> root;
};

}  // namespace engine
