#include "engine/ui/CanvasPainter.h"

#include <deque>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CameraPass.h"
#include "engine/draw/Material.h"
#include "engine/draw/PicturePages.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Unpacking.h"
#include "engine/ui/CanvasNode.h"
#include "engine/ui/PartProjection.h"
#include "engine/ui/SoftEdges.h"
#include "engine/ui/StageSheets.h"

namespace engine {
namespace {

/// From this many pixels on, a piece is worth a batch of its own that doesn't blend or reads no texture.
constexpr int kLargeArea = 96 * 64;
/// Up to this shrinkage a picture is filtered as it is, which is crisper than its half and doesn't flicker yet.
constexpr float kMostShrinkage = 2.3f;
/// A picture of more pixels is halved as soon as its half is fine enough: the whole one would take megabytes.
constexpr int kHeavyArea = 512 * 512;

/// Masks are drawn, before the canvas, into a texture of the target's size that masked shaders read. Masks that
/// don't overlap share one, so that what they mask can share batches.
struct MaskSheet {
  Ref<RenderTexture> texture;
  BatchList batches;
  std::vector<PixelBox> taken;
};

/// What is kept from one painting to the next.
struct Tools {
  BatchList& NextList() {
    if (listsInUse == lists.size()) lists.emplace_back();
    return lists[listsInUse++];
  }

  Ref<Material> picture = Make<Material>(Shader::Load("picture"));
  Ref<Material> untinted = Make<Material>(Shader::Load("untinted"));
  Ref<Material> plain = Make<Material>(Shader::Load("plain"));
  Ref<Material> turned = Make<Material>(Shader::Load("turned"));
  PicturePages pages;
  PartProjection projection;
  /// One for the canvas, and one for each of its stages.
  std::deque<BatchList> lists;
  std::size_t listsInUse = 0;
};

/// What an object inherits from those above it.
struct Surroundings {
  float alpha = 1;
  PixelBox clip;
  int maskSheet = -1;
};

/// A rig that takes pictures may stand in a page, and must not fade with it.
float InheritedAlpha(const Canvas& canvas) {
  const Object* parent = canvas.GetObject().ParentPointer();
  const Ref<Camera> camera = canvas.GetCamera();
  return parent && (!camera || camera->DrawsToScreen()) ? CanvasGroup::AlphaOf(*parent) : 1;
}

int HalvingsFor(PixelSize size, float shrinkage, bool isSnapped) {
  const bool isHeavy = size.width * size.height > kHeavyArea;
  const float most = isHeavy ? 1.99f : kMostShrinkage;
  int halvings = 0;
  const auto fallsOnWholePixels = [&] { return isSnapped && std::abs(shrinkage - 2) < 0.01f; };
  for (; halvings < PicturePages::kMostHalvings && (shrinkage > most || fallsOnWholePixels()); ++halvings)
    shrinkage /= 2;
  return halvings;
}

bool HasOpaqueColors(std::span<const BatchList::Vertex> vertices) {
  return std::ranges::all_of(vertices, [](const BatchList::Vertex& vertex) { return vertex.color.a == 255; });
}

bool HasWhiteColors(std::span<const BatchList::Vertex> vertices) {
  const Pixel white = ToPixel(Color::White());
  return std::ranges::all_of(vertices, [&](const BatchList::Vertex& vertex) { return vertex.color == white; });
}

bool IsInvisible(const GraphicPart& part) {
  return std::ranges::all_of(part.vertices,
                             [](const GraphicVertex& vertex) { return (vertex.color.a | vertex.secondColor.a) == 0; });
}

/// Gathers the graphics of a canvas, or of a stage on it, and then draws them.
class Painting {
 public:
  Painting(const Canvas& canvas, const View& view, const RenderTexture& target, std::span<const SlotDraw> slots,
           bool isStage)
      : canvas_(canvas), view_(view), target_(target), slots_(slots), isStage_(isStage) {
    batches_.Clear();
  }

  void PaintCanvas(RenderTexture& target) {
    Visit(canvas_.GetObject(), {InheritedAlpha(canvas_), wholeTarget_});
    tools_.pages.Complete();
    UnpackWhole(std::exchange(stillPacked_, {}));
    DrawInto(target);
  }

 private:
  enum class Role { Shown, Mask };

  /// A graphic as it is drawn this time.
  struct Shape {
    const Graphic& graphic;
    Mat4 toClip;
    const GraphicMesh& ownMesh;
    std::optional<GraphicMesh> softMesh;

