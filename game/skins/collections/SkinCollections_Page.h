#pragma once

#include <vector>

#include "engine/core/Json.h"
#include "engine/motion/Tween.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class MainTab;
class SkinCollectionPanel;
struct SkinCollectionsData;

/// How far the team has got in the four collections. A tab's pictures are taken when it is first chosen.
class SkinCollections_Page : public GamePage {
  COMPONENT(SkinCollections_Page)

 public:
  void GetSkinCollectionsData();

  /// In the order of the tabs, and of the reply's collections.
  std::vector<Needed<SkinCollectionPanel>> panels;

 private:
  void Enable() override;
  void Disable() override { Tween::Cancel(tweenIDs); }
  void OnSuccessGetSkinCollectionsData(const Json& results);
  void SetupVisuals(const SkinCollectionsData& data);
  Task LoadingSkins();
  void ChangingTabsCallback(const MainTab& tab);

  std::vector<Needed<MainTab>> tabs;
  int selectedTab = 0;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
