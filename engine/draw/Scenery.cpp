#include "engine/draw/Scenery.h"

#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"

namespace engine {
namespace {

/// Depths that differ by less may be one and the same to the depth buffer.
constexpr float kDepthTolerance = 1e-5f;

bool WritesDepth(const SlotDraw& slot) { return slot.material->State().writesDepth; }

bool HidesWhatIsBehind(const SlotDraw& slot) {
  return WritesDepth(slot) && slot.material->State().blend == Blend::Opaque;
}

}  // namespace

Scenery::Scenery(std::span<const SlotDraw> slots, const View& view, RenderTexture& target, Camera::Smoothing smoothing)
    : slots_(slots),
      view_(view),
      target_(target),
      multisampled_(smoothing == Camera::Smoothing::Multisampling),
      usesDepth_(target.HoldsDepth() || std::ranges::any_of(slots, WritesDepth)) {
  for (const SlotDraw& slot : slots) {
    if (slot.canvas || !usesDepth_) continue;
    const Footprint footprint = slot.renderer->FootprintIn(view);
    footprints_.push_back(HidesWhatIsBehind(slot) ? footprint : Footprint{footprint.box});
    if (smoothing == Camera::Smoothing::Filter && WritesDepth(slot)) edges_.Include(footprint.box);
  }
}

Scenery::~Scenery() { EndDepth(); }

bool Scenery::MayFollow(PixelBox box, float nearest) const {
  // Depth that the target holds already is this scenery's, or an earlier camera's, and may lie anywhere.
  if (!usesDepth_ || target_.HoldsDepth()) return false;
  return std::ranges::all_of(footprints_, [&](const Footprint& footprint) {
    return nearest > footprint.farthest + kDepthTolerance || !footprint.box.Overlaps(box);
  });
}

void Scenery::Draw() {
  if (std::exchange(isDrawn_, true)) return;
  if (usesDepth_) target_.BeginDepth(multisampled_);
  depthIsOpen_ = usesDepth_;
  if (!slots_.empty()) target_.BeginDrawing();
  for (const SlotDraw& slot : slots_)
    if (!slot.canvas) slot.Draw(view_);
  edges_.MarkSolids(target_);
}

void Scenery::Finish(bool leavesDepth) {
  Draw();
  if (!leavesDepth) target_.ForgetDepth();
  EndDepth();
  edges_.Apply(target_);
}

void Scenery::EndDepth() {
  if (std::exchange(depthIsOpen_, false)) target_.EndDepth();
}

}  // namespace engine
