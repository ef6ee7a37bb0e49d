#include "engine/draw/Renderer.h"

#include "engine/draw/FrameSum.h"
#include "engine/draw/Material.h"
#include "engine/draw/Roster.h"
#include "engine/draw/View.h"

namespace engine {

DESCRIBE_COMPONENT(Renderer, Component, materials_)

Ref<Material> Renderer::SharedMaterial(int slot) const {
  return slot >= 0 && slot < MaterialCount() ? materials_[slot].Shared() : nullptr;
}

std::vector<Ref<Material>> Renderer::SharedMaterials() const {
  std::vector<Ref<Material>> materials;
  for (const MaterialSlot& slot : materials_) materials.push_back(slot.Shared());
  return materials;
}

Ref<Material> Renderer::OwnMaterial(int slot) { return SharedMaterial(slot) ? materials_[slot].Own() : nullptr; }

void Renderer::SetMaterial(Ref<Material> material, int slot) {
  if (slot >= MaterialCount()) materials_.resize(slot + 1);
  materials_.at(slot) = MaterialSlot(std::move(material));
}

void Renderer::SetMaterials(const std::vector<Ref<Material>>& materials) {
  materials_.clear();
  for (const Ref<Material>& material : materials) materials_.emplace_back(material);
}

PixelBox Renderer::BoxIn(const View& view) { return {0, 0, view.Size().width, view.Size().height}; }

void Renderer::SumUp(FrameSum& sum) { sum.NeverRests(); }

void Renderer::SumUpSlots(FrameSum& sum) const {
  sum.Add(GetObject().Layer());
  for (const MaterialSlot& slot : materials_) sum.AddMaterial(slot.Shared());
}

void Renderer::Enable() { Roster<Renderer>::Add(*this); }
void Renderer::Disable() { Roster<Renderer>::Remove(*this); }

}  // namespace engine
