#pragma once

#include <memory>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Task.h"

namespace engine {

/// A started task. Its object owns it.
struct TaskState : std::enable_shared_from_this<TaskState> {
  Ref<Object> object;
  Task root;
  /// The coroutine that waits: the root, or one that it awaits.
  std::coroutine_handle<> waiting;
  Wait wait;
  std::int64_t firstFrame = 0;
  double dueTime = 0;
  TaskHandle awaited;
  bool executing = false;
  bool paused = false;
  bool ended = false;
};

/// Starts tasks, resumes those that are due in the order in which they began to wait, and ends them.
class TaskScheduler {
 public:
  static TaskScheduler& Current();

  static TaskHandle Start(Object& object, Task task);
  static void End(std::shared_ptr<TaskState> task);
  static void SetPaused(const TaskHandle& handle, bool paused);

  /// Tells whether the task must suspend.
  bool BeginWait(TaskState& task, std::coroutine_handle<> waiting, Wait wait);
  void ResumeDue();
  void ResumeAtEndOfFrame();
  /// Ends those that lost a component they run in, while their locals can still reach it.
  void EndOrphans();

 private:
  using Queue = std::vector<std::shared_ptr<TaskState>>;

  static void Execute(std::shared_ptr<TaskState> task);
  static bool IsDue(const std::shared_ptr<TaskState>& task);
  static void Serve(Queue& queue);

  Queue duringFrame_;
  Queue atEndOfFrame_;
};

}  // namespace engine
