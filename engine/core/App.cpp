/*
 * Runs the frames of the one app and takes it down in order. Step moves the clock and, unless
 * paused, calls RunFrame, which fixes the order in which the scene's steps, the tasks and the
 * phases take turns. Work from other threads waits in the Mailbox until the frame loop fetches it.
 * Failures in handlers and posted work pass through Guard, one call at a time.
 */
#include "engine/core/App.h"

#include <chrono>
#include <mutex>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/TaskScheduler.h"

namespace engine {
namespace {

App* current = nullptr;

double MachineUtc() {
  return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

}  // namespace

struct Mailbox::Contents {
  std::mutex mutex;
  std::vector<std::function<void()>> work;
};

Mailbox::Mailbox() : contents_(std::make_unique<Contents>()) {}
Mailbox::~Mailbox() = default;

void Mailbox::Post(std::function<void()> work) {
  const std::lock_guard lock(contents_->mutex);
  contents_->work.push_back(std::move(work));
}

std::vector<std::function<void()>> Mailbox::TakeAll() {
  const std::lock_guard lock(contents_->mutex);
  // Emptied in one go, so the work runs without the lock and may post again; that waits for the
  // next fetch.
  return std::exchange(contents_->work, {});
}

App::App(Options options)
    : mailbox_(std::make_shared<Mailbox>()), scene_(std::make_unique<Scene>()), stepped_(options.stepped) {
  if (current) throw std::logic_error("An app is running already");
  current = this;
  Clock::Current().Begin(options.utc.value_or(MachineUtc()));
}

App::~App() {
  ending_ = true;
  // Objects go first, while the phases and managers that they may use are still there.
  scene_->DestroyAll();
  mailbox_->TakeAll();
  for (Event<>& phase : phases_) phase.RemoveAll();
  beforeShowing_.RemoveAll();
  while (!kept_.empty()) {
    const Kept kept = kept_.back();
    // Taken off before it is freed, as a destructor may call PerApp and add to the list. Its slot
    // is cleared after, so that the next app makes a new one.
    kept_.pop_back();
    kept.free(*kept.slot);
    *kept.slot = nullptr;
    scene_->DestroyAll();
  }
  // Last, because destructors above may still ask for the current app.
  current = nullptr;
}

App& App::Current() {
  if (!current) throw std::logic_error("No app is running");
  return *current;
}

bool App::IsRunning() { return current; }

void App::SetTargetFrameRate(int framesPerSecond) {
  if (framesPerSecond < 1) throw std::invalid_argument("A frame rate must be 1 or more");
  targetFrameRate_ = framesPerSecond;
}

void App::Step(double seconds) {
  if (ending_ || std::exchange(inFrame_, true)) throw std::logic_error("A frame can't begin inside another");
  Raise(Phase::BeforeFrame);
  // Read once, after BeforeFrame: a change made during the Platform phase counts from the next
  // frame.
  const bool paused = paused_;
  Clock::Current().Advance(seconds, paused);
  Raise(Phase::Platform);
  if (!paused) RunFrame();
  inFrame_ = false;
}

void App::Run(double seconds) {
  // The tolerance keeps rounding from adding a frame: one second at a rate of 30 is 30 steps, not
  // 31.
  const double end = Clock::RealTime() + seconds;
  while (Clock::RealTime() + Clock::kTolerance < end) Step();
}

void App::RunFrame() {
  RunPosted();
  scene_->RunStarts();
  while (Clock::Current().NextFixedStep()) {
    scene_->RunFixedUpdates();
    Raise(Phase::Physics);
  }
  Raise(Phase::Input);
  scene_->RunUpdates();
  TaskScheduler::Current().ResumeDue();
  Raise(Phase::Tweens);
  Raise(Phase::Animators);
  scene_->RunLateUpdates();
  // What layout creates must be started and laid out before it is drawn, so this repeats until
  // nothing waits to start.
  do {
    scene_->RunStarts();
    BringUpToDate();
  } while (!scene_->starting_.empty());
  if (!stepped_) Raise(Phase::Draw);
  TaskScheduler::Current().ResumeAtEndOfFrame();
  // Comes after the last tasks, so what was destroyed in this frame keeps its memory until they
  // have run.
  scene_->FreeDestroyed();
  Raise(Phase::AfterFrame);
}

void App::BringUpToDate(Shows shows) {
  // A handler of these phases may call this again; the inner call returns at once.
  if (std::exchange(updatingLayout_, true)) return;
  Guard("the first poses", [&] { beforeShowing_.Raise(shows); });
  Raise(Phase::Layout);
  Raise(Phase::Text);
  Raise(Phase::ScrollViews);
  updatingLayout_ = false;
}

void App::Raise(Phase phase) {
  Guard("a phase of the frame", [&] { At(phase).Raise(); });
}

void App::RunPosted() {
  for (const std::function<void()>& work : mailbox_->TakeAll()) Guard("work posted to the frame loop", work);
}

}  // namespace engine
