// What `./play --show` puts into the match viewer and its parts.

#include "game/app/Preview.h"
#include "game/economy/ExampleData.h"
#include "game/viewer/hud/IntermissionTransition.h"
#include "game/viewer/hud/SkillCheckInit.h"

namespace vexa {
namespace {

// The page loads its match by id, so an example match has to be there first. `data` is a local of
// the coroutine and lives on across the wait, which is what lets the reply be written into it.
Task ShowNewMatch(Preview& preview) {
  SharedJson data;
  co_await AskForExample(preview, "ladder/create-match", {}, data);
  preview.Show(PageOptions().Add("match_id", TextOf(Member(*data, "match_id"))));
}

// Opens the first match of the preliminary round. The id is under "id" here, while the reply of
// `ShowNewMatch` has it under "match_id".
Task ShowPlayedSeries(Preview& preview) {
  SharedJson data;
  co_await AskForExample(preview, "aux/get-status", {}, data);
  const Json& first = Elements(Member(Member(*data, "preliminary_round"), "matches")).at(0);
  preview.Show(PageOptions().Add("match_id", TextOf(Member(first, "id"))));
}

// Brings the widget to a common state of teams, map, score and zone, so that each example adds
// only its own transition.
IntermissionTransition& Prepared(Object& cover) {
  IntermissionTransition& widget = *cover.Get<IntermissionTransition>();
  widget.Init(Texture::Load("TeamLogos/logo_1"), true, Texture::Load("TeamLogos/logo_2"), MapType::Inferno, {});
  widget.SetRound(9, 6);
  widget.SetZone("B");
  return widget;
}

void ShowHighlightView(Object& cover) {
  IntermissionTransition& widget = Prepared(cover);
  widget.HighlightTransitionInt(3, true);
  widget.FadeSkipButtonIn();
}

// Sets just the icon and the outcome of the first skill; the rest of the entry keeps its defaults.
void ShowCriticalSuccess(Object& mark) {
  FeedEntryData entry;
  entry.pSkill1 = Sprite::Load("Icons/crosshair");
  entry.skill1Type = MatchTypes::Action_Outcome::CRITICAL_SUCCESS;
  mark.Get<SkillCheckInit>()->Init(entry);
}

// The part after "#" tells apart several examples of the same page or widget. An entry without a
// function names no setup of its own.
const Preview::Example examples[] = {
    {"Pages/MatchViewerV2_Page", ShowNewMatch},
    {"Pages/MatchViewerV2_Page#series", ShowPlayedSeries},
    {"Viewer/Intermission", [](Object& cover) { Prepared(cover).TransitionIn(); }},
    {"Viewer/Intermission#switch", [](Object& cover) { Prepared(cover).SkipSwitch(); }},
    {"Viewer/Intermission#skip", [](Object& cover) { Prepared(cover).SkipTransitionIn(9, 6); }},
    {"Viewer/Intermission#highlight", ShowHighlightView},
    {"Rows/viewer/SkillCheck", ShowCriticalSuccess},
    {"Clips/DemoRunner"},
};

}  // namespace
}  // namespace vexa
