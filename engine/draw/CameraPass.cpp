#include "engine/draw/CameraPass.h"

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/EdgeFilter.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Roster.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Unpacking.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/CanvasPainter.h"
#include "engine/ui/Stage3D.h"

namespace engine {
namespace {

bool SeesLayer(const Camera* camera, int layer) { return !camera || camera->Layers().Has(layer); }

/// All canvases lie in the same place, so a camera that faces one must not see what stands in another's, unless
/// that one's own camera leaves the layer to it.
bool Sees(const Camera* camera, bool facesCanvas, int layer, const Canvas* home) {
  if (!home) return camera != nullptr;
  if (home->BelongsTo(camera)) return home->IsShown();
  if (!camera) return false;
  return !facesCanvas || !SeesLayer(home->GetCamera().Get(), layer);
}

/// Opaque slots go from near to far, so that less is shaded in vain; transparent ones must go from far to near.
bool ComesBefore(const SlotDraw& a, const SlotDraw& b) {
  if (a.material->RenderQueue() != b.material->RenderQueue())
    return a.material->RenderQueue() < b.material->RenderQueue();
  return a.material->IsTransparent() ? a.distance > b.distance : a.distance < b.distance;
}

/// A rig that takes pictures may stand in a page, and must not vanish with it.
bool IsHidden(const Object& object, const Camera* camera) {
  return (!camera || camera->DrawsToScreen()) &&
         (CanvasGroup::AlphaOf(object) <= 0 || CanvasGroup::IsBehindCover(object));
}

/// Its transparent slots are left to `canvas`, if one is given.
void AddSlots(Renderer& renderer, const View& view, const Canvas* canvas, std::vector<SlotDraw>& slots) {
  const Object& object = renderer.GetObject();
  bool isVisible = false;
  Guard(object.Name(), [&] { isVisible = renderer.PrepareFor(view); });
  if (!isVisible) return;

  const float distance = (view.WorldToView() * object.LocalToWorld()[3]).z;
  for (int slot = 0; slot < renderer.MaterialCount(); ++slot)
    if (const Ref<Material> material = renderer.SharedMaterial(slot))
      slots.push_back({&renderer, slot, material, distance, material->IsTransparent() ? canvas : nullptr});
}

/// Else each picture would be decoded by itself, when its slot is drawn.
void UnpackPicturesOf(const std::vector<SlotDraw>& slots) {
  std::vector<Ref<Texture>> pictures;
  for (const SlotDraw& slot : slots) CollectStillPacked(*slot.material, pictures);
  UnpackWhole(pictures);
}

std::vector<SlotDraw> SlotsSeenBy(const Camera* camera, const View& view) {
  const bool facesCanvas = Canvas::FirstOf(camera);
  const Stage3D* stage = camera ? Stage3D::Of(camera->GetObject()) : nullptr;
  std::vector<SlotDraw> slots;
  for (Renderer* renderer : std::vector(Roster<Renderer>::Members())) {
    const Object& object = renderer->GetObject();
    if (!renderer->IsActiveAndEnabled() || !SeesLayer(camera, object.Layer()) || Stage3D::Of(object) != stage) continue;
    const Canvas* home = Canvas::Of(object).Get();
    if (!Sees(camera, facesCanvas, object.Layer(), home) || IsHidden(object, camera)) continue;
    AddSlots(*renderer, view, home && home->BelongsTo(camera) ? home : nullptr, slots);
  }
  std::ranges::stable_sort(slots, ComesBefore);
  UnpackPicturesOf(slots);
  return slots;
}

/// `wanted` for a picture that ends in the target of `camera`.
Camera::Smoothing Resolved(Camera::Smoothing wanted, const Camera* camera) {
  using enum Camera::Smoothing;
  if (camera && !camera->DrawsToScreen()) return wanted == Off ? Off : Multisampling;
  if (wanted != Automatic) return wanted;
  return Device::Get().IsSoftware() ? Filter : Multisampling;
}

Camera::Smoothing WishOf(const Camera* camera) {
  return camera ? camera->GetSmoothing() : Camera::Smoothing::Automatic;
}

bool WritesDepth(const SlotDraw& slot) { return slot.material->State().writesDepth; }

/// With depth only where it counts, since that slows the software renderer down.
void DrawSlots(std::span<const SlotDraw> slots, const View& view, RenderTexture& target, Camera::Smoothing smoothing,
               bool leavesDepth) {
  const bool usesDepth = target.HoldsDepth() || std::ranges::any_of(slots, WritesDepth);
  if (usesDepth)
    target.BeginDepth(smoothing == Camera::Smoothing::Multisampling);
  else
    target.BeginDrawing();

  EdgeFilter edges;
  for (const SlotDraw& slot : slots) {
    slot.Draw(view);
    if (smoothing == Camera::Smoothing::Filter && WritesDepth(slot)) edges.Include(slot.renderer->BoxIn(view));
  }

  if (!leavesDepth) target.ForgetDepth();
  if (usesDepth) target.EndDepth();
  edges.Apply(target);
}

}  // namespace

void SlotDraw::Draw(const View& view) const {
  Guard(renderer->GetObject().Name(), [&] { renderer->DrawSlot(view, slot, *material); });
}

void DrawCameraPass(const Camera* camera, RenderTexture& target, bool leavesDepth) {
  const std::vector<Canvas*> canvases = Canvas::ShownBy(camera);
  if (!camera && canvases.empty()) return;
  const View view = camera ? camera->GetView() : canvases.front()->GetView();

  std::vector<SlotDraw> slots = SlotsSeenBy(camera, view);
  const auto amongGraphics = std::ranges::stable_partition(slots, [](const SlotDraw& slot) { return !slot.canvas; });
  const std::span behindGraphics(slots.begin(), amongGraphics.begin());
  if (!behindGraphics.empty()) DrawSlots(behindGraphics, view, target, Resolved(WishOf(camera), camera), leavesDepth);
  for (const Canvas* canvas : canvases) PaintCanvas(*canvas, target, amongGraphics);
}

std::vector<SlotDraw> SlotsOn(const Stage3D& stage, const View& view) {
  const Camera* own = stage.GetCamera().Get();
  const Canvas& canvas = *Canvas::Of(stage.GetObject());
  std::vector<SlotDraw> slots;
  for (const Ref<Renderer>& renderer : stage.GetObject().GetAllBelow<Renderer>()) {
    const Object& object = renderer->GetObject();
    if (!renderer->IsActiveAndEnabled() || !SeesLayer(own, object.Layer()) || Stage3D::Of(object) != &stage) continue;
    if (!IsHidden(object, canvas.GetCamera().Get())) AddSlots(*renderer, view, own ? nullptr : &canvas, slots);
  }
  std::ranges::stable_sort(slots, ComesBefore);
  UnpackPicturesOf(slots);
  return slots;
}

Camera::Smoothing SmoothingOf(const Stage3D& stage) {
  const Camera* outer = Canvas::Of(stage.GetObject())->GetCamera().Get();
  return Resolved(WishOf(stage.GetCamera() ? stage.GetCamera().Get() : outer), outer);
}

}  // namespace engine
