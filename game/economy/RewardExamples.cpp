// What rewards, cards and skins are filled with when they are shown alone. All of it comes from the server.

#include <algorithm>

#include "engine/core/Json.h"
#include "engine/draw/Sprite.h"
#include "game/app/Preview.h"
#include "game/character/PhotoShootRequester.h"
#include "game/economy/ExampleData.h"
#include "game/economy/cards/RiskRewardDots.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/economy/crates/Reward2_Modal.h"
#include "game/economy/flight/RewardHolderSimple.h"
#include "game/economy/older/RewardModal.h"
#include "game/economy/older/TacticCardElement.h"
#include "game/net/ApiCalls.h"
#include "game/skins/older/Skin3DViewer.h"
#include "game/skins/older/WearAndTearDots.h"
#include "game/skins/tiles/SkinHolder.h"
#include "game/skins/tiles/StarSteppedProgressBar.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/skins/viewer/Skin3DViewer_New.h"

namespace vexa {
namespace {

/// Fills the preview from the contents of a legendary crate.
template <void (*fill)(Object&, const RewardModalSubData&)>
Task FromCrate(Preview& preview) {
  // The answer is filled in while the task waits, so `data` may be read only after the `co_await`.
  SharedJson data;
  co_await AskForExample(preview, "test/give-chest", {{"rarity", "5"}}, data);
  const auto crate = RewardModalSubData::RewardModalSubDataFromToken(Member(*data, "reward"));
  // The crate is captured by value, so the filler doesn't depend on this task's locals.
  preview.Show([crate](Object& shown) { fill(shown, crate); });
}

// Skins and cards share the last sort place, where rising rarity orders them: a card of rarity 3
// and a skin of rarity 5 end up as second last and last. The example crate must therefore end in a
// card and then a skin; `value()` throws if the last reward has no skin.
Skin SkinIn(const RewardModalSubData& crate) { return crate.rewards.back().skin.value(); }
// Needs at least two rewards, as it reads the one before the last.
TacticCard CardIn(const RewardModalSubData& crate) { return crate.rewards.rbegin()[1].tacticCard.value(); }

// The inner braces make a list of one crate, the form in which the dialog also takes a series.
void FillCrateDialog(Object& dialog, const RewardModalSubData& crate) {
  dialog.Get<Reward2_Modal>()->Init({{crate}}, {});
}

/// One crate after the other, from the plainest to the rarest.
Task ShowCrates(Preview& preview) {
  // Collects all five crates before anything is shown. The requests run one after the other, so
  // the crates keep the order of the list below.
  RewardModalData crates;
  // The first entry is spelled out as a pair because the type of the whole list is deduced from
  // it; the bare braces after it only follow.
  for (const auto& [type, rarity] :
       {std::pair("ladder", "1"), {"general", "2"}, {"tactics", "3"}, {"skin", "4"}, {"skin", "5"}}) {
    SharedJson data;
    co_await AskForExample(preview, "test/give-chest", {{"type", type}, {"rarity", rarity}}, data);
    crates.rewardModalSubDatas.push_back(RewardModalSubData::RewardModalSubDataFromToken(Member(*data, "reward")));
  }
  preview.Show([crates](Object& dialog) { dialog.Get<Reward2_Modal>()->Init(crates, {}); });
}

// Serves three entries of the table, so the templates of all three must carry a `WeaponTile`.
void FillTile(Object& tile, const RewardModalSubData& crate) { tile.Get<WeaponTile>()->SetData({SkinIn(crate)}); }
void FillCard(Object& card, const RewardModalSubData& crate) {
  card.Get<TacticsCardsInventoryCollumnView>()->SetData({CardIn(crate)});
}
void FillOlderCard(Object& card, const RewardModalSubData& crate) {
  card.Get<TacticCardElement>()->SetData(CardIn(crate));
}

// Both components get the same skin, the requester being looked up below the holder.
void FillHolder(Object& holder, const RewardModalSubData& crate) {
  holder.Get<SkinHolder>()->SetData(SkinIn(crate));
  holder.GetBelow<PhotoShootRequester>()->Init(SkinIn(crate));
}

// Mixes the crate's skin and card with a made-up key and 2500 cash, so that four kinds of loot
// stand side by side.
void FillOlderDialog(Object& dialog, const RewardModalSubData& crate) {
  const std::vector<Loot> loot = {Loot(SkinIn(crate)), Loot(CardIn(crate), 2), Loot(Loot::LootType::Key, 1),
                                  Loot(Loot::LootType::Cash, 2500)};
  dialog.Get<RewardModal>()->Init(loot, {}, RewardModal::kChooseChest);
}

// Needs no request, as the skin is put together from fixed values.
void FillOlderViewer(Object& dialog) {
  dialog.Get<Skin3DViewer>()->Init(SkinUtility::GetSkin(1, "Tundra", 3, {}, "M4A1-S", ""));
}

// Opens the viewer through its own entry point instead of `preview.Show`, and ends half a second
// after that.
Task ShowOwnedSkin(Preview& preview) {
  SharedJson data;
  co_await AskForExample(preview, "player/get-player-overview", {}, data);
  auto skins = Read<std::vector<WeaponSkinDTO>>(*data, "skins");
  // The account must own at least one skin, or there is no element to take. Of several equally
  // rare ones the first is chosen. It is moved out of `skins`, which must not be read afterwards.
  const Skin rarest(std::move(*std::ranges::max_element(skins, {}, &WeaponSkinDTO::rarity)));
  Skin3DViewer_New::OpenOwned(&preview, rarest, Player(Read<PlayerDTO>(Elements(Member(*data, "players")).at(0))),
                              true);
  co_await Seconds(0.5);
}

// Takes the fourth skin of the store, so the reply must list at least four.
Task ShowOffer(Preview& preview) {
  SharedJson data;
  co_await AskForExample(preview, ApiCalls::GET_SKIN_STORE, {}, data);
  Skin3DViewer_New::OpenOffer(&preview, Skin(Read<WeaponSkinDTO>(Elements(Member(*data, "skins")).at(3))), {});
  co_await Seconds(0.5);
}

// An entry pairs a template's path with what fills it: a task that first asks the server, a plain
// function that needs only the object, or nothing for the samples. Two paths occur twice and
// differ in what follows the "#".
const Preview::Example examples[] = {
    {"Modals/Reward2_Modal", FromCrate<FillCrateDialog>},
    {"Modals/Reward2_Modal#series", ShowCrates},
    {"Modals/Skin3DViewer_New", ShowOwnedSkin},
    {"Modals/Skin3DViewer_New#store", ShowOffer},
    {"Modals/older/RewardModal", FromCrate<FillOlderDialog>},
    {"Modals/older/Skin3DViewer", FillOlderViewer},
    {"Controls/WeaponTile", FromCrate<FillTile>},
    {"Controls/WeaponTileTall", FromCrate<FillTile>},
    {"Controls/WeaponTile3D", FromCrate<FillTile>},
    {"Controls/SkinHolder", FromCrate<FillHolder>},
    {"Controls/TacticCard", FromCrate<FillCard>},
    {"Controls/older/TacticCardElement", FromCrate<FillOlderCard>},
    {"Controls/StepBar", [](Object& bar) { bar.Get<StarSteppedProgressBar>()->Init("fn"); }},
    {"Controls/RiskDots", [](Object& dots) { dots.Get<RiskRewardDots>()->Init(2); }},
    {"Controls/older/WearDots", [](Object& dots) { dots.Get<WearAndTearDots>()->Init("mw"); }},
    {"Reward/RewardHolderSimple",
     [](Object& holder) { holder.Get<RewardHolderSimple>()->Init(Sprite::Load("Icons/large/cash"), 500); }},
    {"Samples/SkinsShowcase"},
    {"Samples/older/RewardModalDemo"},
    {"Samples/older/RewardModalDemoV2"},
    {"Samples/older/RewardModalDemoV3"},
};

}  // namespace
}  // namespace vexa
