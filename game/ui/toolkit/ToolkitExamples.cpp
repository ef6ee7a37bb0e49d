// What the toolkit's dialogs and controls are filled with when they are shown alone.

#include "engine/ui/Label.h"
#include "game/app/Preview.h"
#include "game/ui/toolkit/buttons/CustomButton.h"
#include "game/ui/toolkit/buttons/CustomButtonDivided.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/buttons/MainButtonDivided.h"
#include "game/ui/toolkit/language/LanguageSelect_ModalContent.h"

namespace vexa {
namespace {

using enum MainButtonColorPreset;

void NameTab(Object& tab) { tab.GetBelow<Label>()->SetText("Overview"); }

const Preview::Example examples[] = {
    {"Modals/LanguageSelect_Modal", [](Object& dialog) { dialog.Get<LanguageSelect_ModalContent>()->Set({}); }},
    {"Controls/Countdown", [](Object& label) { label.Get<Countdown>()->SetSeconds(754).Play(); }},
    {"Controls/CustomButton", [](Object& button) { button.Get<CustomButton>()->Setup("Select", {}); }},
    {"Controls/CustomButtonDivided",
     [](Object& button) { button.Get<CustomButtonDivided>()->Setup("Rifler", "59", {}); }},
    {"Controls/LogView", [](Object& view) { view.GetBelow<Label>()->SetText("ERROR: an example"); }},
    {"Controls/MainButton",
     [](Object& button) { button.Get<MainButton>()->Setup("Game/Retry", ORANGE_IMPORTANT, {}); }},
    {"Controls/MainButtonDivided", [](Object& button) { button.Get<MainButtonDivided>()->Setup("Buy", "12,500", {}); }},
    {"Controls/MainButtonMenu", [](Object& tile) { tile.Get<MainButton>()->UpdateLabel("Game/Pagename/HOME"); }},
    {"Controls/MainButtonPicture", [](Object& button) { button.Get<MainButton>()->UpdateLabel("Voltnik"); }},
    {"Controls/MainButtonPrice", [](Object& button) { button.Get<MainButton>()->Setup("12,500", false, {}); }},
    {"Controls/MainButtonTokens",
     [](Object& button) {
       button.Get<MainButton>()->SetupWithProgressBarAndTokens(true, "Play", ORANGE_IMPORTANT, {}, 3, 10, 60, 600,
                                                               true);
     }},
    {"Controls/MainTab", NameTab},
    {"Controls/MainTabIcon", NameTab},
};

}  // namespace
}  // namespace vexa