    const GraphicMesh& Parts() const { return softMesh ? *softMesh : ownMesh; }
  };

  void Visit(const Object& object, Surroundings surroundings) {
    if (!object.IsActive()) return;
    const CanvasNode node(object, canvas_);
    if (node.isLeftOut || (node.group && node.group->IsCovered())) return;
    if (node.group) surroundings.alpha *= node.group->Alpha();
    if (surroundings.alpha <= 0 && slots_.empty()) return;

    if (node.graphic && (!node.mask || node.mask->ShowsGraphic())) AddShown(*node.graphic, surroundings);
    AddSlotsOf(object, surroundings.clip);

    if (object.ChildPointers().empty() && !node.stage) return;
    if (node.rectMask)
      surroundings.clip =
          surroundings.clip.Within(PartProjection::BoxAround(object.LocalRect(), ToClip(object), target_.Size()));
    if (node.mask) AddMask(*node.graphic, surroundings);
    if (surroundings.clip.IsEmpty()) return;
    if (node.stage) return AddStage(*node.stage, surroundings);
    for (const Object* child : object.ChildPointers()) Visit(*child, surroundings);
  }

  void DrawInto(RenderTexture& target) {
    for (MaskSheet& sheet : maskSheets_) sheet.batches.Draw(*sheet.texture, view_, pixelsPerUnit_);
    stageSheets_.Draw();
    batches_.Draw(target, view_, pixelsPerUnit_);
    for (MaskSheet& sheet : maskSheets_) RenderTexture::GiveBack(sheet.texture);
  }

  void AddSlotsOf(const Object& object, PixelBox clip) {
    for (const SlotDraw& slot : slots_)
      if (slot.canvas && &slot.renderer->GetObject() == &object) batches_.Add(slot, clip);
  }

  /// A stage is painted by itself, onto a sheet, from which it is then taken like any picture.
  void AddStage(const Stage3D& stage, const Surroundings& surroundings) {
    if (!stage.IsShown() || surroundings.alpha <= 0) return;
    const PixelBox room = stage.Box().Within(surroundings.clip);
    if (room.IsEmpty()) return;

    const View view = stage.GetView();
    std::vector<SlotDraw> slots = SlotsOn(stage, view);
    const auto painting = std::make_shared<Painting>(canvas_, view, target_, slots, true);
    const Color ground = stage.Ground();
    const PixelBox box = painting->GatherStage(stage.GetObject(), room, ground.a > 0);
    if (box.IsEmpty()) return;

    const auto drawGraphics = [painting](RenderTexture& sheet) { painting->DrawInto(sheet); };
    RenderTexture& sheet = stageSheets_.Add({view, box, ground, SmoothingOf(stage), std::move(slots), drawGraphics});
    AddStagePicture(stage.GetObject(), sheet, box, surroundings, ground.a >= 1);
  }

  /// Returns the part of `room` in which it will paint.
  PixelBox GatherStage(const Object& stage, PixelBox room, bool fillsRoom) {
    AddSlotsOf(stage, room);
    for (const Object* child : stage.ChildPointers()) Visit(*child, {.clip = room});
    if (fillsRoom) return room;
    for (const SlotDraw& slot : slots_) NotePainted(slot.renderer->BoxIn(view_));
    // The smoothing reaches a pixel further.
    return painted_ ? painted_->Grown(1).Within(room) : PixelBox{};
  }

  void AddStagePicture(const Object& stage, Texture& sheet, PixelBox box, const Surroundings& surroundings,
                       bool isOpaque) {
    const Vec2 size(target_.Width(), target_.Height());
    const Vec2 bottomLeft(box.left, box.bottom), topRight(box.right, box.top);
    GraphicPart quad;
    quad.AddQuad(bottomLeft, topRight, bottomLeft / size, topRight / size, ToPixel(Color::White()));
    const Vec4 origin = ToClip(stage)[3];
    const Mat4 toClip = glm::scale(glm::translate(Mat4(1), {-1, -1, origin.z / origin.w}), Vec3(2.f / size, 1));
    tools_.projection.Project(quad, toClip, target_.Size(), pixelsPerUnit_);

    BatchList::Kind kind{.material = tools_.picture.Get(), .texture = &sheet, .maskSheet = MaskSheetOf(surroundings)};
    if (isOpaque && surroundings.alpha >= 1 && !kind.maskSheet) {
      kind.material = tools_.untinted.Get();
      kind.blend = Blend::Opaque;
      if (box == wholeTarget_ && !isStage_) batches_.Clear();
    }
    const Pixel tint = ToPixel(Color::White().WithAlpha(surroundings.alpha));
    batches_.Add(kind, box, box, tools_.projection.Finish(Vec2(0), Vec2(1), tint, false), quad.indices);
    NotePainted(box);
  }

