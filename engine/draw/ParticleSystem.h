#pragma once

#include <optional>
#include <vector>

#include "engine/core/Random.h"
#include "engine/draw/BillboardRenderer.h"
#include "engine/motion/Curve.h"

namespace engine {

/// So many particles at once, so long after the start of each run.
struct ParticleBurst {
  float time = 0;
  int count = 0;
};
/// "count", or "time count".
void ParseValue(std::string_view text, ParticleBurst& burst);

/// Sparks, smoke, confetti and trails; docs/particles.md lists its fields. It starts when it is shown, and hiding it
/// takes its particles away. A particle's whole flight follows from its birth, so a frame that isn't drawn costs next
/// to nothing and the frame rate changes nothing.
class ParticleSystem : public BillboardRenderer {
  COMPONENT(ParticleSystem)

 public:
  /// Whether particles move with the object, or stay in the world where they were born.
  MEMBER_ENUM(Space, Local, World);

  // These three also reach the systems below it.
  /// Begins a run, unless it is looping already. Particles that are out fly on.
  void Play();
  /// Ends the emission; particles that are out finish their life.
  void Stop();
  /// Takes away the particles that are out.
  void Clear();

  /// Adds particles now, playing or not.
  void Emit(int count);

  bool IsEmitting() const { return run_.has_value(); }
  int ParticleCount() const { return static_cast<int>(particles_.size()); }
  /// Of one run of the emission, in seconds.
  float Duration() const { return duration_; }
  /// For particles born from now on.
  void SetStartColor(Color color) { color_ = color; }

 private:
  struct Particle {
    double born;
    float lifetime;
    Vec3 origin, velocity;
    float size, rotation, spin, tumble;
    Color color;
  };
  struct Run {
    double began;
    /// The game time of the last step and where the object was then; none before the first.
    std::optional<double> steppedAt;
    Vec3 position;
    /// What the rate has given, and the way since the last particle by distance.
    std::int64_t bornByRate = 0;
    float travelled = 0;
    /// Bursts are counted through all loops.
    std::int64_t nextBurst = 0;
  };

  void Enable() override;
  void Disable() override;
  void LateUpdate() override;
  bool IsEmpty() const override { return particles_.empty(); }
  void Build(BillboardMesh& mesh) const override;

  void BeginRun();
  void StepRun(Run& run);
  double NextBurstTime(const Run& run) const;
  void EmitAlongTheWay(Run& run, Vec3 to);
  void Bear(double time, Vec3 emitterPosition);
  Random& Dice();
  float Pick(Vec2 range) { return Dice().Range(range.x, range.y); }
  Vec3 PickDirection();

  Vec3 PositionAt(const Particle& particle, float age) const;
  Color ColorAt(const Particle& particle, float share) const;
  void AddTrail(BillboardMesh& mesh, const Particle& particle, float age, float width, Color color) const;

  // When particles are born.
  bool playOnShow_ = true;
  float delay_ = 0;
  float duration_ = 1;
  bool looping_ = false;
  /// For what only decorates: no particle is born while `Ornaments` may rest.
  bool rests_ = false;
  float rate_ = 0;
  float spacing_ = 0;
  std::vector<ParticleBurst> bursts_;
  int maxParticles_ = 500;
  int seed_ = 0;

  // How they begin. A pair is a range to pick from.
  Space space_ = Space::Local;
  Vec3 area_;
  float radius_ = 0;
  Vec3 direction_{0, 1, 0};
  float spread_ = 180;
  bool flat_ = true;
  Vec2 lifetime_{1}, speed_{100}, size_{16}, rotation_, spin_, tumble_;
  Color color_;
  std::vector<Color> colors_;

  // How they go on.
  Vec3 gravity_;
  float drag_ = 0;
  Curve sizeOverLife_, alphaOverLife_;
  std::vector<Color> colorOverLife_;
  bool alignToMotion_ = false;
  float stretch_ = 1;
  float trailSeconds_ = 0;
  float trailWidth_ = 0.5f;

  std::optional<Run> run_;
  std::optional<Random> dice_;
  /// Oldest first. Its memory is kept, so a system that runs allocates nothing.
  std::vector<Particle> particles_;
};

}  // namespace engine
