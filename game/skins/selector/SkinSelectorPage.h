#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/Texture.h"
#include "game/skins/Skin.h"
#include "game/skins/SkinFilterSettings.h"

namespace vexa {

/// A second base for a page that opens the skin selector, `SkinFilter_Modal`.
class SkinSelectorPage {
 public:
  /// A skin was tapped, whose tile shows `picture`. The selector stays until the page hides it.
  virtual void SelectSkinModalCallback(const Skin& skin, const Ref<Texture>& picture,
                                       const std::shared_ptr<SkinFilterSettings>& settings) = 0;
  /// Whether this skin may be chosen, whatever the filters say.
  virtual bool CanSelect(const Skin&) const { return true; }
  /// The only rarity that will do, if there is one. The selector then locks that menu.
  virtual std::optional<int> RequiredRarity() const { return {}; }

  /// What the selector lists.
  std::vector<Skin> skinClassList;
  /// A page that keeps the answer's settings here has its next selector go on with them.
  std::shared_ptr<SkinFilterSettings> skinFilterSettings;

 protected:
  ~SkinSelectorPage() = default;
};

}  // namespace vexa
