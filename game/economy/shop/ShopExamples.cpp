// What the shop's parts, the achievements and the trade offers are filled with when they are shown alone.

#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/economy/ExampleData.h"
#include "game/economy/PriceText.h"
#include "game/economy/achievements/Achievement.h"
#include "game/economy/achievements/AchievementEntry.h"
#include "game/economy/shop/ShopItem.h"
#include "game/economy/shop/ShopProductPrefab.h"
#include "game/economy/shop/Shop_Page.h"
#include "game/economy/trade/TradeOfferEntry.h"
#include "game/economy/trade/TradeOffers_Page.h"
#include "game/net/ApiCalls.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

namespace {

constexpr const char* kGetTradeOffers = "team/get-trade-offers";

// Takes the first section whatever its type, so the example reply needs at least one.
const Json& ProductsIn(const Json& shop) { return Member(Elements(Member(shop, "sections")).at(0), "products"); }

// Picks the combo pack by its place, second in the list, and not by its name, so the order of the
// reply's products matters.
ShopProduct ComboPackIn(const Json& shop) { return ShopProduct::ProductListFromJToken(ProductsIn(shop)).at(1); }

void FillSection(Object& shown, const Json& shop) {
  const Ref<ShopSection> section = shown.Get<ShopSection>();
  // There is no page when the section is shown alone, hence the nullptr.
  section->InitShopSection(ShopSection::SectionType::BETA, nullptr, ProductsIn(shop), {});
  section->SetOfferCountdown(ComboPackIn(shop).OfferExpiresIn);
}

void FillPack(Object& pack, const Json& shop) {
  // ComboPack is the one type for which ShopItem shows tokens and cards together, the exceptional
  // card included.
  pack.Get<ShopItem>()->Init(ShopItem::ShopItemType::ComboPack, ComboPackIn(shop));
}

void FillStruckAmount(Object& shown, const Json& shop) {
  // The first value of the pack's first crate serves as the cash. It has to carry both amounts,
  // the former one to be struck through and the present one.
  const ProductValue cash = ComboPackIn(shop).Value.at(0).Value.at(0);
  const Ref<Label> before = shown.Find("before")->Get<Label>();
  before->SetText(PriceText(cash.AmountBefore));
  shown.Find("now")->Get<Label>()->SetText(PriceText(cash.Amount));
  // The strike is measured in the next frame, so it fits the text that was set above.
  shown.Get<ShopProductPrefab>()->SetStrikeSize(before, shown.FindBelow("strike"));
}

// Written out as a task of its own because the request needs the user's team id as a field.
Task ShowAchievement(Preview& preview) {
  SharedJson data;
  const WebFields fields = {{"team_id", std::to_string(DataManager::Instance().GetUser().id)}};
  // `data` may be read only after this wait, which fills it.
  co_await AskForExample(preview, ApiCalls::GET_ACHIEVEMENTS, fields, data);
  const Achievement first = Achievement::FromToken(Elements(Member(*data, "achievements")).at(0));
  // The lambda holds its own copy of the achievement, so it depends neither on this task's locals
  // nor on the reply.
  preview.Show([first](Object& row) { row.Get<AchievementEntry>()->Init(first); });
}

void FillOffer(Object& row, const Json& data) {
  // Shows the first offer, so the reply has to contain one.
  row.Get<TradeOfferEntry>()->Init(TradeOffersPageData::TradeOffersPageDataFromToken(data).tradeOffers.at(0), {}, true);
}

/// A selector lists what its page has, so that is opened first.
template <int offer>
Task OpenSelectorOfOffer(Preview&) {
  const Ref<PageManager> pages = PageManager::Instance();
  pages->ShowPage(PageState::TRADEOFFERS);
  // Looked up anew at each call, because the rows appear only some time after the page has been
  // opened.
  const auto rows = [&] { return pages->pageHolder->GetAllBelow<TradeOfferEntry>(); };
  // Waits for a row at the place `offer`: for offer 1 there must be two rows. That keeps the index
  // in the next line in range.
  co_await Until([&] { return std::ssize(rows()) > offer; });
  pages->CurrentPageInfo().page.As<TradeOffers_Page>()->TradeOfferClick(rows()[offer]->tradeOfferData);
}

// Pairs what is shown with the function that fills it. The two modals rely on the order of the
// offers: the first has to lead to the skin filter and the second to the card selector.
const Preview::Example examples[] = {
    {"Controls/Shop/Pack", ExampleFrom<Shop_Page::kGetShop, FillPack>},
    {"Controls/Shop/older/ShopSection", ExampleFrom<Shop_Page::kGetShop, FillSection>},
    {"Controls/Shop/older/ShopProductPrefab", ExampleFrom<Shop_Page::kGetShop, FillStruckAmount>},
    {"Rows/shop/AchievementEntry", ShowAchievement},
    {"Rows/shop/TradeOfferEntry", ExampleFrom<kGetTradeOffers, FillOffer>},
    {"Modals/SkinFilter_Modal", OpenSelectorOfOffer<0>},
    {"Modals/TacticCardSelector_Modal", OpenSelectorOfOffer<1>},
};

}  // namespace

}  // namespace vexa
