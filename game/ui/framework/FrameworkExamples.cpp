// What lies over a page when the server fails or is slow: `./play --show Pages/Home_Page#error`.

#include "game/app/Preview.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

using ErrorType = ErrorMessageManager::ErrorType;

// Translates the term first, because the pop-up expects finished text. It passes no request, so
// the pop-up has none of its own to send again. A page manager must exist by then.
void PopError(ErrorType type, const char* term, const std::string& details = "") {
  PageManager::Instance()->errorMessageManager->PopError(LocalizeHelper::Get(term), nullptr, type, details);
}

// Each name joins a page and a case with "#", and its function brings up what lies over that page.
// The functions ignore the object they are given, as they work through the page manager.
const Preview::Example examples[] = {
    {"Pages/Home_Page#error",
     [](Object&) { PopError(ErrorType::CALL_ERROR, "Game/Error/NoDataAvailable", "500 Internal Server Error"); }},
    {"Pages/Home_Page#offline",
     [](Object&) { PopError(ErrorType::NoConnection, "Game/Error/This game requires connection"); }},
    {"Pages/Home_Page#outdated",
     [](Object&) { PopError(ErrorType::VersionDeprecated, "Game/This version of the game is deprecated"); }},
    {"Pages/Home_Page#maintenance",
     [](Object&) { PopError(ErrorType::Maintenance, "Game/Temporarily down for maintenance"); }},
    {"Pages/Home_Page#loading", [](Object&) { PageManager::TestInfiniteLoadTime(); }},
};

}  // namespace
}  // namespace vexa
