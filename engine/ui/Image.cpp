/*
 * Builds the triangles for a picture or a plain colour. BuildMesh finds the rectangle of the whole
 * picture, cuts or shrinks it by a straight fill, and adds either one quad or up to nine slices. A
 * round fill then cuts a sector out of those parts, and Paint colours what is left. Setters store
 * a value and mark the mesh stale; a change of sprite also tells the layouts, because the
 * preferred size depends on it.
 */
#include "engine/ui/Image.h"

#include <array>

#include "engine/draw/Sprite.h"

namespace engine {
namespace {

/// From this area on, in square units, a centre of one colour is worth a part of its own that reads no texture.
constexpr float kLargeCenter = 128 * 64;

/// From where to where one slice reaches along one axis, on the canvas and in the texture.
struct Span {
  Vec2 position;
  Vec2 uv;
};

/// One axis of a sliced sprite, from left to right or from bottom to top. Lengths are in its own units.
struct SpriteAxis {
  float length;
  // x is the border at the start of the axis, y the one at its end.
  Vec2 borders;
  Vec2 uvEnds;
  float pixel;

  // Flipping swaps the borders and the texture's ends but leaves the positions rising. For a
  // length of 100, borders of 20, ends 0 and 200, scale 1 and a pixel of 1, the middle covers 20
  // to 180 on the canvas. That is 160 for a middle of 60, so it is stretched and reads the texture
  // from 0.205 to 0.795.
  std::array<Span, 3> Slices(Vec2 ends, float borderScale, bool flipped) const {
    const Vec2 border = flipped ? Vec2(borders.y, borders.x) : borders;
    const auto uv = [&](float from, float to) {
      return glm::mix(Vec2(flipped ? uvEnds.y : uvEnds.x), Vec2(flipped ? uvEnds.x : uvEnds.y),
                      Vec2(from, to) / length);
    };
    const Vec2 inner(ends.x + border.x * borderScale, ends.y - border.y * borderScale);
    // A stretched middle starts a little inside, or filtering would smear the border's last pixel far across it.
    const float middle = length - border.x - border.y;
    // Half a pixel, or half a unit if that is more. The limit by `middle` keeps the two ends from
    // crossing where the middle is thinner than that.
    const float inset = inner.y - inner.x > middle ? std::min(std::max(pixel, 1.f), middle) / 2 : 0;
    return {{{{ends.x, inner.x}, uv(0, border.x)},
             {inner, uv(border.x + inset, length - border.y - inset)},
             {{inner.y, ends.y}, uv(length - border.y, length)}}};
  }
};

/// One scale for all borders, so that what is round stays round: they shrink where they don't fit, and the ends of a
/// sprite that is sliced along one axis only grow with the other.
float BorderScale(const Sprite& sprite, Vec2 size, float wanted) {
  const auto [left, top, right, bottom] = sprite.GetBorder();
  const Vec2 borders(left + right, top + bottom);
  const Vec2 stretch = size / sprite.Size();
  // A pill 20 high with ends of 10, drawn at 200 by 40, gets min(1 * 2, 200 / 20) = 2, so its ends
  // grow as wide as they grow high.
  if (borders.y == 0) return std::min(wanted * stretch.y, size.x / borders.x);
  if (borders.x == 0) return std::min(wanted * stretch.x, size.y / borders.y);
  return std::min({wanted, size.x / borders.x, size.y / borders.y});
}

// The reference holds until the next part is added, as the vector may then move its parts.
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

void Image::SetPreserveAspect(bool preserveAspect) {
  preserveAspect_ = preserveAspect;
  InvalidateMesh();
}

void Image::SetFlipped(bool flipX, bool flipY) {
  flipX_ = flipX;
  flipY_ = flipY;
  InvalidateMesh();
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
  // Asking the mesh instead of the rectangle takes slices, flips and cut sectors into account:
  // where no triangle lies, there is no hit. The alpha comes from the sprite's texture even for a
  // centre that is drawn without one, which is why that quad carries texture coordinates too.
  return std::ranges::any_of(CurrentMesh(), [&](const GraphicPart& part) {
    const std::optional<Vec2> uv = part.UvAt(localPoint);
    return uv && sprite_->GetTexture()->AlphaAt(*uv) >= minHitAlpha_;
  });
}

void Image::FieldsChanged() {
  // Fields that were written directly haven't passed through SetFillAmount and its clamp.
  fillAmount_ = Clamp01(fillAmount_);
  InvalidateMesh();
  Layout::Invalidate(GetObject());
}

void Image::BuildMesh(GraphicMesh& mesh) {
  const Rect whole = PictureRect();
  const Rect filled = FilledPart(whole);
  // The amount needs its own check, because a round fill leaves the rectangle whole even at 0.
  if (filled.IsEmpty() || fillAmount_ <= 0) return;

  if (IsSliced()) {
    AddSlices(mesh, filled);
  } else {
    const auto uvOf = [&](Vec2 point) {
      // The share is taken of the whole picture, not of the filled part, so a fill of 0.25 from
      // the left shows the texture's left quarter unsqueezed. Upright, 1 - share.y turns the
      // upward axis into the texture's downward one.
      const Vec2 share = (point - whole.min) / whole.Size();
      return Vec2(flipX_ ? 1 - share.x : share.x, flipY_ ? share.y : 1 - share.y);
    };
    AddPart(mesh, sprite_ ? sprite_->GetTexture() : nullptr, bool(sprite_))
        .AddQuad(filled.min, filled.max, uvOf(filled.min), uvOf(filled.max), ToPixel(Color::White()));
  }

  // The comparison relies on the two round methods standing last in the enum.
  if (fillAmount_ < 1 && fillMethod_ >= FillMethod::Clockwise) {
    const float sweep = fillAmount_ * 360;
    // KeepSector runs clockwise, so a counterclockwise fill has to end at the start angle: with
    // angle 0 and amount 0.25 it keeps -90 to 0 degrees.
    const float start = fillMethod_ == FillMethod::Clockwise ? fillStartAngle_ : fillStartAngle_ - sweep;
    for (GraphicPart& part : mesh) part.KeepSector(whole.Center(), start, sweep);
  }
  // Colours come after the cut, because KeepSector doesn't interpolate them; Paint works them out
  // from each vertex's final position.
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
  // The pivot divides the fitted size as it does the object's: a square sprite in 200 by 100
  // becomes 100 by 100, and with a pivot of 0.5 reaches from -50 to 50.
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
  const float pixel = 1 / sprite_->Density();
  const auto columns =
      SpriteAxis{sprite_->Size().x, {left, right}, {0, 1}, pixel}.Slices({rect.min.x, rect.max.x}, scale, flipX_);
  // Rows run upwards while the texture's v runs down, hence the bottom border first and the ends 1
  // and 0.
  const auto rows =
      SpriteAxis{sprite_->Size().y, {bottom, top}, {1, 0}, pixel}.Slices({rect.min.y, rect.max.y}, scale, flipY_);
  const auto addSlice = [&](GraphicPart& part, int column, int row, Pixel color) {
    const Span &x = columns[column], &y = rows[row];
    const Rect slice{{x.position[0], y.position[0]}, {x.position[1], y.position[1]}};
    if (!slice.IsEmpty()) part.AddQuad(slice.min, slice.max, {x.uv[0], y.uv[0]}, {x.uv[1], y.uv[1]}, color);
  };

  // The centre is most of a panel, and filling is what drawing costs: leave it out or fill it plainly if possible.
  const std::optional<Pixel> center = SharedMaterial() ? std::nullopt : sprite_->CenterColor();
  const Vec2 centerSize = rect.Size() - Vec2(left + right, top + bottom) * scale;
  // A clear centre is left out at any size. A coloured one of 100 by 100 reaches the limit of 8192
  // and gets its own part; one of 80 by 80 stays with the borders.
  const bool centerStandsApart = center && (center->a == 0 || centerSize.x * centerSize.y >= kLargeCenter);
  if (centerStandsApart && center->a > 0) addSlice(AddPart(mesh, nullptr, true), 1, 1, *center);

  GraphicPart& part = AddPart(mesh, sprite_->GetTexture(), true);
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column)
      if (!centerStandsApart || row != 1 || column != 1) addSlice(part, column, row, ToPixel(Color::White()));
}

void Image::Paint(GraphicMesh& mesh, Rect whole) const {
  const auto colorAt = [&](Vec2 point) {
    if (gradient_ == Gradient::None) return GetColor();
    // Measured over the whole picture, so the gradient stays in place while a bar fills.
    const Vec2 share = (point - whole.min) / whole.Size();
    return GetColor() * Lerp(gradientFrom_, gradientTo_, gradient_ == Gradient::Horizontal ? share.x : 1 - share.y);
  };
  for (GraphicPart& part : mesh)
    for (GraphicVertex& vertex : part.vertices) vertex.color = vertex.color * ToPixel(colorAt(vertex.position));
}

}  // namespace engine
