#pragma once

#include <cstdint>
#include <map>

#include "engine/core/Event.h"
#include "engine/draw/text/DistanceField.h"

namespace engine {

class ByteTexture;
class Typeface;

/// The distance fields that this app has drawn, of all typefaces on one sheet, so that its labels are drawn together.
/// There is one an app: `PerApp<GlyphAtlas>()`.
class GlyphAtlas : public Entity {
 public:
  static constexpr int kSheetSize = 2048;
  /// How many fields that the build didn't bake are made within one frame.
  static constexpr int kMadePerFrame = 24;

  struct Slot {
    Ref<ByteTexture> sheet;
    Vec2 origin;  ///< The texel of the sheet at which the glyph's pen stands.
  };

  GlyphAtlas();
  ~GlyphAtlas() override;

  /// The glyph's place, given at the first call. Null when its field has to wait for a later frame.
  const Slot* Find(const Typeface& typeface, unsigned glyph);
  /// Lifts the limit for the rest of this frame: a picture that is taken once must not lack letters.
  void MakeAllThisFrame();
  /// A texel that lies deep inside a shape, for rules.
  const Slot& Solid() const { return solid_; }

  /// Raised once, in the next frame, for those who were refused a glyph.
  Event<> retry;

 private:
  Slot Add(const DistanceField& field);
  void BeginFrame() { Allow(kMadePerFrame); }
  void Allow(int fields);

  std::map<std::pair<const Typeface*, unsigned>, Slot> slots_;
  Ref<ByteTexture> sheet_;  // the one being filled, shelf by shelf
  int x_ = 0, shelfTop_ = 0, shelfBottom_ = 0;
  Slot solid_;
  int leftThisFrame_ = kMadePerFrame;
};

}  // namespace engine
