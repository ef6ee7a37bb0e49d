#pragma once

#include <optional>

#include "game/skins/selector/SkinSelectorPage.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

class SkinFilterBar;
class SkinSelectScrollerController;

/// The skin selector: lists a page's skins under the filters, and hands it the one that is tapped.
class SkinFilter_Modal : public Modal {
  COMPONENT(SkinFilter_Modal)

 public:
  // `page` is also a `SkinSelectorPage`. Nothing opens while that has no skins.
  static void Open(const Ref<GamePage>& page) { OpenForWeapon(page, std::nullopt); }
  /// Lists one weapon type alone, also after a reset.
  static void OpenForWeapon(const Ref<GamePage>& page, std::optional<int> typeIndex);

  void ResetFilters();

  /// Set before the dialog starts. With any but a `SkinSelectorPage` the list stays empty.
  Ref<GamePage> parent;

 private:
  void Wake() override;
  void Start() override;
  SkinSelectorPage* Opener() const { return dynamic_cast<SkinSelectorPage*>(parent.Get()); }
  void Begin(std::shared_ptr<SkinFilterSettings> settings);
  void Refresh();
  void Choose(const Skin& skin, const Ref<Texture>& picture);

  Needed<SkinFilterBar> filterBar;
  Needed<SkinSelectScrollerController> skinSelectScrollerController;
  std::optional<int> lockedType;
  /// Meanwhile the page couldn't hide the dialog, so no tap counts.
  bool isFadingIn = true;
};

}  // namespace vexa
