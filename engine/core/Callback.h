#pragma once

#include <functional>
#include <memory>
#include <source_location>
#include <string>

#include "engine/core/Ref.h"

namespace engine {

/// Whom a callback belongs to and where it was written.
class CallbackOrigin {
 public:
  /// Whether it had an owner that has been destroyed since.
  bool IsOrphaned() const { return owner_.WasSet() && !owner_; }
  bool BelongsTo(const Entity* owner) const { return owner_.WasSet() && address_ == owner; }
  /// The owner's class, or the empty text without one.
  std::string OwnerName() const;
  /// The function in which the callback was made, with its file and line.
  std::string Name() const;

 protected:
  CallbackOrigin() = default;
  CallbackOrigin(const Entity* owner, std::source_location place) : owner_(owner), address_(owner), place_(place) {}

 private:
  Ref<const Entity> owner_;
  const Entity* address_ = nullptr;
  std::source_location place_;
};

template <class Signature = void()>
class Callback;

/// A function with a weak owner: `{this, &Page::OnData}`, `{this, [this] { … }}`, or a bare lambda that always runs.
/// Calling one that is empty or whose owner is destroyed does nothing; a failure passes to the caller.
/// Copies share the one function, and so what a mutable lambda keeps.
template <class Result, class... Arguments>
class Callback<Result(Arguments...)> : public CallbackOrigin {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class Function>
    requires(!std::derived_from<Function, Callback> && std::is_invocable_r_v<Result, Function&, Arguments...>)
  Callback(Function function, std::source_location place = std::source_location::current())
      : CallbackOrigin(nullptr, place), function_(Share(std::move(function))) {}

  template <class Function>
    requires(!std::is_member_pointer_v<Function> && std::is_invocable_r_v<Result, Function&, Arguments...>)
  Callback(const Entity* owner, Function function, std::source_location place = std::source_location::current())
      : CallbackOrigin(owner, place), function_(Share(std::move(function))) {}

  template <class Owner, class Method>
    requires std::is_member_function_pointer_v<Method>
  Callback(Owner* owner, Method method, std::source_location place = std::source_location::current())
      : CallbackOrigin(owner, place), function_(Share([owner, method](Arguments... arguments) -> Result {
          return (owner->*method)(std::forward<Arguments>(arguments)...);
        })) {}

  /// Whether a function was given, even one whose owner is gone.
  explicit operator bool() const { return bool(function_); }

  Result operator()(Arguments... arguments) const {
    if (!function_ || IsOrphaned()) return Result();
    // The function may replace the very callback that holds it.
    const auto running = function_;
    return (*running)(std::forward<Arguments>(arguments)...);
  }

 private:
  using Stored = std::function<Result(Arguments...)>;

  static std::shared_ptr<const Stored> Share(Stored function) {
    return function ? std::make_shared<const Stored>(std::move(function)) : nullptr;
  }

  std::shared_ptr<const Stored> function_;
};

}  // namespace engine
