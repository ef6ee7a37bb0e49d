/*
 * Keeps the app's focus and its wish to quit, and raises events when these or the pause change.
 * Pausing and quitting go through SetFocus(), so listeners hear of the lost focus first, and of
 * the regained one after a resume. A report that changes nothing raises nothing.
 */
#include "engine/platform/AppEvents.h"

#include <SDL.h>

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Window.h"

namespace engine {
namespace {

struct AppStanding {
  Event<bool> onFocus;
  Event<bool> onPause;
  Event<> onQuit;
  bool focused = true;
  bool quitting = false;
  std::vector<std::string> openedLinks;
};

AppStanding& Standing() { return PerApp<AppStanding>(); }

bool MayOpen(std::string_view link) {
  // Refuses spaces, control characters and DEL. Bytes above 0x7F pass, since they are compared as
  // unsigned.
  const bool printable = std::ranges::all_of(link, [](unsigned char c) { return c > ' ' && c != 0x7F; });
  return printable && (link.starts_with("https://") || link.starts_with("market://"));
}

}  // namespace

Event<bool>& AppEvents::OnFocus() { return Standing().onFocus; }

void AppEvents::SetFocus(bool focused) {
  if (std::exchange(Standing().focused, focused) == focused) return;
  Guard("a change of focus", [&] { OnFocus().Raise(focused); });
}

Event<bool>& AppEvents::OnPause() { return Standing().onPause; }

void AppEvents::SetPaused(bool paused) {
  if (App::Current().IsPaused() == paused) return;
  if (paused) SetFocus(false);
  App::Current().SetPaused(paused);
  // Comes before the sync, so that preferences changed by a listener are already in place.
  Guard("pausing or resuming", [&] { OnPause().Raise(paused); });
  // In the background an app may be ended without a word.
  if (paused) Preferences::Sync();
  if (!paused) SetFocus(true);
}

Event<>& AppEvents::OnQuit() { return Standing().onQuit; }

void AppEvents::Quit() {
  // Set before the listeners run, so one that calls Quit() again doesn't start a second round.
  if (std::exchange(Standing().quitting, true)) return;
  SetFocus(false);
  Guard("quitting", [] { OnQuit().Raise(); });
}

bool AppEvents::IsQuitting() { return Standing().quitting; }

bool AppEvents::OpenLink(const std::string& link) {
  if (!MayOpen(link)) {
    Log::Warning("Not opened, since it is neither an https nor a store link: " + link);
    return false;
  }
  Standing().openedLinks.push_back(link);
  // Without a window nothing is opened and the answer is still true; the link has been noted
  // either way.
  return !Window::IsOpen() || SDL_OpenURL(link.c_str()) == 0;
}

const std::vector<std::string>& AppEvents::OpenedLinks() { return Standing().openedLinks; }

}  // namespace engine
