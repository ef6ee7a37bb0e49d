#include "engine/draw/text/DistanceField.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <algorithm>
#include <cmath>
#include <cstring>
#include <stdexcept>

namespace engine {
namespace {

constexpr int kSpread = DistanceField::kSpread;

struct Point {
  float x, y;
};

/// How much of each pixel a glyph covers, in a bitmap that lies exactly over the glyph's field.
struct Coverage {
  int width, height;
  std::vector<std::uint8_t> pixels;

  int At(int x, int y) const { return pixels[y * width + x]; }
  bool IsInside(int x, int y) const { return At(x, y) >= 128; }
};

DistanceField::Box BoxAround(const FT_Outline& outline, int oversampling) {
  FT_BBox ink;
  FT_Outline_Get_CBox(&outline, &ink);
  const float texel = 64.f * oversampling;
  const auto left = std::int16_t(std::floor(ink.xMin / texel) - kSpread);
  const auto top = std::int16_t(std::ceil(ink.yMax / texel) + kSpread);
  return {left, top, std::int16_t(std::ceil(ink.xMax / texel) + kSpread - left),
          std::int16_t(top - std::floor(ink.yMin / texel) + kSpread)};
}

Coverage Rasterize(FT_Library library, FT_Outline& outline, DistanceField::Box box, int oversampling) {
  Coverage coverage{box.width * oversampling, box.height * oversampling, {}};
  coverage.pixels.resize(coverage.width * coverage.height);
  FT_Bitmap bitmap{};
  bitmap.width = coverage.width;
  bitmap.pitch = coverage.width;
  bitmap.rows = coverage.height;
  bitmap.buffer = coverage.pixels.data();
  bitmap.num_grays = 256;
  bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
  FT_Outline_Translate(&outline, -box.left * 64 * oversampling, (box.height - box.top) * 64 * oversampling);
  FT_Outline_Get_Bitmap(library, &outline, &bitmap);
  return coverage;
}

/// Calls `visit(from, to)` for each short piece of the outline, found by marching squares. Tracing the bitmap, not the
/// font's curves, leaves out the edges inside a glyph that is put together of overlapping shapes.
void TraceOutline(const Coverage& coverage, auto visit) {
  constexpr int kCorners[5][2] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}, {0, 0}};
  for (int y = 0; y + 1 < coverage.height; ++y)
    for (int x = 0; x + 1 < coverage.width; ++x) {
      Point crossings[4];
      int count = 0;
      for (int side = 0; side < 4; ++side) {
        const int x0 = x + kCorners[side][0], y0 = y + kCorners[side][1];
        const int x1 = x + kCorners[side + 1][0], y1 = y + kCorners[side + 1][1];
        if (coverage.IsInside(x0, y0) == coverage.IsInside(x1, y1)) continue;
        const float fromInside = (coverage.At(x0, y0) + coverage.At(x1, y1)) / 255.f - 0.5f;
        const float along = coverage.IsInside(x0, y0) ? fromInside : 1 - fromInside;
        crossings[count++] = {x0 + (x1 - x0) * along, y0 + (y1 - y0) * along};
      }
      for (int i = 0; i < count; i += 2) visit(crossings[i], crossings[i + 1]);
    }
}

/// Lowers the squared distances of the texels within the spread of the segment.
void Approach(std::vector<float>& squared, DistanceField::Box box, Point from, Point to) {
  const float dx = to.x - from.x, dy = to.y - from.y;
  const float perLength = 1 / std::max(dx * dx + dy * dy, 1e-9f);
  const int left = std::max(int(from.x) - kSpread + 1, 0), right = std::min<int>(left + 2 * kSpread, box.width);
  const int top = std::max(int(from.y) - kSpread + 1, 0), bottom = std::min<int>(top + 2 * kSpread, box.height);
  for (int y = top; y < bottom; ++y) {
    float* row = &squared[y * box.width];
    for (int x = left; x < right; ++x) {
      const float px = x - from.x, py = y - from.y;
      const float along = std::min(std::max((px * dx + py * dy) * perLength, 0.f), 1.f);
      const float ex = px - dx * along, ey = py - dy * along;
      row[x] = std::min(row[x], ex * ex + ey * ey);
    }
  }
}

/// A `.fields` file is the number of glyphs, one of these for each, then all texels.
struct FileEntry {
  DistanceField::Box box;
  std::uint32_t offset;
};

}  // namespace

DistanceFieldMaker::DistanceFieldMaker(std::string_view fontFile) {
  if (FT_Init_FreeType(&library_)) throw std::runtime_error("FreeType doesn't start");
  if (FT_New_Memory_Face(library_, reinterpret_cast<const FT_Byte*>(fontFile.data()), fontFile.size(), 0, &face_)) {
    FT_Done_FreeType(library_);
    throw std::runtime_error("Not a font file");
  }
}

DistanceFieldMaker::~DistanceFieldMaker() { FT_Done_FreeType(library_); }

DistanceField DistanceFieldMaker::Make(unsigned glyph, int oversampling, float scale) {
  FT_Set_Pixel_Sizes(face_, 0, std::lround(DistanceField::kTexelsPerEm * scale) * oversampling);
  if (FT_Load_Glyph(face_, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
  FT_Outline& outline = face_->glyph->outline;
  if (outline.n_points == 0) return {};

  const DistanceField::Box box = BoxAround(outline, oversampling);
  const Coverage coverage = Rasterize(library_, outline, box, oversampling);
  const int middle = oversampling / 2;
  const auto inTexels = [&](Point p) { return Point{(p.x - middle) / oversampling, (p.y - middle) / oversampling}; };
  std::vector<float> squared(box.width * box.height, kSpread * kSpread);
  TraceOutline(coverage, [&](Point from, Point to) { Approach(squared, box, inTexels(from), inTexels(to)); });

  DistanceField field{box, std::vector<std::uint8_t>(squared.size())};
  for (int y = 0; y < box.height; ++y)
    for (int x = 0; x < box.width; ++x) {
      const float sign = coverage.IsInside(x * oversampling + middle, y * oversampling + middle) ? 1 : -1;
      const float distance = sign * std::sqrt(squared[y * box.width + x]);
      field.texels[y * box.width + x] = std::uint8_t(128 + 127.5f * distance / kSpread);
    }
  return field;
}

std::vector<char> PackFields(std::span<const DistanceField> fields) {
  const auto count = std::uint32_t(fields.size());
  std::vector<char> file(sizeof count + count * sizeof(FileEntry));
  std::memcpy(file.data(), &count, sizeof count);
  for (std::uint32_t glyph = 0; glyph < count; ++glyph) {
    const FileEntry entry{fields[glyph].box, std::uint32_t(file.size())};
    std::memcpy(&file[sizeof count + glyph * sizeof entry], &entry, sizeof entry);
    file.insert(file.end(), fields[glyph].texels.begin(), fields[glyph].texels.end());
  }
  return file;
}

DistanceField UnpackField(std::string_view file, unsigned glyph) {
  std::uint32_t count = 0;
  FileEntry entry{};
  const std::size_t entryAt = sizeof count + glyph * sizeof entry;
  if (entryAt + sizeof entry > file.size()) return {};
  std::memcpy(&count, file.data(), sizeof count);
  if (glyph >= count) return {};
  std::memcpy(&entry, &file[entryAt], sizeof entry);
  const std::size_t size = std::size_t(std::uint16_t(entry.box.width)) * std::uint16_t(entry.box.height);
  if (entry.offset + size > file.size()) return {};
  const std::string_view texels = file.substr(entry.offset, size);
  return {entry.box, {texels.begin(), texels.end()}};
}

}  // namespace engine
