/*
 * Keeps one demo encounter going after another. `Run` starts a clip from `clipHighlight`; when it
 * completes, `OnEncounterComplete` cleans up and waits before it calls `Run` again. The controls
 * change `clipHighlight` and call `Run` at once, so `Run` has to cope with a clip that is still
 * playing, with a pending restart and with neither.
 */
#include "game/viewer/clips/tools/MatchHighlightDemoRunner.h"

#include <charconv>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/viewer/clips/panel/ClipVideo.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchHighlightDemoRunner, Component, clipHighlight, mapHolder, controllerTemplate, video, title,
                   NextMap, NextArea, OtherSide, SetSeed)

namespace {

constexpr float kPauseSeconds = 7;

}  // namespace

void MatchHighlightDemoRunner::Start() {
  instance = this;
  clipHighlight.Init();
  // A canvas would scale it.
  mapHolder->SetParent(nullptr);
  _matchHighlightController = controllerTemplate->Instantiate<MatchHighlightController>(mapHolder);
  _matchHighlightController->screen = {video->sniperScope, video->crosshair, {}};
  Run();
}

void MatchHighlightDemoRunner::Destroyed() {
  if (mapHolder) mapHolder->Destroy();
}

void MatchHighlightDemoRunner::Run() {
  // A restart still waiting from the last clip would otherwise break off the new one.
  StopAllTasks();
  if (running) running->CleanUp();
  running = _matchHighlightController->RunDemo(clipHighlight, {this, &MatchHighlightDemoRunner::OnEncounterComplete});
  video->Open({_matchHighlightController.Get(), &MatchHighlightController::SetFirstPersonCamerasRenderTexture});
  title->SetText(Format("{0}: {1}", NameOf(clipHighlight.mapType), running ? running->GetObject().Name() : "–"));
}

void MatchHighlightDemoRunner::OnEncounterComplete(Ref<Encounter> encounter) {
  encounter->CleanUp();
  // Cleared so that the next `Run` doesn't clean up the same encounter twice.
  running = nullptr;
  StartTask(RestartDelayed());
  Log::Info("Encounter Complete");
}

Task MatchHighlightDemoRunner::RestartDelayed() {
  co_await Seconds(kPauseSeconds);
  Run();
}

void MatchHighlightDemoRunner::NextMap() {
  // Goes from 1 up to `Train` and back to 1, so 0 is never chosen here.
  clipHighlight.mapType = MapType{static_cast<int>(clipHighlight.mapType) % static_cast<int>(MapType::Train) + 1};
  Run();
}

void MatchHighlightDemoRunner::NextArea() {
  clipHighlight.mapArea = MapAreas{(static_cast<int>(clipHighlight.mapArea) + 1) % 3};
  Run();
}

void MatchHighlightDemoRunner::OtherSide() {
  // Turns round the side that is really playing, which may not be the one in `clipHighlight`; that
  // one counts only when nothing runs.
  const bool attacked = running ? running->support.povTerrorist : clipHighlight.povTeam == clips::Team::Terrorist;
  clipHighlight.povTeam = attacked ? clips::Team::Counter : clips::Team::Terrorist;
  clipHighlight.overridePOV = true;
  Run();
}

void MatchHighlightDemoRunner::SetSeed(const std::string& digits) {
  // Reads the leading number, so "12ab" gives 12. Text without one leaves the old seed in place
  // but turns the override off.
  const auto parsed = std::from_chars(digits.data(), digits.data() + digits.size(), clipHighlight.seed);
  clipHighlight.overrideSeed = parsed.ec == std::errc();
  // So that the weapons and the duels come again too.
  if (clipHighlight.overrideSeed) Random::Shared().Seed(clipHighlight.seed);
  Run();
}

}  // namespace vexa
