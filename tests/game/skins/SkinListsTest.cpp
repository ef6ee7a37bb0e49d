/*
 * Checks the lists of skins from the bare sorting and filtering up to the pages that show them.
 * The first tests run SkinFiltering on four made skins, without a server. The others fill the
 * server's world with skins, open the inventory or the selector and work it through the driver,
 * comparing tiles, counts and pictures with what the server's team owns. In those tests the skins
 * and any faults must be set before the page opens, since the page asks for its list as it opens.
 */
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/RecyclingList.h"
#include "game/skins/filters/SkinFiltering.h"
#include "game/skins/selector/SkinFilter_Modal.h"
#include "game/skins/tiles/StarSteppedProgressBar.h"
#include "tests/game/support/ShopTest.h"

namespace vexa {

namespace {

using Screen = SkinFiltering::Screen;

// The player is left at 0 for a skin that nobody wears.
Skin Made(int id, const char* name, const char* weapon, const char* category, int rarity, double wear,
          const char* quality, int value, int time, int player = 0) {
  return Skin(WeaponSkinDTO{.id = id,
                            .name = name,
                            .category = category,
                            .weapon = weapon,
                            .rarity = rarity,
                            .wear = wear,
                            .wear_quality = quality,
                            .value = value,
                            .player_id = player,
                            .time_acquired = time});
}

// Chosen for their ties and odd values: 1 and 2 share rarity and time, 2 and 3 the value, 1 and 4
// the name. One name starts with a letter outside ASCII, one with a small letter, and skin 4 has
// an unknown wear quality.
std::vector<Skin> FourSkins() {
  return {
      Made(1, "Rust", "glock", "pis", 3, 14.5, "fn", 100, 20), Made(2, "ash", "ak47", "rif", 3, 90, "bs", 500, 20, 7),
      Made(3, "Ärger", "elite", "glo", 1, 0.2, "fn", 500, 10), Made(4, "Rust", "kara", "kni", 5, 90.9, "??", 300, 30)};
}

std::vector<int> IdsOf(const std::vector<Skin>& skins) {
  std::vector<int> ids;
  for (const Skin& skin : skins) ids.push_back(skin.id());
  return ids;
}

TEST(SkinFilteringTest, EachListOrdersAndBreaksTiesItsOwnWay) {
  struct Case {
    int sorting;
    bool descending;
    std::vector<int> inventory, selector;
  };
  // Turning the direction round doesn't always turn the ties. Sorting 0 gives 4, 1, 2, 3 and then
  // its exact reverse, but under sorting 4 the two skins named Rust stay as 4, 1 both ways. An
  // unknown sorting, such as 5, leaves an empty list.
  const Case cases[] = {{0, true, {4, 1, 2, 3}, {4, 1, 2, 3}},
                        {0, false, {3, 2, 1, 4}, {3, 2, 1, 4}},
                        {1, true, {3, 2, 4, 1}, {3, 2, 4, 1}},
                        {1, false, {1, 4, 2, 3}, {1, 4, 2, 3}},
                        {2, true, {4, 2, 1, 3}, {4, 1, 2, 3}},
                        {2, false, {3, 1, 2, 4}, {3, 2, 1, 4}},
                        {3, true, {2, 4, 3, 1}, {3, 1, 2, 4}},
                        {3, false, {1, 3, 4, 2}, {2, 4, 1, 3}},
                        {4, true, {3, 2, 4, 1}, {3, 2, 4, 1}},
                        {4, false, {4, 1, 2, 3}, {4, 1, 2, 3}},
                        {5, true, {}, {}}};
  for (const Case& each : cases)
    for (const Screen screen : {Screen::Inventory, Screen::Selector}) {
      // Made anew for each screen, because Sort changes the list in place.
      std::vector<Skin> skins = FourSkins();
      SkinFiltering::Sort(skins, {.index_Sorting = each.sorting, .sorting_decending = each.descending}, screen);
      EXPECT_EQ(IdsOf(skins), screen == Screen::Inventory ? each.inventory : each.selector)
          << each.sorting << " " << each.descending << " " << static_cast<int>(screen);
    }
}

TEST(SkinFilteringTest, EachFilterKeepsItsSkins) {
  // The indices aren't the skins' own values. Rarity index 2 keeps the skins of rarity 3, and wear
  // index 0 the most worn, here 90 and 90.9. The name filter ignores case even for "Ä", and does
  // nothing unless showAll_NameFilter is turned off, as the last case shows.
  const std::pair<SkinFilterSettings, std::vector<int>> cases[] = {
      {{.from_To_Rarity = {2, 2}}, {1, 2}},
      {{.from_To_WearAndTear = {0, 0}}, {2, 4}},
      {{.index_Type = 0}, {4}},
      {{.index_Type = 1}, {3}},
      {{.index_Type = 13}, {2}},
      {{.index_Type = 18}, {}},
      {{.index_equipped = 1}, {1, 3, 4}},
      {{.index_equipped = 5}, {2}},
      {{.nameContains_NameFilter = "äR", .showAll_NameFilter = false}, {3}},
      {{.nameContains_NameFilter = "zzz"}, {1, 2, 3, 4}}};
  for (const auto& [settings, ids] : cases) EXPECT_EQ(IdsOf(SkinFiltering::Filter(FourSkins(), settings)), ids);
}

class SkinInventoryTest : public ShopTest {
 protected:
  Ref<RecyclingList> List() const { return driver.Get("myReportScroller")->Get<RecyclingList>(); }

