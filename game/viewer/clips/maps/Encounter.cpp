/*
 * Judges whether an encounter can stage a clip by comparing the clip's needs with `support` field
 * by field, and has demo clips made from that same `support`.
 */
#include "game/viewer/clips/maps/Encounter.h"

#include <algorithm>

#include "game/viewer/clips/tools/FakeMatchClipProvider.h"

namespace vexa {

DESCRIBE_COMPONENT(Encounter, Component, support, _fakeMatchClipProvider)

namespace {

/// Whether each of these flags or counts is provided as far as it is required.
template <class Record, class Value>
bool Covers(const Record& provided, const Record& required, std::initializer_list<Value Record::*> fields) {
  // False ranks below true, so for flags `>=` fails only when one is required but not provided.
  // For counts, 5 provided covers 3 required, while 2 doesn't.
  return std::ranges::all_of(fields, [&](Value Record::* field) { return provided.*field >= required.*field; });
}

}  // namespace

bool Encounter::MeetsRequirements(const MatchClipInfo& requirements) const {
  using Info = MatchClipInfo;
  // Flags and counts go in separate calls because one list holds pointers to members of a single
  // type. `Covers` takes what is provided first, the weapon check what is required first; swapped
  // arguments would still compile and turn the test round.
  return Covers(support, requirements,
                {&Info::bombDeffusement, &Info::bombPlacement, &Info::killGuyWhoIsDiffusingBomb,
                 &Info::killGuyWhoIsPlacingBomb, &Info::povCounterTerrorist, &Info::povTerrorist}) &&
         Covers(support, requirements,
                {&Info::counterTerroristCount, &Info::terroristCount, &Info::tCountBeforeKeyEvent,
                 &Info::tCountAfterKeyEvent, &Info::ctCountBeforeKeyEvent, &Info::ctCountAfterKeyEvent}) &&
         MeetsWeaponRequirements(requirements.counterTerroristWeaponsAllowed, support.counterTerroristWeaponsAllowed) &&
         MeetsWeaponRequirements(requirements.terroristWeaponsAllowed, support.terroristWeaponsAllowed);
}

bool Encounter::MeetsWeaponRequirements(const WeaponsAllowed& required, const WeaponsAllowed& provided) {
  using Allowed = WeaponsAllowed;
  return Covers(provided, required,
                {&Allowed::automaticRifles, &Allowed::lmgs, &Allowed::pistols, &Allowed::shotguns, &Allowed::smgs,
                 &Allowed::sniperRifles});
}

MatchClip Encounter::GenerateFakeMatchClip(const ClipHighlight& clipHighlight) const {
  return _fakeMatchClipProvider->Get<FakeMatchClipProvider>()->CreateRandomMatchClip(support, clipHighlight);
}

}  // namespace vexa
