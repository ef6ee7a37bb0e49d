/*
 * Holds what the shop's sections have in common: the mapping from the server's section names, the
 * reading of their products and the countdown of an offer. `InitShopSection` comes first, as it
 * stores the type, page and callback that later steps rely on. A derived section shows its
 * products by overriding `PopulateBetaSection`, which here just reports none.
 */
#include "game/economy/ShopSection.h"

#include "game/economy/ShopProduct.h"
#include "game/net/KeyTable.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ShopSection, Component, countdown, offerAvailable)

ShopSection::ShopSection() = default;
// Defined here because the header only declares `ShopProduct`, and destroying the list of products
// needs the full type.
ShopSection::~ShopSection() = default;

ShopSection::SectionType ShopSection::GetShopSectionType(std::string_view name, SectionType fallback) {
  using enum SectionType;
  // `ShopProduct` passes `NONE` as the fallback, so a product with an unknown section name is kept
  // under `NONE`.
  static constexpr KeyRow<SectionType> kSections[] = {{"beta", BETA},
                                                      {"first", FIRST},
                                                      {"pre_credits", PRECREDITS},
                                                      {"credits", CREDITS},
                                                      {"pre_loyalty", PRELOYALTY},
                                                      {"loyalty", LOYALTY},
                                                      {"pre_bndles", PREBUNDLES},  // the server spells it so
                                                      {"bundles", BUNDLES},
                                                      {"pre_items", PREITEMS},
                                                      {"items", ITEMS},
                                                      {"pre_matchcards", PREMATCHCARDS},
                                                      {"matchcards", MATCHCARDS},
                                                      {"dna", DNA},
                                                      {"pre_special", PRESPECIAL},
                                                      {"special", SPECIAL},
                                                      {"last", LAST}};
  return MeaningOf(kSections, name, fallback);
}

void ShopSection::InitShopSection(SectionType type, Ref<Component> page, const Json& products, Completion callback) {
  // Type and callback are stored first, since `PopulateBetaSection` uses both before this method
  // returns.
  sectionType = type;
  parent = std::move(page);
  onComplete = std::move(callback);
  // A BETA section reads without a check, so anything but a list throws. For other types such
  // input is skipped, and `shopProductsList` stays as it was.
  if (type == SectionType::BETA || IsArray(products)) shopProductsList = ShopProduct::ProductListFromJToken(products);
  // Runs after the products are read, so that an override finds them. Other types don't report to
  // the callback from here.
  if (type == SectionType::BETA) PopulateBetaSection();
}

// The handler for the end and the format are set before `Play` starts the count. The space after
// the translated text keeps it apart from the time.
void ShopSection::SetOfferCountdown(std::int64_t seconds) {
  offerAvailable->SetActive(true);
  countdown->OnCountdownEnd = {this, [](float) { PageManager::Instance()->ShowPage(PageState::HOME); }};
  countdown->SetLeadingZeroExceptOnDays(true);
  countdown->ResetSeconds(seconds).SetPreText(LocalizeHelper::Get("Shop/Offer expires in") + " ").Play();
}

}  // namespace vexa
