/*
 * Passes waits and handle operations on to the scheduler; handles hold the state weakly, so they
 * don't keep a task alive.
 */
#include "engine/core/Task.h"

#include "engine/core/TaskScheduler.h"

namespace engine {

bool Wait::Begin(TaskState& task, std::coroutine_handle<> waiting) {
  return TaskScheduler::Current().BeginWait(task, waiting, *this);
}

bool TaskHandle::IsRunning() const {
  const std::shared_ptr<TaskState> task = state_.lock();
  return task && !task->ended;
}

void TaskHandle::Stop() const {
  if (IsRunning()) TaskScheduler::End(state_.lock());
}

void TaskHandle::Pause() const { TaskScheduler::SetPaused(*this, true); }
void TaskHandle::Resume() const { TaskScheduler::SetPaused(*this, false); }

bool TaskHandle::await_suspend(std::coroutine_handle<Task::promise_type> waiting) const {
  TaskState& waiter = *waiting.promise().state;
  // Lets End stop the awaited task along with this one; Execute clears it when the waiter resumes.
  waiter.awaited = *this;
  return Until([awaited = *this] { return !awaited.IsRunning(); }).Begin(waiter, waiting);
}

}  // namespace engine
