/*
 * Keeps a pool of actors for one clip after another. What a clip takes out of them is listed by
 * Detach together with its former parent, and the restore works through that list before it sends
 * the actors off stage. TriggerSetBack spreads this over many frames, and FinishSetBack stops that
 * task and does the rest at once, so the actors can be borrowed again right after it.
 */
#include "game/viewer/clips/maps/ClipCast.h"

#include "game/viewer/clips/actors/Actor.h"

namespace vexa {

DESCRIBE_COMPONENT(ClipCast, Component)

namespace {

constexpr float kStepSeconds = 0.2f;
constexpr Vec3 kRagdollPlace(0, -0.56f, 0), kOffStage(0, 5000, 0);

void SendOff(Actor& actor, std::string name) {
  // Switched off before the move, so that he doesn't act on the way.
  actor.SetActive(false);
  actor.GetObject().SetPosition(kOffStage);
  actor.GetObject().SetName(std::move(name));
}

}  // namespace

void ClipCast::Spawn(const Template& counterTerrorist, const Template& terrorist) {
  for (int index = 0; index < kActorsASide; ++index) {
    spawnedActorsCT.push_back(counterTerrorist.Instantiate<Actor>(&GetObject()));
    spawnedActorsT.push_back(terrorist.Instantiate<Actor>(&GetObject()));
    // Needs the new pair to be in both lists, as it puts away one actor of each side.
    PutAway(index);
  }
}

void ClipCast::Detach(Object& thing) {
  // The parent is noted first, because the next line replaces it.
  thingsToFit.push_back({&thing, thing.Parent()});
  thing.SetParent(&GetObject(), Keep::World);
}

void ClipCast::TriggerSetBack() {
  // Two restores at once would take things from the same list.
  restoring.Stop();
  restoring = StartTask(SetThingsBack());
}

Task ClipCast::SetThingsBack() {
  co_await Seconds(kStepSeconds);
  while (!thingsToFit.empty()) {
    const Detached next = thingsToFit.front();
    // Removed before it is put back and before the wait, so that FinishSetBack finds exactly what
    // is left.
    thingsToFit.erase(thingsToFit.begin());
    PutBack(next);
    // Ragdolls are spaced 0.6 seconds apart; other things follow one another without a pause.
    if (next.thing->Get<RagdollController>()) co_await Seconds(3 * kStepSeconds);
  }
  for (int index = 0; index < kActorsASide; ++index) {
    PutAway(index);
    // Five pairs at 0.4 seconds each add 2 seconds to the restore.
    co_await Seconds(2 * kStepSeconds);
  }
}

void ClipCast::FinishSetBack() {
  restoring.Stop();
  for (const Detached& detached : std::exchange(thingsToFit, {})) PutBack(detached);
  // Pairs that the stopped task has already sent off are sent again, with the same result.
  for (int index = 0; index < kActorsASide; ++index) PutAway(index);
}

void ClipCast::PutBack(const Detached& detached) {
  const auto& [thing, parent] = detached;
  const Ref<RagdollController> ragdoll = thing->Get<RagdollController>();
  // Physics must let go of the body first, or it would go on moving it after it has been placed.
  if (ragdoll) ragdoll->SetRagdollEnabled(false);
  parent->SetActive(true);
  thing->SetParent(parent);
  // A ragdoll sits 0.56 below its parent's origin, anything else right on it.
  thing->SetLocalPosition(ragdoll ? kRagdollPlace : Vec3(0));
  thing->SetLocalEuler(Vec3(0));
}

void ClipCast::PutAway(int index) {
  SendOff(*spawnedActorsCT.at(index), "Counter-Terrorist Actor(Clone)");
  SendOff(*spawnedActorsT.at(index), "Terrorist Actor(Clone)");
}

}  // namespace vexa
