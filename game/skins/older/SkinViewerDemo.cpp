/*
 * Shows a fixed list of skins as pages of slots, side by side under one object that slides.
 * `FilterList` is the way in: it picks the skins, drops all built pages and starts again at the
 * first. `LoadPages` then keeps just the current page and its neighbours built, and
 * `StartScrolling` moves on by one page. Slots and the viewer name a skin by its place in
 * `filteredSkinList`, so the slots must be rebuilt whenever that list changes.
 */
#include "game/skins/older/SkinViewerDemo.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/character/PhotoShootRequester.h"
#include "game/skins/older/DemoSkinColor.h"
#include "game/skins/older/Skin3DViewer.h"
#include "game/skins/older/SkinFilterMenu.h"
#include "game/skins/older/SkinIndex.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinViewerDemo, GamePage, scrollObject, buttonForwardObject, buttonBackwardsObject,
                   rowContainerTemplate, buttonForwardVisual, buttonBackwardsVisual, normalButtonColor,
                   clickedButtonColor, filtersButton, StartScrollingForwardClickDown, StartScrollingBackwardsClickDown)

namespace {

constexpr int kSlotsPerPage = 10;
constexpr float kPageWidth = 1280;
// The scroll is counted in frames, not seconds: at 60 frames a second it takes half a second, at
// 30 a whole one.
constexpr int kScrollFrames = 30;
constexpr float kPressedScale = 0.9f;
constexpr float kPressedSeconds = 0.5f;

std::vector<Skin> DemoSkins() {
  using enum SkinUtility::WeaponType;
  const auto skin = SkinUtility::GetSkin;
  return {skin(1, "Tundra", 3, Sniper, "M4A1-S", "sniper_rifle"),
          skin(2, "Savana 3500", 2, Pistol, "AK", "pistol"),
          skin(3, "Protege", 2, Rifle, "SIG", "rifle"),
          skin(4, "968", 1, Sniper, "AWP", "sniper_rifle"),
          skin(5, "Contour", 2, Sniper, "Dualies", "sniper_rifle"),
          skin(6, "NSX", 2, Pistol, "AK", "pistol"),
          skin(7, "Rabbit", 3, Rifle, "SIG", "rifle"),
          skin(8, "Legacy", 0, Sniper, "Dualies", "sniper_rifle"),
          skin(9, "Coachbuilder", 3, Sniper, "M4A4", "sniper_rifle"),
          skin(10, "Bravada", 3, Sniper, "Dualies", "sniper_rifle"),
          skin(11, "F350", 2, Pistol, "SIG", "pistol")};
}

}  // namespace

void SkinViewerDemo::Start() {
  GamePage::Start();
  filtersButton->Setup("Filters", {this, &SkinViewerDemo::OpenFilterModalClick});
  FilterList();
  PageManager::HideLoadingOverlay();
}

void SkinViewerDemo::FilterList() {
  // Starts from the full list each time, so that skins come back when their filter is ticked
  // again.
  filteredSkinList = DemoSkins();
  const std::size_t all = filteredSkinList.size();
  std::erase_if(filteredSkinList, [&](const Skin& skin) {
    // A skin must pass both filters. `at` throws for a rarity outside 0 to 3.
    return !rarities.at(skin.rarity()) || !weaponTypes.at(static_cast<int>(skin.weaponType));
  });
  if (filteredSkinList.empty()) Log::Info("List is empty");
  if (AmountOfPages() > 1) LogUtil::Log(Format("amountOfPages = {0} skinList.Count = {1}", AmountOfPages(), all));

  // Stopped first, as a scroll still running would go on shifting the pages from their new start.
  scrolling.Stop();
  scrollObject->SetLocalPosition(Vec3(0));
  scrollObject->DestroyChildren();
  // The pages were destroyed with the children above; with their entries gone too, `LoadPages`
  // builds them afresh.
  rowContainers.clear();
  currentPage = 0;
  LoadPages();
}

// Rounds up: 10 skins make (10 + 9) / 10 = 1 page, 11 make 2, and none make 0.
int SkinViewerDemo::AmountOfPages() const { return (std::ssize(filteredSkinList) + kSlotsPerPage - 1) / kSlotsPerPage; }

