#include "engine/draw/text/GlyphAtlas.h"

#include "engine/core/App.h"
#include "engine/draw/ByteTexture.h"
#include "engine/draw/text/Typeface.h"

namespace engine {

GlyphAtlas::GlyphAtlas() {
  solid_ = Add({{.left = -2, .top = 2, .width = 4, .height = 4}, std::vector<std::uint8_t>(16, 255)});
  App::Current().At(Phase::Platform).Add(this, &GlyphAtlas::BeginFrame);
}

GlyphAtlas::~GlyphAtlas() = default;

const GlyphAtlas::Slot* GlyphAtlas::Find(const Typeface& typeface, unsigned glyph) {
  if (const auto found = slots_.find({&typeface, glyph}); found != slots_.end()) return &found->second;
  DistanceField field = typeface.BakedField(glyph);
  if (field.texels.empty()) {
    if (leftThisFrame_ == 0) return nullptr;
    --leftThisFrame_;
    field = typeface.MakeField(glyph);
  }
  return &(slots_[{&typeface, glyph}] = Add(field));
}

GlyphAtlas::Slot GlyphAtlas::Add(const DistanceField& field) {
  const DistanceField::Box box = field.box;
  if (x_ + box.width > kSheetSize) {
    x_ = 0;
    shelfTop_ = shelfBottom_;
  }
  if (!sheet_ || shelfTop_ + box.height > kSheetSize) {
    sheet_ = Make<ByteTexture>(kSheetSize, kSheetSize);
    x_ = shelfTop_ = shelfBottom_ = 0;
  }
  sheet_->Write(x_, shelfTop_, box.width, box.height, field.texels);
  const Slot slot{sheet_, Vec2(x_ - box.left, shelfTop_ + box.top)};
  x_ += box.width;
  shelfBottom_ = std::max(shelfBottom_, shelfTop_ + box.height);
  return slot;
}

void GlyphAtlas::MakeAllThisFrame() { Allow(std::numeric_limits<int>::max()); }

void GlyphAtlas::Allow(int fields) {
  leftThisFrame_ = fields;
  retry.Raise();
  retry.RemoveAll();
}

}  // namespace engine
