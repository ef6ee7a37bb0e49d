/*
 * Times one app step while ten skeletons play the same looping clip. The clip and all objects are
 * built before the timed loop, so their cost stays out of the result.
 */
#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/motion/Animator.h"

namespace engine {
namespace {

constexpr int kBones = 50;

/// Four seconds in which every bone moves, turns and scales, with a key in each frame.
Ref<AnimationClip> DenseClip() {
  using enum AnimationTrack::Property;
  AnimationClip::Contents contents{.name = "idle", .loops = true};
  for (int bone = 0; bone < kBones; ++bone)
    for (const auto property : {Position, Rotation, Scale}) {
      AnimationTrack& track = contents.tracks.emplace_back("bone " + std::to_string(bone), property);
      for (int frame = 0; frame <= 120; ++frame)
        track.keys.push_back({frame / 30.f, glm::normalize(Vec4(1, std::sin(frame * 0.1f), 1, 1))});
    }
  return Make<AnimationClip>(std::move(contents));
}

void AFrameOfTenSkeletons(benchmark::State& state) {
  App app;
  const Ref<AnimationClip> clip = DenseClip();
  for (int person = 0; person < 10; ++person) {
    std::vector<Ref<Object>> skeleton{Object::Create("person")};
    // Entry 0 is the person, so bone n becomes entry n + 1 and hangs under entry n / 2, which
    // already exists. Bones 0 and 1 hang under the person, bones 2 and 3 under bone 0, which makes
    // a branching tree.
    for (int bone = 0; bone < kBones; ++bone)
      skeleton.push_back(Object::Create("bone " + std::to_string(bone), skeleton[bone / 2]));
    skeleton.front()->Add<Animator>()->PlayClip(clip);
  }
  for (auto _ : state) app.Step();
}
BENCHMARK(AFrameOfTenSkeletons)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