  // Tiles are recycled, so there are only as many as are in sight and counting them wouldn't do.
  // This scrolls to the end and takes the index of the last tile, so the list is left at its end.
  int ListedSkins() {
    if (driver.Sees("listIsEmptyMessage")) return 0;
    List()->SetScrollPosition(List()->ScrollRange());
    driver.WaitFrames();
    return Tiles().back()->indexInList + 1;
  }
};

TEST_F(SkinInventoryTest, EveryTileOfAThousandShowsItsOwnSkinWhileTheListIsFlung) {
  GiveSkins(server, 1000);
  Open(PageState::PLAYER_INVENTORY);
  const server::Team team = OwnTeam();
  std::map<int, int> skinAt;
  const auto check = [&] {
    for (const Ref<WeaponTile>& tile : Tiles()) {
      const Skin& shown = *tile->skinData;
      // The first sight of an index records its skin, and each later one must show the same. An
      // ASSERT that fails in here leaves only this lambda, not the test.
      ASSERT_EQ(skinAt.try_emplace(tile->indexInList, shown.id()).first->second, shown.id());
      const server::Skin& owned = *std::ranges::find(team.skins, shown.id(), &server::Skin::id);
      ASSERT_EQ(tile->nameLabel->Text(), owned.type->name);
      ASSERT_EQ(tile->wearAndTearDots->currentProgress, owned.WearIndex());
    }
  };
  for (const int row : {List()->RowCount() - 1, 0}) {
    List()->JumpTo(row, {.seconds = 0.3f});
    // The comma runs the check each time the condition is asked, so tiles are compared during the
    // jump and not just after it.
    driver.WaitUntil([&] { return check(), !List()->IsJumping(); });
  }
  // The map is sorted, so its last key is the highest index seen. Worn skins aren't counted, as
  // the list starts out with the unequipped ones only.
  EXPECT_EQ(skinAt.rbegin()->first + 1, std::ranges::count(team.skins, 0, &server::Skin::playerId));
}

TEST_F(SkinInventoryTest, APictureIsUsedAgainOnlyForItsOwnDesignAndWear) {
  server.Change([](server::World& world) {
    std::vector<server::Skin>& skins = world.teams.front().skins = {};
    // Two designs take turns while the wear climbs from 0 to 88.5, so neighbours differ in design
    // and each design passes through several wear qualities.
    for (int number = 0; number < 60; ++number)
      skins.push_back({world.NextId(), &server::SkinTypes()[number % 2], number * 1.5});
  });
  Open(PageState::PLAYER_INVENTORY);
  // Held, so that no later picture gets the address of one of them.
  std::vector<std::pair<Ref<Texture>, Skin>> seen;
  std::set<const Texture*> pictures;
  // Going back to rows already seen gives the pictures a chance to be used again.
  for (const int row : {0, 4, 0, 4}) {
    List()->JumpTo(row);
    driver.Wait(0.7);
    for (const Ref<WeaponTile>& tile : Tiles()) {
      const Ref<Texture> picture = tile->skinIcon->GetTexture();
      ASSERT_TRUE(picture);
      // The same picture on two tiles is right only if design and wear quality agree.
      for (const auto& [earlier, skin] : seen)
        if (earlier == picture)
          ASSERT_EQ(std::pair(skin.typeID(), skin.wearQualityInt()),
                    std::pair(tile->skinData->typeID(), tile->skinData->wearQualityInt()));
      seen.emplace_back(picture, *tile->skinData);
      pictures.insert(picture.Get());
    }
  }
  // Shows that pictures really are shared: of 48 sightings, fewer than 32 may be different
  // pictures.
  EXPECT_LT(pictures.size(), seen.size() * 2 / 3);
}

class MissingTexturesTest : public SkinInventoryTest {
 protected:
  /// Opens the list while the content host has no textures, and returns the first tile's picture.
  Ref<Texture> OpenWithBareWeapons() {
    server.Change([](server::World& world) {
      std::vector<server::Skin>& skins = world.teams.front().skins = {};
      // All of one design and wear, so the first tile needs the same picture whichever row is on
      // top.
      for (int number = 0; number < 60; ++number) skins.push_back({world.NextId(), &server::SkinTypes()[0], 50});
    });
    server.Answer("content/skins/*", server::Fault::Status(404));
    Open(PageState::PLAYER_INVENTORY);
    driver.Wait(1);
    return Picture();
  }
  Ref<Texture> Picture() const { return Tiles().front()->skinIcon->GetTexture(); }
};

TEST_F(MissingTexturesTest, AreAskedForAgainWhenTheirDesignIsShownAgain) {
  const Ref<Texture> bare = OpenWithBareWeapons();
  ASSERT_TRUE(bare);
  server.Mend();
  // Scrolling away and back shows the design anew, which is what makes the list ask for the
  // textures again.
  for (const int row : {10, 0}) {
    List()->JumpTo(row);
    driver.Wait(1);
  }
  EXPECT_TRUE(Picture() && Picture() != bare);
  TakeErrors();
}

TEST_F(MissingTexturesTest, ComeToTheTilesInSightOnceTheContentHostIsBack) {
  const Ref<Texture> bare = OpenWithBareWeapons();
  driver.Wait(7);
  EXPECT_EQ(Picture(), bare) << "it must not flicker while they are missing";
  server.Mend();
  // Nothing is scrolled in this test, so the pictures have to come by themselves within this time.
  driver.Wait(11);
  for (const Ref<WeaponTile>& tile : Tiles()) EXPECT_TRUE(tile->skinIcon->IsActive());
  EXPECT_TRUE(Picture() && Picture() != bare);
  TakeErrors();
}

TEST_F(SkinInventoryTest, EachCountIsWhatItsChoiceThenListsWithoutARequest) {
  GiveSkins(server, 120);
  Open(PageState::PLAYER_INVENTORY);
  // Each choice stays, so that the later counts must honour the earlier filters.
  for (const auto& [menu, index] : {std::pair("rarityDropDownBtn", 3),
                                    {"rarityDropDownBtn", 0},
                                    {"wearAndTearDropDownBtn", 4},
                                    {"wearAndTearDropDownBtn", 2}}) {
    Tap(menu);
    // Read before the choice is made, then compared with the length of the list that the choice
    // leaves.
    const std::string count = driver.Text(Format("amountTexts {0}", index));
    for (const char* row : {"fromRadioButtons", "toRadioButtons"})
      driver.Tap(Format("{0}/radioButtons {1}", row, index));
    Tap("okayBtn");
    EXPECT_EQ(std::to_string(ListedSkins()), count) << menu << index;
  }
  for (const int type : {0, 4, 10}) {
    Tap("typeDropDownBtn");
    const std::string count = driver.Text(Format("amountTexts {0}", type));
    Tap(Format("weaponBtns {0}", type));
    EXPECT_EQ(std::to_string(ListedSkins()), count) << type;
  }
  // Closing the type menu without a choice drops the type chosen before, so the button reads "All"
  // again.
  Tap("typeDropDownBtn");
  Tap("closeBtn");
  EXPECT_EQ(driver.Text("typeDropDownValueTxt"), "All");
  // The one request is from opening the page; the filters work on the skins already there.
  EXPECT_EQ(Asked("team/get-skins"), 1);
}

TEST_F(SkinInventoryTest, FiltersOutlastThePageUntilAResetThatShowsOnlyItsReply) {
  Open(PageState::PLAYER_INVENTORY);
  Tap("rarityDropDownBtn");
  // The range is picked backwards, from 3 to 1, and must still come out as a valid range on the
  // button.
  driver.Tap("fromRadioButtons/radioButtons 3");
  driver.Tap("toRadioButtons/radioButtons 1");
  Tap("okayBtn");
  Tap("nameDropDownBtn");
  driver.Tap("inputField");
  // Looks like markup on purpose: the button has to show it as typed. No skin's name contains it,
  // so the list stays empty.
  driver.Type("<b>");
  Tap("okayBtn");
  EXPECT_EQ(driver.Text("nameDropDownValueTxt"), "<b>");

  Open(PageState::HOME);
  Open(PageState::PLAYER_INVENTORY);
  EXPECT_EQ(driver.Text("rarityDropDownBtn/value"), "Uncommon Exceptional");
  EXPECT_EQ(driver.Text("nameDropDownValueTxt"), "<b>");
  EXPECT_EQ(ListedSkins(), 0);
  Tap("resetBtn");
  EXPECT_EQ(driver.Text("nameDropDownValueTxt"), "Unequipped");
  EXPECT_GT(ListedSkins(), 10);
  // The next reply holds no skins, so any skin still listed after the reset would be left over
  // from the reply before.
  AnswerWith("team/get-skins", {{"skins", Json::array()}});
  Tap("resetBtn");
  EXPECT_EQ(ListedSkins(), 0);
}

TEST_F(SkinInventoryTest, AFilterThatOutlivesItsPageStillCloses) {
  Open(PageState::PLAYER_INVENTORY);
  Tap("typeDropDownBtn");
  // The page goes while its filter stays open, and the filter must still be able to close without
  // it.
  Open(PageState::HOME);
  Tap("closeBtn");
  EXPECT_FALSE(Dialog());
}

TEST_F(SkinInventoryTest, AWornSkinOpensWithItsPlayer) {
  Open(PageState::PLAYER_INVENTORY);
  Tap("nameDropDownBtn");
  driver.Tap("radioButtons 2");
  Tap("okayBtn");
  const Skin worn = PickSkin();
  const server::Team team = OwnTeam();
  EXPECT_EQ(driver.Text("playerNameText"),
            std::ranges::find(team.players, worn.playerID(), &server::Player::id)->nickname);
}

class SkinSelectorTest : public ShopTest {
 protected:
  SkinSelectorTest() {
    // The skins come first, since the page loads what the team owns when it opens.
    GiveSkins(server, 74);
    Open(PageState::SKINTRADE);
  }
};

TEST_F(SkinSelectorTest, ASlotsWeaponTypeIsLockedAndOutlastsAReset) {
  // Type 13 is the AK47, the same index that the filter cases above use.
  SkinFilter_Modal::OpenForWeapon(Page<GamePage>(), 13);
  Settle();
  Tap("typeDropDownBtn");
  Tap("resetBtn");
  EXPECT_EQ(driver.Text("typeDropDownValueTxt"), "AK47");
  // Without this, the loop below would pass on an empty list.
  ASSERT_GE(Tiles().size(), 4);
  for (const Ref<WeaponTile>& tile : Tiles()) EXPECT_EQ(tile->skinData->weaponSubtype, "AK47");
}

TEST_F(SkinSelectorTest, ClosingTheSortingBringsTheListBackUnchanged) {
  Tap("skinHolders 0");
  const std::vector<std::string> before = driver.Texts("SkinFilter_Modal");
  // Both ways out, the button and the back key, must drop the sorting that was tapped, so the
  // texts are the same as before.
  for (const bool withBackKey : {false, true}) {
    Tap("sortingDropDownBtn");
    EXPECT_FALSE(driver.Sees("myReportScroller"));
    Tap("sortBtns 1");
    withBackKey ? driver.Key("escape") : driver.Tap("closeBtn");
    Settle();
    EXPECT_EQ(driver.Texts("SkinFilter_Modal"), before);
  }
}

TEST_F(SkinSelectorTest, ATileTakesNoTapBeforeItsPicture) {
  // The driver's own tap is used here and a short wait follows, so that the ninth tile is there
  // while its picture is still missing.
  driver.Tap("skinHolders 0");
  driver.Wait(0.3);
  const Ref<WeaponTile> late = Tiles().at(8);
  ASSERT_FALSE(late->skinIcon->IsActive());
  Tap(late);
  EXPECT_TRUE(Dialog());
  // The same tile is picked again once it is ready, which shows that the earlier tap failed only
  // for want of the picture.
  PickSkin(8);
  EXPECT_FALSE(Dialog());
}

}  // namespace

}  // namespace vexa
