/*
 * Loads the lists of shirt pictures, asks for the logo and remembers which entry is in use for
 * each layer. Construct comes first, then Initialize, and only after that can the Get methods find
 * a picture. A design that is saved takes its picture numbers from the remembered indexes.
 */
#include "game/identity/shirt/TShirtAssetManagement.h"

#include "engine/core/Random.h"
#include "game/identity/NameList.h"
#include "game/identity/logo/LogoRetrieverController.h"

namespace vexa {

void TShirtAssetManagement::Construct(Ref<LogoRetrieverController> logoRetriever,
                                      const TShirtSettings& tShirtSettings) {
  _logoRetriever = std::move(logoRetriever);
  _tShirtSettings = tShirtSettings;
}

void TShirtAssetManagement::Initialize(std::optional<std::string> json) {
  _details.Load(_tShirtSettings.ResourcesFolder() + "/" + _tShirtSettings.DetailsFolder());
  _shapes.Load(_tShirtSettings.ResourcesFolder() + "/" + _tShirtSettings.ShapesFolder());
  const auto raise = [this](const Ref<Texture>& logo, const Ref<Texture>& ramp) { AssetsReady.Raise(logo, ramp); };
  _logoRetriever->GetLogo({this, raise}, std::move(json));
}

Ref<Texture> TShirtAssetManagement::GetDetailsTexture(int detailIndex, bool random) {
  _detailIndex = _details.Pick(detailIndex, random);
  return _details.At(_detailIndex);
}

Ref<Texture> TShirtAssetManagement::GetShapesTexture(int shapesIndex, bool typeA, bool random) {
  // Both layers draw from the one list of shapes but keep an index each.
  int& current = typeA ? _shapeAIndex : _shapeBIndex;
  current = _shapes.Pick(shapesIndex, random);
  return _shapes.At(current);
}

void TShirtAssetManagement::PictureList::Load(std::string path) {
  names = LoadNameList(path);
  folder = std::move(path);
}

int TShirtAssetManagement::PictureList::Pick(int index, bool random) const {
  const int count = static_cast<int>(names.size());
  if (random) return Random::Shared().Range(0, count);
  // With five names, 4 stays 4, while 5 and -1 become 0. An empty list gives 0 too, and At then
  // throws.
  return index >= 0 && index < count ? index : 0;
}

}  // namespace vexa
