#pragma once

#include <array>
#include <map>

#include "game/skins/Skin.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Image;
class Template;
}  // namespace engine

namespace vexa {

class MainButton;

/// A prototype that no menu leads to: eleven made-up skins in pages of ten, with a filter and the older viewer.
class SkinViewerDemo : public GamePage {
  COMPONENT(SkinViewerDemo)

 public:
  void StartScrollingForwardClickDown() { StartScrolling(1, buttonForwardVisual); }
  void StartScrollingBackwardsClickDown() { StartScrolling(-1, buttonBackwardsVisual); }
  void OpenFilterModalClick();
  /// For the skin at this place of the list that is shown.
  void OpenModelViewerClick(int index);
  /// Shows the skins that both filters let through, from the first page.
  void FilterList();

  /// Which are shown.
  std::array<bool, 4> rarities{true, true, true, true};
  std::array<bool, 3> weaponTypes{true, true, true};

 private:
  void Start() override;

  int AmountOfPages() const;
  /// Builds the current page and its neighbours, and destroys the others.
  void LoadPages();
  Ref<Object> BuildPage(int page);
  void FillSlot(Object& slot, int index);
  void StartScrolling(int pages, const Ref<Image>& arrow);
  Task Scroll(float distance);

  Needed<Object> scrollObject, buttonForwardObject, buttonBackwardsObject;
  Needed<Template> rowContainerTemplate;
  Needed<Image> buttonForwardVisual, buttonBackwardsVisual;
  Color normalButtonColor, clickedButtonColor;
  Needed<MainButton> filtersButton;

  std::vector<Skin> filteredSkinList;
  std::map<int, Ref<Object>> rowContainers;
  int currentPage = 0;
  TaskHandle scrolling;
};

}  // namespace vexa
