/*
 * Plays what a manager does with his skins, cards, maps and trades by tapping through the phone's
 * pages. A deed first reads the team from the server and, where it depends on what he owns,
 * returns false before opening a page if there is nothing to do. Otherwise it opens the page,
 * taps, and compares the screen or the server's new state with the one read before. Some deeds
 * take a lower bar when a mission asks for them. The skin deeds share `PickSkin` for the selector
 * and `ExpectInventory` for the check afterwards.
 */
#include "engine/core/Scene.h"
#include "engine/ui/RawImage.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/squad/player/Loadout.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/week/Deeds.h"

namespace vexa::deeds {
namespace {

using enum PageState;
using Asked = server::Mission::Type;
using CardView = TacticsCardsInventoryCollumnView;

constexpr std::size_t kSkinsForATradeUp = 10;

// Counts the skins of this rarity that no player wears; a `playerId` of 0 stands for nobody.
std::size_t SpareSkins(const server::Team& team, int rarity) {
  return std::ranges::count_if(
      team.skins, [&](const server::Skin& skin) { return skin.playerId == 0 && skin.type->rarity == rarity; });
}

/// The first in the open selector that fits, once its picture has come.
void PickSkin(Phone& phone, const std::function<bool(const Skin&)>& fits) {
  for (int drags = 0; drags < 30; ++drags) {
    for (const Ref<WeaponTile>& tile : phone.driver.Get("myReportScroller")->GetAllBelow<WeaponTile>()) {
      // The order matters: a hidden tile is passed over before its skin data is read.
      if (!tile->VisualsParentObject->IsActive() || !fits(*tile->skinData)) continue;
      phone.driver.WaitUntil([&] { return tile->skinIcon->IsActive(); });
      // A tile that can't be tapped isn't an error: the search goes on with the other tiles, and
      // then with the next drag.
      if (phone.TryToTap(tile)) return phone.Settle(1);
    }
    phone.driver.Drag(Vec2(800, 200), Vec2(800, 450));
    phone.Settle();
  }
  throw DriverError("the selector has no such skin");
}

// Checks one way only: whatever is shown must be the team's, but skins further down the list
// aren't looked for.
void ExpectInventory(Phone& phone) {
  phone.GoTo(PLAYER_INVENTORY);
  const server::Team team = phone.Team();
  for (const Ref<WeaponTile>& tile : phone.driver.Get("myReportScroller")->GetAllBelow<WeaponTile>())
    if (tile->VisualsParentObject->IsActive())
      phone.Expect(std::ranges::count(team.skins, tile->skinData->id(), &server::Skin::id), "a skin is not the team's");
}

bool TakeFromStore(Phone& phone, const std::string& button, int taps) {
  phone.GoTo(SKINOFFERS);
  // Has to be read before the first tap. The count must then grow by exactly one, so a tap that
  // books twice fails as well.
  const std::size_t before = phone.Team().skins.size();
  for (int tap = 0; tap < taps; ++tap) phone.Tap(button);
  phone.Expect(phone.Team().skins.size() == before + 1, "the skin wasn't booked");
  phone.ExpectTopBar();
  ExpectInventory(phone);
  return true;
}

/// Among the attack cards of the open editor.
std::optional<int> PlaceOf(const Phone& phone, const server::Card& card) {
  // Counts up until a button is absent. Only the open tab is searched, so no result means that the
  // card belongs to another map, which `SwapCard` uses to find the tab.
  for (int place = 0; phone.driver.Sees(Format("activateCardButtons {0}", place)); ++place)
    if (phone.driver.Get(Format("terroristTacticCards {0}", place))->Get<CardView>()->tacticCardData->id() ==
        card.TypeId())
      return place;
  return std::nullopt;
}

/// A step of rarity is worth two levels.
int Power(const server::Card& card) { return card.level + 2 * card.type->rarity; }

}  // namespace

bool SetPositions(Phone& phone) {
  phone.GoTo(MAPTACTICS);
  for (std::size_t map = 0; map < server::kMaps.size(); ++map) {
    phone.Tap(Format("tabs {0}", map));
    phone.Tap("terroristAutoSetBtn");
    // The button for the other side is tapped only after the wheel has moved the plans and the
    // page has come to rest.
    phone.driver.TurnWheel("plans 0", -40);
    phone.driver.Wait(0.5);
    phone.Tap("counterAutoSetBtn");
  }
  // The copy in the loop's head keeps the team alive while the pointers of its line-up are in use.
  // The names are looked for on the last map's page, which is still open.
  for (const server::Team team = phone.Team(); const server::Player* player : team.LineUp())
    phone.Expect(phone.driver.Sees("text:" + player->nickname), player->nickname + " has no position");
  return true;
}

bool OrderMaps(Phone& phone) {
  phone.GoTo(BANMAPS);
  phone.Tap("autoSetBtn", 1.5);
  // A mission gets a drag by hand on top of the automatic order. The check below compares the
  // board with the server, so it holds with or without it.
  if (IsAsked(phone, Asked::OrderMaps)) phone.driver.Drag(Vec2(244, 400), Vec2(396, 400));
  phone.Settle(1);
  for (int place = 0; const std::string_view map : phone.Team().mapOrder)
    phone.Expect(phone.driver.Get(Format("clipboardNamesObj/{0}", map))->SiblingIndex() == place++,
                 "the board's order is not the server's");
  return true;
}

bool SwapCard(Phone& phone) {
  const server::Team team = phone.Team();
  const bool isAsked = IsAsked(phone, Asked::SwapCard);
  for (const server::Card& in : team.cards)
    for (const server::Card& out : team.cards) {
      // A pair fits when an idle card could replace an active one of the same map, both for the
      // terrorists.
      if (in.active || !out.active || in.type->map != out.type->map) continue;
      // Without a mission the newcomer must be stronger: level 3 with rarity 2 makes 7 and beats
      // level 4 with rarity 1, which makes 6. With a mission a weaker one will do.
      if (in.type->side != "T" || out.type->side != "T" || (Power(in) <= Power(out) && !isAsked)) continue;
      phone.GoTo(MAPTACTICS);
      // Goes through the tabs until the new card shows. The old one is of the same map and side,
      // so the lookups below expect it on the same page.
      for (int tab = 0; !PlaceOf(phone, in); ++tab) phone.Tap(Format("tabs {0}", tab));
      for (const server::Card* card : {&out, &in})
        phone.ScrollTo(Format("activateCardButtons {0}", *PlaceOf(phone, *card)), {900, 150}, {-300, 0});
      phone.ExpectText(Format("activateCardButtons {0}", *PlaceOf(phone, in)), "Active");
      // `in` belongs to the copy read at the start. Its index finds the same card in the new
      // state, as long as the server keeps the order of the cards.
      phone.Expect(phone.Team().cards[&in - team.cards.data()].active, "the swap wasn't booked");
      return true;
    }
  return false;
}

bool UpgradeCard(Phone& phone) {
  const server::Team team = phone.Team();
  // There must be enough copies and cash, and a rarity below 5. Idle cards count only when a
  // mission asks for an upgrade.
  const auto isReady = [&](const server::Card& card) {
    return card.amount >= card.NextLevelCopies() && card.NextLevelCash() <= team.cash && card.type->rarity < 5 &&
           (card.active || IsAsked(phone, Asked::UpgradeCard));
  };
  if (std::ranges::none_of(team.cards, isReady)) return false;
  phone.GoTo(TACTICSCARDINVENTORY);
  // It opens in the middle, or where he was: he looks further down first, then up to the top.
  constexpr int kDragsToTheEnd = 40;
  for (int drags = 0; drags < 2 * kDragsToTheEnd; ++drags) {
    for (const Ref<CardView>& view : Scene::FindAll<CardView>()) {
      if (!view->tacticCardData || !view->VisualsParentObject->IsActive()) continue;
      // The result is used unchecked, so a view that shows a card must show one of the team's.
      const auto card = std::ranges::find(team.cards, view->tacticCardData->id(), &server::Card::TypeId);
      // The check comes first, so a card that isn't ready is never tapped.
      if (!isReady(*card) || !phone.TryToTap(view->collumnButton)) continue;
      phone.Settle();
      phone.Tap("upgradeBtn", 1.5);
      phone.ExpectText("Card_Viewer/progressLvl", Format("Level {0}", card->level + 1));
      phone.Tap("closeBtn");
      phone.Expect(phone.Team().cards[card - team.cards.begin()].level == card->level + 1, "no upgrade was booked");
      return true;
    }
    // The first 40 drags go down and the next 40 up, which covers the list from wherever it
    // opened.
    const bool goesDown = drags < kDragsToTheEnd;
    phone.driver.Drag(Vec2(800, goesDown ? 150 : 450), Vec2(800, goesDown ? 450 : 150));
    phone.Settle();
  }
  throw DriverError("the list has no card to upgrade");
}

bool TakeFreeSkin(Phone& phone) {
  const auto store = phone.Team().skinStore;
  // The free skin is the last of the offers. If the stored offers aren't those of now, `bought`
  // says nothing about today's, and he goes to the store.
  if (store.AreOf(phone.Now()) && store.offers.back().bought) return false;
  return TakeFromStore(phone, "freeSkinBuyBtn_NotBought", 1);
}

bool BuySkin(Phone& phone) {
  const server::Team team = phone.Team();
  const auto& offers = team.skinStore.offers;
  // The prices below are read from these offers, so he buys nothing while they are out of date.
  if (!team.skinStore.AreOf(phone.Now())) return false;
  // Of two that cost the same, the later one stands last.
  const auto cheapest =
      std::ranges::min_element(offers.rbegin() + 1, offers.rend(), {}, [](auto& offer) { return offer.price; });
  // Without a mission he spends at most a twentieth of his cash: with 100,000 a skin may cost
  // 5,000. The search above skips the free offer at the end, so the store must hold at least one
  // other.
  const std::int64_t budget = IsAsked(phone, Asked::BuySkin) ? team.cash : team.cash / 20;
  if (cheapest->bought || cheapest->price > budget) return false;
  return TakeFromStore(phone, "skinBuyBtns_NotBought 3", 2);
}

bool EquipSkin(Phone& phone) {
  const server::Team team = phone.Team();
  for (const server::Skin& skin : team.skins)
    for (const server::Player* player : team.LineUp()) {
      const std::string_view slot = skin.type->weapon->slot;
      // Skips skins that somebody wears and players who already have one in this slot, so nothing
      // is taken off.
      if (skin.playerId || team.Equipped(*player, slot)) continue;
      // Plain skins are put on only for a mission.
      if (skin.type->rarity < 3 && !IsAsked(phone, Asked::EquipSkin)) continue;
      OpenPlayer(phone, *player);
      const std::string weapon = SkinOf(*skin.type).weaponSubtype;
      const std::string holder =
          Format("TabSkinOwn/skinHolders {0}", Loadout::GetWeaponCategoryName(skin.type->weapon->category, weapon));
      phone.ScrollTo(holder, {640, 150}, {0, 350});
      phone.Settle(1);
      // Asks for the very skin by its id, since the team can own several of the same type.
      PickSkin(phone, [&](const Skin& shown) { return shown.id() == skin.id; });
      phone.ExpectText(holder + "/mainText", std::string(skin.type->name));
      phone.Expect(phone.Team().Equipped(*player, slot), "the skin isn't worn");
      return true;
    }
  return false;
}

bool TradeUpSkins(Phone& phone) {
  const server::Team before = phone.Team();
  // All ten must be spare and of rarity 1, or the selector would run out halfway and `PickSkin`
  // would throw.
  if (SpareSkins(before, 1) < kSkinsForATradeUp) return false;
  phone.GoTo(SKINTRADE);
  for (std::size_t slot = 0; slot < kSkinsForATradeUp; ++slot) {
    phone.Tap(Format("skinHolders {0}", slot));
    PickSkin(phone, [](const Skin& skin) { return skin.rarity() == 1; });
  }
  phone.TapTwice("tradeButton");
  // Ten go and one comes: 25 skins become 16.
  phone.Expect(phone.Team().skins.size() == before.skins.size() - kSkinsForATradeUp + 1, "the trade wasn't booked");
  ExpectInventory(phone);
  return true;
}

bool TakeTradeOffer(Phone& phone) {
  // A copy of the whole world. `team` points into it, so it stays as it was before the trade and
  // the keys can be compared at the end.
  server::World world = phone.World();
  const server::Team& team = world.teams.back();
  std::vector<server::TradeOffer> offers = AgendaOf(world, team, phone.Now()).tradeOffers;
  // Claimed offers go first, so that a place in this list is also the number of the entry on the
  // page.
  std::erase_if(offers, [](const server::TradeOffer& offer) { return offer.claimed; });
  const auto wantsSkin = [](const server::TradeOffer& offer) { return offer.give.kind == server::Reward::Kind::Skin; };
  const auto offer = std::ranges::find_if(offers, [&](const server::TradeOffer& each) {
    // An offer that wants a skin needs one that nobody wears; any other needs a card of the right
    // rarity with a copy to give.
    if (wantsSkin(each)) return SpareSkins(team, each.give.rarity) > 0;
    return std::ranges::any_of(
        team.cards, [&](const server::Card& card) { return card.type->rarity == each.give.rarity && card.amount > 0; });
  });
  if (offer == offers.end()) return false;
  phone.GoTo(TRADEOFFERS);
  phone.Tap(Format("TradeOfferEntry[{0}]/TradeBtn", offer - offers.begin()));
  if (wantsSkin(*offer))
    PickSkin(phone, [](const Skin&) { return true; });
  else
    phone.Tap("collumnView0");
  phone.Tap("text:Confirm");
  phone.Settle(1.5);
  phone.Expect(phone.Team().keys == team.keys + offer->keys, "the keys weren't booked");
  // `offers` holds what was open before the trade, so one entry fewer must be left.
  phone.Expect(phone.driver.FindAll("TradeOfferEntry").size() == offers.size() - 1, "the offer is still listed");
  return true;
}

}  // namespace vexa::deeds
