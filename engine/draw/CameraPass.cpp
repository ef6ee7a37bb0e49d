#include "engine/draw/CameraPass.h"

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Roster.h"
#include "engine/draw/Scenery.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasPainter.h"

namespace engine {
namespace {

bool SeesLayer(const Camera* camera, int layer) { return !camera || camera->Layers().Has(layer); }

/// All canvases lie in the same place, so a camera that faces one must not see what stands in another's, unless
/// that one's own camera leaves the layer to it.
bool Sees(const Camera* camera, bool facesCanvas, int layer, const Canvas* home) {
  if (!SeesLayer(camera, layer)) return false;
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

std::vector<SlotDraw> SlotsSeenBy(const Camera* camera, const View& view) {
  const bool facesCanvas = Canvas::FirstOf(camera);
  std::vector<SlotDraw> slots;
  for (Renderer* renderer : std::vector(Roster<Renderer>::Members())) {
    if (!renderer->IsActiveAndEnabled()) continue;
    const Object& object = renderer->GetObject();
    const Canvas* home = Canvas::Of(object).Get();
    if (!Sees(camera, facesCanvas, object.Layer(), home)) continue;
    bool isVisible = false;
    Guard(object.Name(), [&] { isVisible = renderer->PrepareFor(view); });
    if (!isVisible) continue;

    const float distance = (view.WorldToView() * object.LocalToWorld()[3]).z;
    const Canvas* canvas = home && home->BelongsTo(camera) ? home : nullptr;
    for (int slot = 0; slot < renderer->MaterialCount(); ++slot)
      if (const Ref<Material> material = renderer->SharedMaterial(slot))
        slots.push_back({renderer, slot, material, distance, material->IsTransparent() ? canvas : nullptr});
  }
  std::ranges::stable_sort(slots, ComesBefore);
  return slots;
}

Camera::Smoothing SmoothingOf(const Camera* camera) {
  using enum Camera::Smoothing;
  const Camera::Smoothing wanted = camera ? camera->GetSmoothing() : Automatic;
  if (camera && !camera->DrawsToScreen()) return wanted == Off ? Off : Multisampling;
  if (wanted != Automatic) return wanted;
  return Device::Get().IsSoftware() ? Filter : Multisampling;
}

}  // namespace

void SlotDraw::Draw(const View& view) const {
  Guard(renderer->GetObject().Name(), [&] { renderer->DrawSlot(view, slot, *material); });
}

void DrawCameraPass(const Camera* camera, RenderTexture& target) {
  const std::vector<Canvas*> canvases = Canvas::ShownBy(camera);
  if (!camera && canvases.empty()) return;
  const View view = camera ? camera->GetView() : canvases.front()->GetView();

  const std::vector<SlotDraw> slots = SlotsSeenBy(camera, view);
  if (slots.empty() && canvases.empty()) return;

  std::vector<SlotDraw> amongGraphics = slots;
  std::erase_if(amongGraphics, [](const SlotDraw& slot) { return !slot.canvas; });
  Scenery scenery(slots, view, target, SmoothingOf(camera));
  for (Canvas* canvas : canvases) PaintCanvas(*canvas, target, amongGraphics, scenery);
  scenery.Finish();
}

}  // namespace engine
