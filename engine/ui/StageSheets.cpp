#include "engine/ui/StageSheets.h"

#include "engine/draw/EdgeFilter.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"

namespace engine {

struct StageSheets::Sheet {
  bool HasRoomFor(const Scene& scene) const {
    // Smoothing must not blend one stage into the next.
    const auto touches = [&](const Scene& other) { return other.box.Grown(1).Overlaps(scene.box); };
    return scene.smoothing == smoothing && std::ranges::none_of(scenes, touches);
  }

  void Draw() {
    const bool multisampled = smoothing == Camera::Smoothing::Multisampling;
    EdgeFilter edges;
    texture->BeginDepth(multisampled);
    for (const Scene& scene : scenes) DrawModels(scene, edges);
    // Before the graphics, which stay crisp.
    if (smoothing == Camera::Smoothing::Filter) {
      texture->EndDepth();
      edges.Apply(*texture);
      texture->BeginDepth(multisampled);
    }
    for (const Scene& scene : scenes) scene.drawGraphics(*texture);
    texture->ForgetDepth();
    texture->EndDepth();
  }

  void DrawModels(const Scene& scene, EdgeFilter& edges) {
    if (scene.ground.a > 0) texture->Fill(scene.box, scene.ground);
    Device::Get().ClipTo(scene.box);
    for (const SlotDraw& slot : scene.slots) {
      if (slot.canvas) continue;
      slot.Draw(scene.view);
      if (slot.material->State().writesDepth) edges.Include(slot.renderer->BoxIn(scene.view).Within(scene.box));
    }
  }

  Ref<RenderTexture> texture;
  Camera::Smoothing smoothing;
  std::vector<Scene> scenes;
};

StageSheets::StageSheets() = default;

StageSheets::~StageSheets() {
  for (const Sheet& sheet : sheets_) RenderTexture::GiveBack(sheet.texture);
}

RenderTexture& StageSheets::Add(Scene scene) {
  auto sheet = std::ranges::find_if(sheets_, [&](const Sheet& candidate) { return candidate.HasRoomFor(scene); });
  if (sheet == sheets_.end()) {
    const auto [width, height] = scene.view.Size();
    sheet = sheets_.insert(sheet, {RenderTexture::Borrow(width, height), scene.smoothing});
  }
  sheet->scenes.push_back(std::move(scene));
  return *sheet->texture;
}

void StageSheets::Draw() {
  for (Sheet& sheet : sheets_) sheet.Draw();
}

}  // namespace engine
