#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

class Countdown;
struct ShopProduct;

/// A section of the shop, in its general form: it reads its products and can count an offer down, but shows none.
class ShopSection : public Component {
  COMPONENT(ShopSection)

 public:
  MEMBER_ENUM(SectionType, NONE, BETA, FIRST, PRECREDITS, CREDITS, PRELOYALTY, LOYALTY, PREBUNDLES, BUNDLES, PREITEMS,
              ITEMS, PREMATCHCARDS, MATCHCARDS, DNA, PRESPECIAL, SPECIAL, LAST);
  using Completion = Callback<void(int productCount, SectionType type)>;

  ShopSection();
  ~ShopSection() override;

  /// By the server's name for it, compared exactly.
  static SectionType GetShopSectionType(std::string_view name, SectionType fallback);

  /// Throws `JsonError` when the products of a BETA section are no list.
  void InitShopSection(SectionType type, Ref<Component> page, const Json& products, Completion callback);
  /// When the offer has run out, the home page opens.
  void SetOfferCountdown(std::int64_t seconds);

  SectionType sectionType = SectionType::BETA;
  Ref<Component> parent;
  std::vector<ShopProduct> shopProductsList;

 protected:
  virtual void PopulateBetaSection() { onComplete(0, sectionType); }

  Completion onComplete;

 private:
  Optional<Countdown> countdown;
  Optional<Object> offerAvailable;
};

}  // namespace vexa
