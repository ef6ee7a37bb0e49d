/*
 * Sets up an orthographic camera and a canvas bound to it, then copies templates loaded by path
 * under that canvas.
 */
#include "engine/driving/Showcase.h"

#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"

namespace engine {

Showcase Showcase::Create(Color ground) {
  const Showcase showcase = {Object::Create("ShowcaseCamera")->Add<Camera>(), Object::Create("Showcase")};
  showcase.camera->SetClearColor(ground);
  showcase.camera->SetOrthographic(true);
  showcase.canvas->Add<Canvas>()->SetCamera(showcase.camera);
  return showcase;
}

Ref<Object> Showcase::Show(std::string_view path) const {
  const Ref<Template> shown = Template::Load(path);
  // Load reports failure by an empty reference, which becomes an exception here that names the
  // asset.
  if (!shown) throw std::runtime_error(Format("assets/{0}.xml is missing or broken", path));
  return shown->Instantiate(canvas);
}

}  // namespace engine
