#pragma once

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/ui/RawImage.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/support/SpareSkins.h"

namespace vexa {

/// For the screens on which skins and cards are listed, bought and traded.
class ShopTest : public GameTest {
 protected:
  ShopTest() { LogIn(); }

  std::size_t Asked(std::string_view path) const { return server.Requests(path).size(); }

  template <class T>
  static Ref<T> Page() {
    return PageManager::Instance()->CurrentPageInfo().page.As<T>();
  }
  static Ref<Modal> Dialog() { return ModalManager::Instance()->CurrentModal(); }

  /// And waits for fades, gates and the load screen.
  void Tap(const FingerTarget& target) {
    driver.Tap(target);
    Settle();
  }
  void Settle() {
    driver.Wait(0.55);
    driver.WaitUntil([] { return !IsLoading(); });
  }

  /// Those of a list that are on screen, in order.
  std::vector<Ref<WeaponTile>> Tiles() const {
    std::vector<Ref<WeaponTile>> tiles;
    if (const Ref<Object> list = driver.Find("myReportScroller")) tiles = list->GetAllBelow<WeaponTile>();
    std::erase_if(tiles, [](const Ref<WeaponTile>& tile) { return !tile->VisualsParentObject->IsActive(); });
    return tiles;
  }
  /// Taps a tile of the selector once its picture has come.
  Skin PickSkin(int place = 0) {
    const Ref<WeaponTile> tile = Tiles().at(place);
    driver.WaitUntil([&] { return tile->skinIcon->IsActive(); });
    const Skin skin = *tile->skinData;
    Tap(tile);
    return skin;
  }

  /// Opens the crate that is coming, and leaves its dialog.
  void TakeCrate() {
    OpenCrate(*this);
    driver.Key("escape");
    Settle();
  }

  /// Fails the next request of a path, and closes the pop-up that tells of it.
  void FailOnce(const std::string& path, const std::function<void()>& deed) {
    server.Answer(path, server::Fault::Status(500), 1);
    deed();
    driver.WaitFor("text:Reload");
    Settle();
    EXPECT_FALSE(TakeErrors().empty());
  }
};

}  // namespace vexa