void SkinViewerDemo::LoadPages() {
  for (int page = 0; page < AmountOfPages(); ++page) {
    Ref<Object>& built = rowContainers[page];
    // On page 2, for example, pages 1 to 3 are wanted.
    const bool wanted = std::abs(page - currentPage) <= 1;
    if (wanted && !built) built = BuildPage(page);
    if (!wanted && built) built->Destroy();
  }
  buttonBackwardsObject->SetActive(currentPage > 0);
  // Without pages this compares 0 with -1, so both arrows are hidden.
  buttonForwardObject->SetActive(currentPage < AmountOfPages() - 1);
}

Ref<Object> SkinViewerDemo::BuildPage(int page) {
  const Ref<Object> container = rowContainerTemplate->Instantiate(scrollObject);
  container->SetName(Format("rowContainer{0}", page));
  // Page 1 lies at x 1280, so it comes into view when `scrollObject` has moved to -1280.
  container->SetLocalPosition({page * kPageWidth, 0, 0});
  // Page 1 starts at index 10. The row's template needs `kSlotsPerPage` children, or skins would
  // be skipped or shown twice.
  for (int index = page * kSlotsPerPage; const Ref<Object>& slot : container->Children()) FillSlot(*slot, index++);
  return container;
}

void SkinViewerDemo::FillSlot(Object& slot, int index) {
  // Hides what is left of the last page: with 11 skins, page 1 fills one slot.
  if (index >= std::ssize(filteredSkinList)) return slot.SetActive(false);
  const Skin& skin = filteredSkinList[index];
  slot.Find("icon")->Get<PhotoShootRequester>()->Init(skin);
  const Ref<Label> name = slot.Find("skinNameTxt")->Get<Label>();
  name->SetText(skin.name());
  name->SetColor(GetSkinTextColor(skin.rarity()));
  slot.Find("weaponNameTxt")->Get<Label>()->SetText(skin.weaponSubtype);
  slot.Find("ClickTrigger")->Get<SkinIndex>()->id = index;
}

void SkinViewerDemo::StartScrolling(int pages, const Ref<Image>& arrow) {
  // A press is dropped while a scroll runs, since a second one would shift the same object at the
  // same time, and also when it would lead past either end.
  if (scrolling.IsRunning() || currentPage + pages < 0 || currentPage + pages >= AmountOfPages()) return;
  arrow->GetObject().SetLocalScale(kPressedScale);
  arrow->SetColor(clickedButtonColor);
  // The arrow recovers by its own timer, whether or not the scroll has ended.
  Tween::Call(this, kPressedSeconds, [this, arrow] {
    arrow->GetObject().SetLocalScale(1);
    arrow->SetColor(normalButtonColor);
  });

  currentPage += pages;
  // Done before the scroll, so that the page sliding in is there. The page sliding out is now a
  // neighbour and stays built.
  LoadPages();
  // The pages move against the direction of travel: one page forward is -1280.
  scrolling = StartTask(Scroll(-pages * kPageWidth));
}

Task SkinViewerDemo::Scroll(float distance) {
  for (int frame = 0; frame < kScrollFrames; ++frame) {
    // Adds a thirtieth of the way each frame, about 42.7 for one page.
    scrollObject->SetLocalPosition(scrollObject->LocalPosition() + Vec3(distance / kScrollFrames, 0, 0));
    co_await NextFrame();
  }
}

void SkinViewerDemo::OpenFilterModalClick() {
  ModalManager::Instance()->SetModal<SkinFilterMenu>(ModalType::SKINFILTERMODAL)->Init(this);
  ModalManager::Instance()->Show();
}

void SkinViewerDemo::OpenModelViewerClick(int index) {
  // `at` throws for a place outside the list now shown.
  ModalManager::Instance()->SetModal<Skin3DViewer>(ModalType::SKIN3DVIEWER)->Init(filteredSkinList.at(index));
  ModalManager::Instance()->Show();
}

}  // namespace vexa
