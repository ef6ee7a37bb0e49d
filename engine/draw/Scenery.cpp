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

Scenery::Scenery(std::span<const SlotDraw> slots, const View& view, RenderTexture& target, Camera::Smoothing smoothing,
                 std::optional<PixelBox> stageBox)
    : slots_(slots),
      view_(view),
      target_(target),
      stageBox_(stageBox),
      multisampled_(smoothing == Camera::Smoothing::Multisampling),
      usesDepth_(target.HoldsDepth() || std::ranges::any_of(slots, WritesDepth)) {
  for (const SlotDraw& slot : slots) {
    if (slot.canvas || !usesDepth_) continue;
    const Footprint footprint = slot.renderer->FootprintIn(view);
    footprints_.push_back(HidesWhatIsBehind(slot) ? footprint : Footprint{footprint.box});
    if (smoothing == Camera::Smoothing::Filter && WritesDepth(slot))
      edges_.Include(footprint.box.Within(stageBox.value_or(footprint.box)));
  }
}

Scenery::~Scenery() { EndDepth(); }

bool Scenery::MayFollow(PixelBox box, float nearest) const {
  // Depth that the target holds already is this scenery's, or an earlier camera's, and may lie anywhere.
  if (!usesDepth_ || target_.HoldsDepth()) return false;
  // A stage's filter couldn't tell graphics from solids.
  if (stageBox_) return false;
  return std::ranges::all_of(footprints_, [&](const Footprint& footprint) {
    return nearest > footprint.farthest + kDepthTolerance || !footprint.box.Overlaps(box);
  });
}

void Scenery::Draw() {
  if (std::exchange(isDrawn_, true)) return;
  if (usesDepth_) target_.BeginDepth(multisampled_);
  depthIsOpen_ = usesDepth_;
  if (!slots_.empty()) target_.BeginDrawing();
  if (stageBox_) Device::Get().ClipTo(*stageBox_);
  for (const SlotDraw& slot : slots_)
    if (!slot.canvas) slot.Draw(view_);
  stageBox_ ? SmoothStage() : edges_.MarkSolids(target_);
}

void Scenery::Finish() {
  Draw();
  EndDepth();
  if (!stageBox_) edges_.Apply(target_);
}

void Scenery::SmoothStage() {
  if (edges_.IsEmpty()) return;
  target_.EndDepth();
  edges_.ApplyToAll(target_);
  target_.BeginDepth(multisampled_);
}

void Scenery::EndDepth() {
  if (std::exchange(depthIsOpen_, false)) target_.EndDepth();
}

}  // namespace engine
