#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "game/ui/framework/ModalType.h"
#include "game/ui/framework/PageState.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// A part of the game, as the placeholders introduce it. Its first page lends it its name.
struct PreviewedFeature {
  std::vector<PageState> pages;
  std::vector<ModalType> modals;
  Needed<Sprite> picture, icon;
  /// A term.
  std::string text;
};
DESCRIBE(PreviewedFeature, pages, modals, picture, icon, text)

/// Tells what will stand where a placeholder stands now. For what it doesn't know, it keeps its template's looks.
class FeaturePreview : public Component {
  COMPONENT(FeaturePreview)

 public:
  void Introduce(PageState pageState);
  void Introduce(ModalType modalType);

 private:
  void Show(const PreviewedFeature& feature);
  void ShowName(PageState pageState);

  std::vector<PreviewedFeature> features;
  Needed<Image> picture, icon;
  Needed<Label> title, description;
};

}  // namespace vexa
