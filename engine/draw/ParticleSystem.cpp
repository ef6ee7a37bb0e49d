#include "engine/draw/ParticleSystem.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "engine/core/App.h"
#include "engine/draw/BillboardMesh.h"
#include "engine/motion/Ornaments.h"

namespace engine {
namespace {

constexpr double kNever = std::numeric_limits<double>::infinity();
/// Keeps a looping system with a duration of 0 from bursting without end.
constexpr float kShortestLoop = 0.01f;

/// Systems without a seed differ from each other, but are the same in every run of the app.
struct Seeds {
  int last = 0;
};

float OverLife(const Curve& curve, float share) { return curve.IsEmpty() ? 1 : std::max(curve.Evaluate(share), 0.f); }

}  // namespace

void ParseValue(std::string_view text, ParticleBurst& burst) {
  Vec2 numbers;
  ParseValue(text, numbers);
  const bool hasTime = text.find(' ', text.find_first_not_of(' ')) < text.find_last_not_of(' ');
  burst = {hasTime ? numbers.x : 0, static_cast<int>(numbers.y)};
}

DESCRIBE_COMPONENT(ParticleSystem, BillboardRenderer, playOnShow_, delay_, duration_, looping_, rests_, rate_, spacing_,
                   bursts_, maxParticles_, seed_, space_, area_, radius_, direction_, spread_, flat_, lifetime_, speed_,
                   size_, rotation_, spin_, tumble_, color_, colors_, gravity_, drag_, sizeOverLife_, alphaOverLife_,
                   colorOverLife_, alignToMotion_, stretch_, trailSeconds_, trailWidth_, Play, Stop, Clear, Emit)

void ParticleSystem::Play() {
  for (const Ref<ParticleSystem>& system : GetObject().GetAllBelow<ParticleSystem>())
    if (!system->looping_ || !system->run_) system->BeginRun();
}

void ParticleSystem::Stop() {
  for (const Ref<ParticleSystem>& system : GetObject().GetAllBelow<ParticleSystem>(Inactive::Include))
    system->run_.reset();
}

void ParticleSystem::Clear() {
  for (const Ref<ParticleSystem>& system : GetObject().GetAllBelow<ParticleSystem>(Inactive::Include))
    system->particles_.clear();
}

void ParticleSystem::Emit(int count) {
  for (int born = 0; born < std::min(count, maxParticles_); ++born) Bear(Clock::GameTime(), GetObject().Position());
}

void ParticleSystem::Enable() {
  Renderer::Enable();
  // One that was told to play while it was hidden begins now.
  if (playOnShow_ || run_) BeginRun();
}

void ParticleSystem::Disable() {
  Renderer::Disable();
  run_.reset();
  particles_.clear();
}

void ParticleSystem::BeginRun() {
  std::ranges::stable_sort(bursts_, {}, &ParticleBurst::time);
  run_ = Run{.began = Clock::GameTime() + delay_};
}

void ParticleSystem::LateUpdate() {
  const double now = Clock::GameTime();
  std::erase_if(particles_, [now](const Particle& particle) { return now - particle.born >= particle.lifetime; });
  if (!run_ || now < run_->began) return;
  if (rests_ && Ornaments::MayRest(GetObject())) {
    // Its time stands still, so that it goes on without catching up.
    run_->began += Clock::DeltaTime();
    run_->steppedAt.reset();
    return;
  }
  StepRun(*run_);
  if (!looping_ && now >= run_->began + duration_ && NextBurstTime(*run_) == kNever) run_.reset();
}

void ParticleSystem::StepRun(Run& run) {
  const double now = Clock::GameTime();
  const Vec3 position = GetObject().Position();
  // Whoever shows a pooled effect places it afterwards, and that jump must leave no trail.
  if (!run.steppedAt) run.position = position;
  const double before = run.steppedAt.value_or(run.began);
  const auto positionAt = [&](double time) {
    return Lerp(run.position, position, InverseLerp(0, now - before, time - before));
  };

  const double end = looping_ ? kNever : run.began + duration_;
  for (;;) {
    const double byBurst = NextBurstTime(run);
    double byRate = rate_ > 0 ? run.began + run.bornByRate / double(rate_) : kNever;
    if (byRate >= end) byRate = kNever;
    const double time = std::min(byBurst, byRate);
    if (time > now + Clock::kTolerance) break;

    const int count = byBurst <= byRate ? bursts_[run.nextBurst++ % bursts_.size()].count : (++run.bornByRate, 1);
    for (int born = 0; born < count; ++born) Bear(time, positionAt(time));
  }
  if (spacing_ > 0 && before < end) EmitAlongTheWay(run, position);
  run.steppedAt = now;
  run.position = position;
}

double ParticleSystem::NextBurstTime(const Run& run) const {
  const std::int64_t count = bursts_.size();
  if (count == 0 || (!looping_ && run.nextBurst >= count)) return kNever;
  return run.began + run.nextBurst / count * double(std::max(duration_, kShortestLoop)) +
         bursts_[run.nextBurst % count].time;
}

void ParticleSystem::EmitAlongTheWay(Run& run, Vec3 to) {
  const float way = glm::distance(run.position, to), gap = spacing_ * UnitScale();
  if (way <= 0 || gap <= 0) return;
  const int count = std::min<float>((run.travelled + way) / gap, maxParticles_);
  for (int born = 1; born <= count; ++born) {
    const float share = (born * gap - run.travelled) / way;
    Bear(*run.steppedAt + (Clock::GameTime() - *run.steppedAt) * share, Lerp(run.position, to, share));
  }
  run.travelled = std::fmod(run.travelled + way, gap);
}

void ParticleSystem::Bear(double time, Vec3 emitterPosition) {
  const Vec3 direction = PickDirection();
  const Vec3 inArea{Pick({-0.5f, 0.5f}), Pick({-0.5f, 0.5f}), Pick({-0.5f, 0.5f})};
  Particle particle{.born = std::min(time, Clock::GameTime()),
                    .lifetime = Pick(lifetime_),
                    .origin = inArea * area_ + direction * radius_,
                    .velocity = direction * Pick(speed_),
                    .size = Pick(size_),
                    .rotation = Pick(rotation_),
                    .spin = Pick(spin_),
                    .tumble = Pick(tumble_),
                    .color = colors_.empty() ? color_ : color_ * colors_[Dice().Range(0, int(colors_.size()))]};
  if (space_ == Space::World) {
    const glm::mat3 axes(GetObject().LocalToWorld());
    particle.origin = emitterPosition + axes * particle.origin;
    particle.velocity = axes * particle.velocity;
  }
  const bool lives = Clock::GameTime() - particle.born < particle.lifetime;
  if (lives && ParticleCount() < maxParticles_) particles_.push_back(particle);
}

Random& ParticleSystem::Dice() {
  if (!dice_) dice_.emplace(seed_ != 0 ? seed_ : --PerApp<Seeds>().last);
  return *dice_;
}

Vec3 ParticleSystem::PickDirection() {
  const Vec3 ahead = direction_ == Vec3() ? Vec3(0, 1, 0) : glm::normalize(direction_);
  if (flat_) return AngleAxis(Pick({-spread_, spread_}), {0, 0, 1}) * ahead;

  // Picking the cosine spreads them evenly over the cone's cap.
  const float along = Pick({std::cos(glm::radians(spread_)), 1}), around = Pick({0, 360});
  const Vec3 aside = glm::normalize(glm::cross(ahead, std::abs(ahead.x) < 0.9f ? Vec3(1, 0, 0) : Vec3(0, 1, 0)));
  return ahead * along + AngleAxis(around, ahead) * aside * std::sqrt(std::max(1 - along * along, 0.f));
}

Vec3 ParticleSystem::PositionAt(const Particle& particle, float age) const {
  // The seconds that the first speed, and the squared seconds that gravity, have counted for.
  const bool slows = drag_ > 0.01f;
  const float coasted = slows ? -std::expm1(-drag_ * age) / drag_ : age;
  const float fallen = slows ? (age - coasted) / drag_ : age * age / 2;
  const Vec3 flown = particle.origin + particle.velocity * coasted;
  return (space_ == Space::Local ? GetObject().PointToWorld(flown) : flown) + gravity_ * (fallen * UnitScale());
}

Color ParticleSystem::ColorAt(const Particle& particle, float share) const {
  Color color = particle.color.WithAlpha(particle.color.a * OverLife(alphaOverLife_, share));
  if (colorOverLife_.empty()) return color;
  const int last = std::ssize(colorOverLife_) - 1, stop = share * last;
  return color * Lerp(colorOverLife_[stop], colorOverLife_[std::min(stop + 1, last)], share * last - stop);
}

void ParticleSystem::Build(BillboardMesh& mesh) const {
  const double now = Clock::GameTime();
  const float scale = UnitScale(), aspect = Aspect() * stretch_;
  for (const Particle& particle : particles_) {
    const float age = now - particle.born, share = Clamp01(age / particle.lifetime);
    const float width = particle.size * scale * OverLife(sizeOverLife_, share);
    const Color color = ColorAt(particle, share);
    const Vec3 position = PositionAt(particle, age);
    if (trailSeconds_ > 0) AddTrail(mesh, particle, age, width * trailWidth_, color);

    constexpr float kMoment = 0.02f;
    const float heading = alignToMotion_ ? mesh.AngleOf(PositionAt(particle, age + kMoment) - position) : 0;
    const float height = width * aspect * std::cos(glm::radians(particle.tumble * age));
    mesh.AddQuad(position, {width, height}, heading + particle.rotation + particle.spin * age, color);
  }
}

void ParticleSystem::AddTrail(BillboardMesh& mesh, const Particle& particle, float age, float width,
                              Color color) const {
  std::array<BillboardMesh::RibbonPoint, 7> points;
  for (std::size_t index = 0; index < points.size(); ++index) {
    const float share = index / (points.size() - 1.f);
    const Vec3 position = PositionAt(particle, age - std::min(age, trailSeconds_) * (1 - share));
    points[index] = {position, width * share, color.WithAlpha(color.a * share), 0.5f};
  }
  mesh.AddRibbon(points);
}

}  // namespace engine
