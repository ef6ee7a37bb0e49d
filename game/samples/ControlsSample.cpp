/*
 * Sets up a page of sample buttons, countdowns and a logo with fixed values when it wakes, and can
 * replace the whole page by a new copy in another language.
 */
#include "game/samples/ControlsSample.h"

#include "engine/assets/Template.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ControlsSample, Component, sell, buy, tokensReady, tokensWaiting, tokensSoon, pictured, shaking,
                   sale, countdowns, logo, portrait, ShowIn)

void ControlsSample::Wake() {
  using enum MainButtonColorPreset;
  using enum MainButtonSpritePreset;
  sell->Setup("Specimen/Sell", false, RED_LOSE, STANDARD, {});
  buy->Setup(UtilityFunctions::CashToString(45000), false, BLUE_ALTERNATIVE, STANDARD, {});
  sale->Setup(LocalizeHelper::Get("Specimen/Skip"), "40", "<sprite=1> 25", {});

  // Three states of one kind of button: the first call passes true with 10 and 10, the others
  // false with 0 in the same place.
  tokensReady->SetupWithProgressBarAndTokens(true, "Specimen/Play", ORANGE_IMPORTANT, {}, 10, 10, 0, 1000, true);
  tokensWaiting->SetupWithProgressBarAndTokens(false, "Specimen/Play", ORANGE_IMPORTANT, {}, 0, 10, 750, 1800, true);
  tokensSoon->SetupWithProgressBarAndTokens(false, "Specimen/Train", ORANGE_IMPORTANT, {}, 0, 5, 10, 20, true);

  pictured->SetupPrefabWithPictureAndIndex("Vexa", 0, 0, true, portrait, WHITE_STANDARD, FORM, {});
  shaking->Shake(true);

  for (const Ref<Countdown>& countdown : countdowns) countdown->Play();
  // The page needs at least five countdowns: `at` throws for a missing one, and the logo below
  // would then stay untouched.
  countdowns.at(4)->SetPreText(LocalizeHelper::Get("Specimen/Starts in"));
  logo->StopLoading(portrait);
}

void ControlsSample::ShowIn(const std::string& language) {
  // The language comes first, since the new page looks up its texts as it wakes. The old page goes
  // last, because its parent is needed for the new one.
  Localization::Instance().SetLanguage(language);
  Template::Load("Samples/Controls")->Instantiate(GetObject().Parent());
  GetObject().Destroy();
}

}  // namespace vexa
