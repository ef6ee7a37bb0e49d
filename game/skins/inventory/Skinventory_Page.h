#pragma once

#include <vector>

#include "engine/core/Json.h"
#include "game/skins/tiles/SkinDetailsPage.h"
#include "game/squad/Player.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class SkinFilterBar;
class SkinventoryScrollerController;

/// Lists the team's skins. Its filters last for the session, and work without asking the server.
class Skinventory_Page : public GamePage, public SkinDetailsPage {
  COMPONENT(Skinventory_Page)

 public:
  void ShowSkinDetails(const Skin& skin) override;
  void PopulateSkinListFiltered();
  void ResetFilters();

 private:
  void Enable() override;
  void TakeSessionSettings();
  void PopulateSkinList();
  void OnDataSuccess(const Json& results);

  Needed<SkinFilterBar> filterBar;
  Needed<SkinventoryScrollerController> skinventoryScrollerController;
  std::vector<Player> players;
};

}  // namespace vexa
