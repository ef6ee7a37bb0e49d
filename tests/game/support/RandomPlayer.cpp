/*
 * Plays the game at random. MakeAMove draws a kind of move and mostly hands over to UseAControl,
 * which gathers the controls in the scene, ranks them by how little they were used and uses the
 * first that can be reached. NoteUse keeps the counts and the last three paths, which steer the
 * ranking, the habit and how long Hesitate watches. Chance comes from dice alone, so one draw more
 * or less changes all that a seed does afterwards.
 */
#include "tests/game/support/RandomPlayer.h"

#include <array>

#include "engine/core/Scene.h"
#include "engine/draw/Screen.h"
#include "engine/driving/Finder.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Pointer.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/support/Taps.h"

namespace vexa {
namespace {

template <class Handler>
bool Handles(const Component& component) {
  return dynamic_cast<const Handler*>(&component);
}

// A Selectable is judged by IsInteractable alone: while that is false it is no control, even if it
// handles clicks.
bool IsControl(const Component& component) {
  if (const auto* selectable = dynamic_cast<const Selectable*>(&component)) return selectable->IsInteractable();
  return Handles<ClickHandler>(component) || Handles<PressHandler>(component) || Handles<DragHandler>(component);
}

}  // namespace

void RandomPlayer::MakeAMove() {
  // The upper bound is left out, so this is 0 to 99: 80 in 100 go straight to a control, 6 to a
  // tap anywhere, 3 to a key, 2 each to a drag, a swipe and a long wait, and 1 to the wheel. The
  // first 4 try the main menu, and fall through to a control if it can't be tapped.
  const int kind = dice.Range(0, 100);
  if (kind < 4 && TryToTap(driver, "topBar/buttonMainMenu")) return;
  if (kind < 84) return void(UseAControl());
  if (kind < 90) return driver.Tap(AnyPoint());
  if (kind < 93) return driver.Key(std::array{"escape", "backspace", "mouse 3", "return"}[dice.Range(0, 4)]);
  const Vec2 from = AnyPoint(), to = AnyPoint();
  if (kind < 95) return driver.Drag(from, to);
  if (kind < 97) return driver.Swipe(from, to - from);
  if (kind < 98) return driver.TurnWheel(from, dice.Range(-9.f, 9.f));
  driver.Wait(11);
}

std::string RandomPlayer::UseAControl(Ref<Object> root) {
  std::map<std::string, std::vector<Ref<Component>>> controls;
  for (const Ref<Component>& component : Scene::FindAll<Component>())
    if (IsControl(*component) && (!root || component->GetObject().IsWithin(*root)))
      controls[component->GetObject().Path()].push_back(component);
  std::erase_if(controls, [&](const auto& alike) { return !caresFor(alike.first); });
  const auto isNew = [&](const auto& alike) { return !std::ranges::count(lastUsed, alike.first); };
  // With no controls all_of is true, so nothing repeats. Otherwise at least one used control is
  // left after the new ones are erased; if it can't be reached, the answer is empty.
  const bool repeats = !std::ranges::all_of(controls, isNew) && FollowsHabit();
  if (repeats) std::erase_if(controls, isNew);

  // Chance decides among those that were used about as often.
  std::multimap<float, std::string> leastUsedFirst;
  // The half lets chance decide among unused paths too: they rank from 0.05 to 0.5, and one used
  // ten times from 1.05 to 10.5, so behind them all.
  for (const auto& [path, alike] : controls) leastUsedFirst.emplace((uses[path] + 0.5f) * dice.Range(0.1f, 1.f), path);
  for (const auto& [rank, path] : leastUsedFirst) {
    dice.Shuffle(controls[path]);
    for (const Ref<Component>& control : controls[path]) {
      const std::optional<Vec2> point = finder::ReachablePoint(control->GetObject());
      if (!point) continue;
      // A repeat isn't counted, or habit would push out the last three paths and lower its own
      // favourites in the ranking.
      if (!repeats) NoteUse(path);
      Use(*control, *point);
      return path;
    }
  }
  return "";
}

bool RandomPlayer::FollowsHabit() { return habit > 0 && dice.Range(0.f, 1.f) < habit; }

// A first use multiplies the counts of the paths before it by 0.6, so that 2 becomes 1.2 and ranks
// earlier. A path that is listed twice shrinks twice.
void RandomPlayer::NoteUse(const std::string& path) {
  // The way to something new is worth going again.
  if (uses[path]++ == 0)
    for (const std::string& earlier : lastUsed) uses[earlier] *= 0.6f;
  lastUsed.push_back(path);
  if (lastUsed.size() > 3) lastUsed.pop_front();
}

void RandomPlayer::Use(Component& control, Vec2 point) {
  if (Handles<InputField>(control)) {
    driver.Tap(point);
    return Type();
  }
  // What can be dragged but not clicked gets a drag or a swipe each time; what takes both gets one
  // half of the time.
  if (Handles<DragHandler>(control) && (!Handles<ClickHandler>(control) || dice.Range(0, 2))) {
    const Vec2 to = AnyPoint();
    return dice.Range(0, 2) ? driver.Drag(point, to) : driver.Swipe(point, to - point);
  }
  driver.Tap(point);
  if (dice.Range(0, 12) == 0) driver.Tap(point);
}

void RandomPlayer::Type() {
  const std::array<std::string, 8> texts = {
      "a", "3", "Night Owls", "-1", "<size=900>{0}%s\"\\", "Ночь الليل 夜 🦉", "   ", std::string(300, 'W')};
  if (dice.Range(0, 4)) driver.Key("ctrl+a");
  driver.Type(texts[dice.Range(0, int(texts.size()))]);
  if (dice.Range(0, 4)) driver.Key("return");
}

void RandomPlayer::Hesitate() {
  if (dice.Range(0, 5) == 0) return driver.WaitFrames(dice.Range(0, 4));
  const Ref<LoadSpinner> loadScreen = PageManager::Instance()->loadingSpinner;
  // The limit of 120 frames lets play go on under a load screen that stays.
  for (int frames = 0; frames < 120 && loadScreen->IsLoadScreenShown(); ++frames) driver.WaitFrames();
  // He may watch what a new control does to its end.
  const bool watches = !lastUsed.empty() && uses[lastUsed.back()] <= 1 && dice.Range(0, 4) == 0;
  driver.WaitFrames(watches ? 180 : dice.Range(0, 20));
}

bool RandomPlayer::FindTheWayHome() {
  const Ref<PageManager> pages = PageManager::Instance();
  // Each attempt does one thing. An error message comes first, then the home button if no dialog
  // is open; failing that, attempts 0, 4, 8 and so on press escape and the others use a control.
  // caresFor holds here too, so a narrow one can keep him from closing a message.
  for (int attempt = 0; attempt < 100; ++attempt) {
    driver.Wait(pages->loadingSpinner->IsLoadScreenShown() ? 12 : 2);
    if (pages->errorMessageManager->IsVisible())
      UseAControl(&pages->errorMessageManager->GetObject());
    else if (!ModalManager::Instance()->CurrentModal() && TryToTap(driver, "topBar/homeBtn"))
      return true;
    else if (attempt % 4)
      UseAControl();
    else
      driver.Key("escape");
  }
  return false;
}

Vec2 RandomPlayer::AnyPoint() { return Vec2{dice.Range(0, Screen::Width()), dice.Range(0, Screen::Height())}; }

}  // namespace vexa
