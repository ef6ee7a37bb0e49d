/*
 * Lets the player choose a skin for the page that opened it. `OpenForWeapon` notes the page and an
 * optional fixed weapon type, and `Begin` loads the filter bar with settings and locks. Every
 * change of the filter runs `Refresh`, which hands the scroller the skins the page accepts. A
 * choice goes back to the page along with the current settings.
 */
#include "game/skins/selector/SkinFilter_Modal.h"

#include <algorithm>

#include "game/skins/filters/SkinFilterBar.h"
#include "game/skins/selector/SkinSelectScrollerController.h"
#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilter_Modal, Modal, filterBar, skinSelectScrollerController)

void SkinFilter_Modal::OpenForWeapon(const Ref<GamePage>& page, std::optional<int> typeIndex) {
  // A page without skins opens no dialog. The cast throws if the page is no `SkinSelectorPage`.
  if (dynamic_cast<SkinSelectorPage&>(*page).skinClassList.empty()) return;
  const Ref<ModalManager> modals = ModalManager::Instance();
  const Ref<SkinFilter_Modal> selector = modals->SetModal<SkinFilter_Modal>(ModalType::SKINSELECTORMODAL);
  selector->parent = page;
  selector->lockedType = typeIndex;
  modals->Show();
}

void SkinFilter_Modal::Wake() {
  filterBar->OnChanged = {this, &SkinFilter_Modal::Refresh};
  filterBar->OnReset = {this, &SkinFilter_Modal::ResetFilters};
  skinSelectScrollerController->OnChosen = {this, &SkinFilter_Modal::Choose};
}

void SkinFilter_Modal::Start() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  // From just before the dialog shows until it is shown, `Choose` ignores taps.
  modals->OnBeforeShow().Add({this, [this] { isFadingIn = true; }});
  modals->OnShow().Add({this, [this] { isFadingIn = false; }});
  // With a locked type it starts from fresh settings, so the lock is not laid on those the page
  // keeps.
  Begin(Opener() && !lockedType ? Opener()->skinFilterSettings : nullptr);
}

void SkinFilter_Modal::ResetFilters() { Begin(nullptr); }

void SkinFilter_Modal::Begin(std::shared_ptr<SkinFilterSettings> settings) {
  if (!settings)
    settings = std::make_shared<SkinFilterSettings>(SkinFilterSettings::GetSkinTradeUpDefaultSortSettings());
  // The settings go in before the locks, so that a reset, which brings new settings, is locked
  // again too.
  filterBar->SetSettings(std::move(settings));
  if (lockedType) filterBar->LockType(*lockedType);
  if (const SkinSelectorPage* opener = Opener()) {
    filterBar->skinsClassList = opener->skinClassList;
    if (const std::optional<int> rarity = opener->RequiredRarity()) filterBar->LockRarity(*rarity);
  }
  Refresh();
}

void SkinFilter_Modal::Refresh() {
  std::vector<Skin> shown = filterBar->SortAndFilterList(SkinFiltering::Screen::Selector);
  // Without an opener nothing can be selected, so the list ends up empty.
  std::erase_if(shown, [opener = Opener()](const Skin& skin) { return !opener || !opener->CanSelect(skin); });
  skinSelectScrollerController->FillData(std::move(shown));
}

void SkinFilter_Modal::Choose(const Skin& skin, const Ref<Texture>& picture) {
  if (Opener() && !isFadingIn) Opener()->SelectSkinModalCallback(skin, picture, filterBar->Settings());
}

}  // namespace vexa
