/*
 * Runs coroutines in steps across frames. Start executes a task up to its first wait; BeginWait
 * queues it for the frame or for its end, and Serve resumes it when due. End detaches a task from
 * its object and frees its coroutine, but puts off the freeing while the task is executing.
 */
#include "engine/core/TaskScheduler.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

using Coroutine = std::coroutine_handle<Task::promise_type>;

double TimeFor(const Wait& wait) { return wait.what == Wait::For::RealTime ? Clock::RealTime() : Clock::GameTime(); }

bool HasLostItsComponent(const TaskState& task) {
  // Walks from the innermost waiting coroutine out to the root: if any of them has lost its
  // component, the whole task counts as orphaned. WasSet tells a lost component from a coroutine
  // that never had one.
  for (auto step = Coroutine::from_address(task.waiting.address()); step; step = step.promise().caller)
    if (step.promise().self.WasSet() && !step.promise().self) return true;
  return false;
}

void EndIfOrphaned(const std::shared_ptr<TaskState>& task) {
  if (!task->ended && HasLostItsComponent(*task)) TaskScheduler::End(task);
}

}  // namespace

TaskScheduler& TaskScheduler::Current() { return PerApp<TaskScheduler>(); }

TaskHandle TaskScheduler::Start(Object& object, Task task) {
  if (!object.IsActiveInTree() || !task.coroutine_) return {};

  const auto state = std::make_shared<TaskState>();
  task.coroutine_.promise().state = state.get();
  state->object = &object;
  // The handle must be copied before the next line, which moves the coroutine out of task and
  // leaves it empty.
  state->waiting = task.coroutine_;
  state->root = std::move(task);
  object.tasks_.push_back(state);
  Execute(state);
  return TaskHandle(state);
}

void TaskScheduler::Execute(std::shared_ptr<TaskState> task) {
  task->awaited = {};
  // While this is set, End only marks and detaches the task, since destroying a coroutine that is
  // running would be undefined. The End call below then frees it.
  task->executing = true;
  task->waiting.resume();
  task->executing = false;

  const Coroutine root = task->root.coroutine_;
  if (root.promise().failure) Log::Exception(root.promise().failure, "a task of " + task->object->Path());
  if (root.done() || task->ended) End(task);
}

void TaskScheduler::End(std::shared_ptr<TaskState> task) {
  // Marking it first also stops the recursion when two tasks wait for each other: the Stop that
  // comes back finds this one no longer running.
  if (!std::exchange(task->ended, true)) std::erase(task->object->tasks_, task);
  if (task->executing) return;
  std::exchange(task->awaited, {}).Stop();
  task->wait = {};
  task->root = {};
}

void TaskScheduler::SetPaused(const TaskHandle& handle, bool paused) {
  const std::shared_ptr<TaskState> task = handle.state_.lock();
  // A repeated call must change nothing. With a due time of 12, pausing at 10 leaves 2 seconds;
  // pausing again at 11 would cut that to 1.
  if (!task || task->ended || std::exchange(task->paused, paused) == paused) return;
  if (paused)
    task->wait.seconds = task->dueTime - TimeFor(task->wait);
  else
    task->dueTime = TimeFor(task->wait) + task->wait.seconds;
}

// True suspends the coroutine and false lets it go on at once. An ended task is suspended, so that
// control returns to Execute, which frees it.
bool TaskScheduler::BeginWait(TaskState& task, std::coroutine_handle<> waiting, Wait wait) {
  if (task.ended) return true;
  if (wait.what == Wait::For::Condition && !task.paused && wait.condition()) return task.ended;

  const bool forEndOfFrame = wait.what == Wait::For::EndOfFrame;
  task.waiting = waiting;
  // A wait begun in frame 10 is due in frame 11 at the earliest, but one for the end of the frame
  // can still be served in frame 10.
  task.firstFrame = forEndOfFrame ? Clock::Frame() : Clock::Frame() + 1;
  task.dueTime = TimeFor(wait) + wait.seconds;
  task.wait = std::move(wait);
  (forEndOfFrame ? atEndOfFrame_ : duringFrame_).push_back(task.shared_from_this());
  return true;
}

bool TaskScheduler::IsDue(const std::shared_ptr<TaskState>& task) {
  if (task->ended || task->paused || Clock::Frame() < task->firstFrame) return false;
  if (task->wait.what != Wait::For::Condition) return TimeFor(task->wait) + Clock::kTolerance >= task->dueTime;

  bool holds = false;
  // The condition may stop its own task, which must not free it while it runs.
  task->executing = true;
  const bool answered = Guard([&] { return "the condition of a task of " + task->object->Path(); },
                              [&] { holds = task->wait.condition(); });
  task->executing = false;
  // A task stopped by its own condition was only marked while executing was set; this second call
  // frees it.
  if (!answered || task->ended) End(task);
  return holds && !task->ended;
}

void TaskScheduler::Serve(Queue& queue) {
  // Those that begin to wait meanwhile are appended, and have their turn in the next frame.
  const size_t count = queue.size();
  for (size_t index = 0; index < count; ++index) {
    const std::shared_ptr<TaskState> task = queue[index];
    EndIfOrphaned(task);
    if (!IsDue(task)) continue;
    // The slot is emptied first because the task may queue itself again: with A due in [A, B], the
    // queue becomes [null, B, A] and then [B, A].
    queue[index] = nullptr;
    Execute(task);
  }
  std::erase_if(queue, [](const std::shared_ptr<TaskState>& task) { return !task || task->ended; });
}

// Ended tasks stay in their queues until the next Serve removes them.
void TaskScheduler::EndOrphans() {
  for (const Queue* queue : {&duringFrame_, &atEndOfFrame_})
    for (size_t index = 0; index < queue->size(); ++index) EndIfOrphaned((*queue)[index]);
}

void TaskScheduler::ResumeDue() { Serve(duringFrame_); }
void TaskScheduler::ResumeAtEndOfFrame() { Serve(atEndOfFrame_); }

}  // namespace engine
