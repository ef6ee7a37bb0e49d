#include "engine/ui/Image.h"

#include <array>

#include "engine/draw/Sprite.h"

namespace engine {
namespace {

/// From this area on, in square units, a centre of one colour is worth a part of its own that reads no texture.
constexpr float kLargeCenter = 128 * 64;

/// The four lines that part a sliced picture along one axis, from left to right or from bottom to top.
struct SliceLines {
  std::array<float, 4> position;
  std::array<float, 4> uv;
};

/// `border` is the lower and the upper one in units of the sprite; `uvEnds` are the coordinates of those two ends.
SliceLines Slice(Vec2 ends, Vec2 border, Vec2 uvEnds, float spriteLength, float scale, bool flipped) {
  if (flipped) {
    std::swap(border.x, border.y);
    std::swap(uvEnds.x, uvEnds.y);
  }
  const Vec2 uvBorder = border / spriteLength * (uvEnds.y - uvEnds.x);
  return {{ends.x, ends.x + border.x * scale, ends.y - border.y * scale, ends.y},
          {uvEnds.x, uvEnds.x + uvBorder.x, uvEnds.y - uvBorder.y, uvEnds.y}};
}

/// One scale for all borders, so that what is round stays round: they shrink where they don't fit, and the ends of a
/// sprite that is sliced along one axis only grow with the other.
float BorderScale(const Sprite& sprite, Vec2 size, float wanted) {
  const auto [left, top, right, bottom] = sprite.GetBorder();
  const Vec2 borders(left + right, top + bottom);
  const Vec2 stretch = size / sprite.Size();
  if (borders.y == 0) return std::min(wanted * stretch.y, size.x / borders.x);
  if (borders.x == 0) return std::min(wanted * stretch.x, size.y / borders.y);
  return std::min({wanted, size.x / borders.x, size.y / borders.y});
}

GraphicPart& AddPart(GraphicMesh& mesh, Ref<Texture> texture, bool snapsToPixels) {
  return mesh.emplace_back(GraphicPart{.texture = std::move(texture), .snapsToPixels = snapsToPixels});
}

}  // namespace

DESCRIBE_COMPONENT(Image, Graphic, sprite_, preserveAspect_, flipX_, flipY_, borderScale_, fillAmount_, fillMethod_,
                   fillStartAngle_, gradient_, gradientFrom_, gradientTo_, minHitAlpha_)

void Image::SetSprite(Ref<Sprite> sprite) {
  if (sprite_ == sprite) return;
  sprite_ = std::move(sprite);
  FieldsChanged();
}

void Image::SetNativeSize() {
  if (sprite_) GetObject().SetSize(sprite_->Size());
}

void Image::SetPreserveAspect(bool preserveAspect) {
  preserveAspect_ = preserveAspect;
  InvalidateMesh();
}

void Image::SetFlipped(bool flipX, bool flipY) {
  flipX_ = flipX;
  flipY_ = flipY;
  InvalidateMesh();
}

void Image::SetBorderScale(float scale) {
  borderScale_ = scale;
  FieldsChanged();
}

void Image::SetFillAmount(float amount) {
  fillAmount_ = Clamp01(amount);
  InvalidateMesh();
}

void Image::SetFillMethod(FillMethod method, float startAngle) {
  fillMethod_ = method;
  fillStartAngle_ = startAngle;
  InvalidateMesh();
}

void Image::SetGradient(Gradient gradient, Color from, Color to) {
  gradient_ = gradient;
  gradientFrom_ = from;
  gradientTo_ = to;
  InvalidateMesh();
}

bool Image::Covers(Vec2 localPoint) {
  if (!Graphic::Covers(localPoint)) return false;
  if (minHitAlpha_ <= 0 || !sprite_) return true;
  return std::ranges::any_of(CurrentMesh(), [&](const GraphicPart& part) {
    const std::optional<Vec2> uv = part.UvAt(localPoint);
    return uv && sprite_->GetTexture()->AlphaAt(*uv) >= minHitAlpha_;
  });
}

void Image::FieldsChanged() {
  fillAmount_ = Clamp01(fillAmount_);
  InvalidateMesh();
}

void Image::BuildMesh(GraphicMesh& mesh) {
  const Rect whole = PictureRect();
  const Rect filled = FilledPart(whole);
  if (filled.IsEmpty() || fillAmount_ <= 0) return;

  if (IsSliced()) {
    AddSlices(mesh, filled);
  } else {
    const auto uvOf = [&](Vec2 point) {
      const Vec2 share = (point - whole.min) / whole.Size();
      return Vec2(flipX_ ? 1 - share.x : share.x, flipY_ ? share.y : 1 - share.y);
    };
    AddPart(mesh, sprite_ ? sprite_->GetTexture() : nullptr, bool(sprite_))
        .AddQuad(filled.min, filled.max, uvOf(filled.min), uvOf(filled.max), ToPixel(Color::White()));
  }

  if (fillAmount_ < 1 && fillMethod_ >= FillMethod::Clockwise) {
    const float sweep = fillAmount_ * 360;
    const float start = fillMethod_ == FillMethod::Clockwise ? fillStartAngle_ : fillStartAngle_ - sweep;
    for (GraphicPart& part : mesh) part.KeepSector(whole.Center(), start, sweep);
  }
  Paint(mesh, whole);
}

Vec2 Image::PreferredSize() const {
  if (!IsSliced()) return sprite_ ? sprite_->Size() : Vec2(0);
  const Sprite::Border& border = sprite_->GetBorder();
  return Vec2(border.left + border.right, border.top + border.bottom) * borderScale_;
}

bool Image::IsSliced() const { return sprite_ && sprite_->HasBorder(); }

Rect Image::PictureRect() const {
  const Object& object = GetObject();
  if (!preserveAspect_ || !sprite_) return object.LocalRect();
  const Vec2 toFit = object.Size() / sprite_->Size();
  const Vec2 size = sprite_->Size() * std::min(toFit.x, toFit.y);
  return {-size * object.Pivot(), size * (1.f - object.Pivot())};
}

Rect Image::FilledPart(Rect whole) const {
  const Vec2 missing = whole.Size() * (1 - Clamp01(fillAmount_));
  switch (fillMethod_) {
    case FillMethod::LeftToRight: whole.max.x -= missing.x; break;
    case FillMethod::RightToLeft: whole.min.x += missing.x; break;
    case FillMethod::BottomToTop: whole.max.y -= missing.y; break;
    case FillMethod::TopToBottom: whole.min.y += missing.y; break;
    case FillMethod::Clockwise:
    case FillMethod::CounterClockwise: break;
  }
  return whole;
}

void Image::AddSlices(GraphicMesh& mesh, Rect rect) {
  const auto [left, top, right, bottom] = sprite_->GetBorder();
  const float scale = BorderScale(*sprite_, rect.Size(), borderScale_);
  const SliceLines x = Slice({rect.min.x, rect.max.x}, {left, right}, {0, 1}, sprite_->Size().x, scale, flipX_);
  const SliceLines y = Slice({rect.min.y, rect.max.y}, {bottom, top}, {1, 0}, sprite_->Size().y, scale, flipY_);
  const auto addSlice = [&](GraphicPart& part, int column, int row, Pixel color) {
    const Rect slice{{x.position[column], y.position[row]}, {x.position[column + 1], y.position[row + 1]}};
    if (slice.IsEmpty()) return;
    part.AddQuad(slice.min, slice.max, {x.uv[column], y.uv[row]}, {x.uv[column + 1], y.uv[row + 1]}, color);
  };

  // The centre is most of a panel, and filling is what drawing costs: leave it out or fill it plainly if possible.
  const std::optional<Pixel> center = SharedMaterial() ? std::nullopt : sprite_->CenterColor();
  const bool isLarge = (x.position[2] - x.position[1]) * (y.position[2] - y.position[1]) >= kLargeCenter;
  const bool centerStandsApart = center && (center->a == 0 || isLarge);
  if (centerStandsApart && center->a > 0) addSlice(AddPart(mesh, nullptr, true), 1, 1, *center);

  GraphicPart& part = AddPart(mesh, sprite_->GetTexture(), true);
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column)
      if (!centerStandsApart || row != 1 || column != 1) addSlice(part, column, row, ToPixel(Color::White()));
}

void Image::Paint(GraphicMesh& mesh, Rect whole) const {
  const auto colorAt = [&](Vec2 point) {
    if (gradient_ == Gradient::None) return GetColor();
    const Vec2 share = (point - whole.min) / whole.Size();
    return GetColor() * Lerp(gradientFrom_, gradientTo_, gradient_ == Gradient::Horizontal ? share.x : 1 - share.y);
  };
  for (GraphicPart& part : mesh)
    for (GraphicVertex& vertex : part.vertices) vertex.color = vertex.color * ToPixel(colorAt(vertex.position));
}

}  // namespace engine