  void NotePainted(PixelBox box) {
    if (!box.IsEmpty()) painted_ = painted_.value_or(box).With(box);
  }

  Texture* MaskSheetOf(const Surroundings& surroundings) const {
    return surroundings.maskSheet >= 0 ? maskSheets_[surroundings.maskSheet].texture.Get() : nullptr;
  }

  void AddShown(Graphic& graphic, const Surroundings& surroundings) {
    const Pixel tint = ToPixel(graphic.Tint().WithAlpha(graphic.Tint().a * surroundings.alpha));
    if (tint.a == 0) return;
    const Shape shape = ShapeOf(graphic);
    for (const GraphicPart& part : shape.Parts()) {
      if (IsInvisible(part)) continue;
      const PixelBox shown = Project(shape, part).Within(surroundings.clip);
      if (!shown.IsEmpty()) AddProjected(shape, part, surroundings, tint, Role::Shown, batches_);
      NotePainted(shown);
    }
  }

  /// Narrows `surroundings` to the graphic.
  void AddMask(Graphic& graphic, Surroundings& surroundings) {
    const Shape shape = ShapeOf(graphic);
    const GraphicMesh& mesh = shape.Parts();
    std::optional<PixelBox> extent;
    for (const GraphicPart& part : mesh)
      if (const PixelBox bounds = Project(shape, part); !bounds.IsEmpty())
        extent = extent.value_or(bounds).With(bounds);
    const Surroundings outer = surroundings;
    surroundings.clip = surroundings.clip.Within(extent.value_or(PixelBox{}));
    if (surroundings.clip.IsEmpty()) return;
    const bool isPlain = mesh.size() == 1 && !mesh[0].texture && !MaterialOf(graphic, mesh[0]);
    if (isPlain && tools_.projection.Fills(surroundings.clip)) return;

    const int sheet = ReserveSheet(surroundings.clip, surroundings.maskSheet);
    for (const GraphicPart& part : mesh)
      if (Project(shape, part).Overlaps(surroundings.clip))
        AddProjected(shape, part, outer, ToPixel(Color::White()), Role::Mask, maskSheets_[sheet].batches);
    surroundings.maskSheet = sheet;
  }

  /// The first sheet with room for `box` that is drawn after the sheet of the mask around it.
  int ReserveSheet(PixelBox box, int outerSheet) {
    const auto overlaps = [&](const PixelBox& taken) { return taken.Overlaps(box); };
    int index = outerSheet + 1;
    while (index < std::ssize(maskSheets_) && std::ranges::any_of(maskSheets_[index].taken, overlaps)) ++index;
    if (index == std::ssize(maskSheets_))
      maskSheets_.emplace_back().texture = RenderTexture::Borrow(target_.Width(), target_.Height());
    maskSheets_[index].taken.push_back(box);
    return index;
  }

  /// Returns its bounds, which are empty for a part that can't be drawn.
  PixelBox Project(const Shape& shape, const GraphicPart& part) {
    const bool lostItsTexture = part.texture.WasSet() && !part.texture;
    if (part.indices.size() < 3 || lostItsTexture || part.texture == &target_) return {};
    tools_.projection.Project(part, shape.toClip, target_.Size(), pixelsPerUnit_);
    return tools_.projection.Bounds();
  }

  void AddProjected(const Shape& shape, const GraphicPart& part, const Surroundings& surroundings, Pixel tint,
                    Role role, BatchList& batches) {
    PartProjection& projection = tools_.projection;
    const PixelBox shown = projection.Bounds().Within(surroundings.clip);
    // Soft edges need their shader and blending, so size earns them no short cut.
    const bool isLarge = !shape.softMesh && shown.Width() * shown.Height() >= kLargeArea;

    BatchList::Kind kind{.material = MaterialOf(shape.graphic, part), .maskSheet = MaskSheetOf(surroundings)};
    if (kind.material && !part.material) CollectStillPacked(*kind.material, stillPacked_);
    const PicturePages::Place place =
        kind.material ? WithOwnMaterial(part, kind) : WithoutMaterial(part, isLarge, kind);
    if (shape.softMesh) kind.material = tools_.turned.Get();
    kind.texture = place.texture.Get();
    if (place.texture && place.texture->NeedsUnpacking()) stillPacked_.push_back(place.texture);
    const auto vertices = projection.Finish(place.uvOffset, place.uvScale, tint, role == Role::Mask);

    if (isLarge && place.isOpaque && !kind.maskSheet && HasOpaqueColors(vertices)) {
      kind.blend = Blend::Opaque;
      if (part.texture && HasWhiteColors(vertices)) kind.material = tools_.untinted.Get();
      // On a stage it may lie behind what it would clear. A mask's sheet has no depth.
      const bool hidesAll = !isStage_ || &batches != &batches_;
      if (shown == wholeTarget_ && hidesAll && projection.Fills(wholeTarget_)) batches.Clear();
    }
    batches.Add(kind, projection.Bounds(), surroundings.clip, vertices, part.indices);
  }

