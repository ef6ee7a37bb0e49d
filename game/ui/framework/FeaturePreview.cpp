/*
 * Finds the features that list a page or a modal and fills the placeholder's picture, icon and
 * description from them. The title is a page's name, looked up separately.
 */
#include "game/ui/framework/FeaturePreview.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(FeaturePreview, Component, features, picture, icon, title, description)

void FeaturePreview::Introduce(PageState pageState) {
  for (const PreviewedFeature& feature : features)
    if (std::ranges::count(feature.pages, pageState)) Show(feature);
  // Pages have a name of their own, so the title is set even if no feature lists the page.
  ShowName(pageState);
}

void FeaturePreview::Introduce(ModalType modalType) {
  for (const PreviewedFeature& feature : features) {
    if (!std::ranges::count(feature.modals, modalType)) continue;
    Show(feature);
    // A modal has no page name, so without pages the title stays as it was.
    if (!feature.pages.empty()) ShowName(feature.pages.front());
  }
}

void FeaturePreview::Show(const PreviewedFeature& feature) {
  picture->SetSprite(feature.picture);
  // Comes after the sprite, whose size it takes.
  picture->SetNativeSize();
  icon->SetSprite(feature.icon);
  description->SetText(LocalizeHelper::Get(feature.text));
}

void FeaturePreview::ShowName(PageState pageState) {
  // The term is built from the state's name, so renaming a PageState calls for a new term.
  title->SetText(LocalizeHelper::Get("Game/Pagename/" + NameOf(pageState)));
}

}  // namespace vexa
