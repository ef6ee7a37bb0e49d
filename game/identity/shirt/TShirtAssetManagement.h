#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "game/identity/shirt/TShirtSettings.h"

namespace vexa {

class LogoRetrieverController;

/// What a shirt is made of: the lists that its record points into, and its team's logo with the ramp.
class TShirtAssetManagement : public Entity {
 public:
  void Construct(Ref<LogoRetrieverController> logoRetriever, const TShirtSettings& tShirtSettings);
  /// Loads the lists and asks for the logo of this record, or for the player's own from the device.
  void Initialize(std::optional<std::string> json = std::nullopt);

  // The entry that is given, or a random one. It becomes the current one; an index outside the list counts as 0.
  Ref<Texture> GetDetailsTexture(int detailIndex, bool random);
  Ref<Texture> GetShapesTexture(int shapesIndex, bool typeA, bool random);
  int DetailIndex() const { return _detailIndex; }
  int ShapeAIndex() const { return _shapeAIndex; }
  int ShapeBIndex() const { return _shapeBIndex; }

  /// With the logo and its ramp.
  Event<Ref<Texture>, Ref<Texture>> AssetsReady;

 private:
  struct PictureList {
    void Load(std::string path);
    int Pick(int index, bool random) const;
    Ref<Texture> At(int index) const { return Texture::Load(folder + "/" + names.at(index)); }

    std::string folder;
    std::vector<std::string> names;
  };

  Ref<LogoRetrieverController> _logoRetriever;
  TShirtSettings _tShirtSettings;
  PictureList _details, _shapes;
  int _detailIndex = 0, _shapeAIndex = 0, _shapeBIndex = 0;
};

}  // namespace vexa