  /// An own shader gets the texture itself, with the coordinates that the graphic wrote.
  PicturePages::Place WithOwnMaterial(const GraphicPart& part, BatchList::Kind& kind) const {
    const Blend blend = kind.material->State().blend;
    kind.blend = blend == Blend::Opaque ? Blend::Alpha : blend;
    // A graphic that brings the material, as a label does, knows how its texture is best read.
    return {part.material ? part.texture : Unpacked(part, kind)};
  }

  PicturePages::Place WithoutMaterial(const GraphicPart& part, bool isLarge, BatchList::Kind& kind) const {
    kind.material = (part.texture || !isLarge ? tools_.picture : tools_.plain).Get();
    if (!part.texture) return isLarge ? PicturePages::Place{.isOpaque = true} : WhiteSpot();

    const PartProjection& projection = tools_.projection;
    if (part.texture->Identity().empty() || !projection.StaysInTexture()) return {Unpacked(part, kind)};
    const PixelSize size = part.texture->Size();
    return tools_.pages.Find(*part.texture, HalvingsFor(size, projection.Shrinkage(size), projection.IsSnapped()));
  }

  Ref<Texture> Unpacked(const GraphicPart& part, BatchList::Kind& kind) const {
    if (part.texture && tools_.projection.Shrinkage(part.texture->Size()) > kMostShrinkage)
      kind.sampling = Sampling::Mipmapped;
    return part.texture;
  }

  PicturePages::Place WhiteSpot() const {
    PicturePages::Place white = tools_.pages.White();
    white.uvOffset += std::exchange(white.uvScale, Vec2(0)) / 2.f;
    return white;
  }

  static const Material* MaterialOf(const Graphic& graphic, const GraphicPart& part) {
    return (part.material ? part.material : graphic.SharedMaterial()).Get();
  }

  Shape ShapeOf(Graphic& graphic) const {
    Shape shape{graphic, ToClip(graphic.GetObject()), MeshOf(graphic)};
    if (!graphic.SharedMaterial()) shape.softMesh = WithSoftEdges(shape.ownMesh, shape.toClip, target_.Size());
    return shape;
  }

  /// A graphic that fails to build its mesh is logged and left out.
  static const GraphicMesh& MeshOf(Graphic& graphic) {
    static const GraphicMesh kNothing;
    const GraphicMesh* mesh = &kNothing;
    Guard(graphic.GetType().Name(), [&] { mesh = &graphic.CurrentMesh(); });
    return *mesh;
  }

  Mat4 ToClip(const Object& object) const { return view_.WorldToClip() * object.LocalToWorld(); }

  const Canvas& canvas_;
  const View view_;
  /// A stage's sheet has the same size.
  const RenderTexture& target_;
  const std::span<const SlotDraw> slots_;
  /// Only a stage's graphics are tested against depth.
  const bool isStage_;
  const float pixelsPerUnit_ = canvas_.ScaleFactor();
  const PixelBox wholeTarget_{0, 0, target_.Width(), target_.Height()};
  Tools& tools_ = PerApp<Tools>();
  BatchList& batches_ = tools_.NextList();
  std::deque<MaskSheet> maskSheets_;
  StageSheets stageSheets_;
  /// Pictures that are drawn from their own textures, and not from the pages.
  std::vector<Ref<Texture>> stillPacked_;
  std::optional<PixelBox> painted_;
};

}  // namespace

void PaintCanvas(const Canvas& canvas, RenderTexture& target, std::span<const SlotDraw> slots) {
  Tools& tools = PerApp<Tools>();
  tools.pages.Tidy();
  tools.listsInUse = 0;
  Painting(canvas, canvas.GetView(), target, slots, false).PaintCanvas(target);
}

}  // namespace engine
