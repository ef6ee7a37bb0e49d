// bake_font FONT.ttf OUT.fields: makes the distance fields of all glyphs that the game's languages can show in a font.

#include <hb-ot.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <string>
#include <thread>

#include "engine/draw/text/DistanceField.h"

namespace {

using engine::DistanceField;

constexpr int kOversampling = 3;

struct Range {
  hb_codepoint_t first, last;
};

constexpr Range kCharacters[] = {
    {0x0020, 0x017F},  // Latin, with the letters of Danish, Polish, Turkish and the rest of Europe
    {0x0218, 0x021B},  // Romanian
    {0x0400, 0x045F},  // Cyrillic
    {0x0490, 0x0491},  // Ukrainian
    {0x060C, 0x060C},  // Arabic comma
    {0x061B, 0x0655},  // Arabic letters and vowel marks
    {0x0660, 0x0671},  // Arabic figures and their signs
    {0x2010, 0x2026},  // dashes, quotation marks, bullet, ellipsis
    {0x20AC, 0x20AC},  // euro
    {0x2116, 0x2116},  // numero
    {0x2212, 0x2212},  // minus
};

/// The glyphs of the characters, and all that shaping may put in their place.
std::vector<unsigned> WantedGlyphs(const std::string& fontFile) {
  constexpr hb_tag_t kFeatures[] = {HB_TAG('c', 'c', 'm', 'p'), HB_TAG('i', 's', 'o', 'l'), HB_TAG('i', 'n', 'i', 't'),
                                    HB_TAG('m', 'e', 'd', 'i'), HB_TAG('f', 'i', 'n', 'a'), HB_TAG('r', 'l', 'i', 'g'),
                                    HB_TAG('c', 'a', 'l', 't'), HB_TAG('t', 'n', 'u', 'm'), HB_TAG_NONE};
  hb_blob_t* blob = hb_blob_create(fontFile.data(), fontFile.size(), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
  hb_face_t* face = hb_face_create(blob, 0);
  hb_font_t* font = hb_font_create(face);
  hb_set_t* glyphs = hb_set_create();
  hb_set_t* lookups = hb_set_create();

  hb_set_add(glyphs, 0);  // the sign for a missing character
  for (const Range range : kCharacters)
    for (hb_codepoint_t character = range.first, glyph; character <= range.last; ++character)
      if (hb_font_get_nominal_glyph(font, character, &glyph)) hb_set_add(glyphs, glyph);
  hb_ot_layout_collect_lookups(face, HB_OT_TAG_GSUB, nullptr, nullptr, kFeatures, lookups);
  hb_ot_layout_lookups_substitute_closure(face, lookups, glyphs);

  std::vector<unsigned> wanted;
  for (hb_codepoint_t glyph = HB_SET_VALUE_INVALID; hb_set_next(glyphs, &glyph);) wanted.push_back(glyph);
  hb_set_destroy(lookups);
  hb_set_destroy(glyphs);
  hb_font_destroy(font);
  hb_face_destroy(face);
  hb_blob_destroy(blob);
  return wanted;
}

std::vector<DistanceField> MakeFields(const std::string& fontFile, const std::vector<unsigned>& glyphs) {
  std::vector<DistanceField> fields(glyphs.back() + 1);
  std::atomic<std::size_t> next = 0;
  const auto work = [&] {
    engine::DistanceFieldMaker maker(fontFile);
    for (std::size_t i; (i = next++) < glyphs.size();) fields[glyphs[i]] = maker.Make(glyphs[i], kOversampling);
  };
  // The build bakes several fonts side by side, so a few threads for each fill the machine.
  std::vector<std::thread> workers;
  while (workers.size() < std::clamp(std::thread::hardware_concurrency(), 1u, 4u)) workers.emplace_back(work);
  for (std::thread& worker : workers) worker.join();
  return fields;
}

int Fail(const char* what, const char* path) {
  std::fprintf(stderr, "bake_font: %s %s\n", what, path);
  return 1;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) return Fail("expects", "FONT.ttf OUT.fields");
  std::ifstream in(arguments[1], std::ios::binary);
  const std::string fontFile(std::istreambuf_iterator<char>(in), {});
  if (fontFile.empty()) return Fail("can't read", arguments[1]);

  const std::vector<char> packed = engine::PackFields(MakeFields(fontFile, WantedGlyphs(fontFile)));
  std::ofstream out(arguments[2], std::ios::binary);
  if (!out.write(packed.data(), packed.size()).flush()) return Fail("can't write", arguments[2]);
}
