/*
 * Keeps the bindings and listeners of an event and calls them. `RaiseAll` works on copies of both
 * lists, so a listener may change or free the event while it runs; the `removed` flag, shared
 * through the listener pointers, tells the running raise what has been taken out meanwhile.
 * Listeners of destroyed owners are dropped when the next one is added.
 */
#include "engine/core/Event.h"

#include <algorithm>

#include "engine/core/Component.h"

namespace engine {

EventBase& EventBase::operator=(const EventBase& other) {
  // The listeners of the event assigned to stay.
  bindings_ = other.bindings_;
  return *this;
}

ListenerId EventBase::AddListener(std::shared_ptr<Listener> listener) {
  // One counter serves all events, so an id from another event matches nothing here.
  static ListenerId lastId = 0;
  RemoveWhere([](const Listener& old) { return old.Origin().IsOrphaned(); });
  listener->id = ++lastId;
  listeners_.push_back(std::move(listener));
  return lastId;
}

void EventBase::Remove(ListenerId id) {
  RemoveWhere([&](const Listener& listener) { return listener.id == id; });
}

void EventBase::Remove(const Entity* owner) {
  RemoveWhere([&](const Listener& listener) { return listener.Origin().BelongsTo(owner); });
}

void EventBase::RemoveAll() {
  RemoveWhere([](const Listener&) { return true; });
}

void EventBase::RemoveWhere(FunctionRef<bool(const Listener&)> matches) {
  // The assignment both selects and marks: a raise that is under way holds its own pointer to the
  // listener and skips it by this flag.
  std::erase_if(listeners_,
                [&](const std::shared_ptr<Listener>& listener) { return listener->removed = matches(*listener); });
}

int EventBase::Count() const {
  return std::ranges::count_if(bindings_, [](const Binding& binding) { return bool(binding.target); }) +
         std::ranges::count_if(listeners_, [](const auto& listener) { return !listener->Origin().IsOrphaned(); });
}

void EventBase::RaiseAll(const void* firstArgument, FunctionRef<void(Listener&)> call) const {
  // Copies, because a listener may change the event or even free it.
  const std::vector<Binding> bindings = bindings_;
  const std::vector<std::shared_ptr<Listener>> listeners = listeners_;

  std::exception_ptr firstFailure;
  const auto attempt = [&](auto&& step) {
    try {
      step();
    } catch (...) {
      // Later failures are dropped; the remaining steps still run.
      if (!firstFailure) firstFailure = std::current_exception();
    }
  };
  for (const Binding& binding : bindings)
    if (binding.target)
      attempt(
          [&] { binding.method->call(*binding.target, binding.argument ? binding.argument.get() : firstArgument); });
  for (const std::shared_ptr<Listener>& listener : listeners)
    if (!listener->removed) attempt([&] { call(*listener); });
  if (firstFailure) std::rethrow_exception(firstFailure);
}

}  // namespace engine
