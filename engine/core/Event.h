#pragma once

#include <memory>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Reflection.h"

namespace engine {

struct Method;

using ListenerId = std::int64_t;

/// A listener that a template wrote: `onClick="Page.Select 2"`.
struct Binding {
  Ref<Component> target;
  const Method* method = nullptr;
  /// Made by the method's parameter type. Without one, a method with a parameter gets the event's first argument.
  std::shared_ptr<void> argument;
};

/// What all events share, whatever they carry.
class EventBase {
 public:
  EventBase() = default;
  /// A copy has the template's bindings, but none of the listeners that code added.
  EventBase(const EventBase& other) : bindings_(other.bindings_) {}
  EventBase& operator=(const EventBase& other);
  ~EventBase() { RemoveAll(); }

  void Remove(ListenerId id);
  /// Removes every listener of this owner.
  void Remove(const Entity* owner);
  /// Removes what code added; the template's bindings stay.
  void RemoveAll();
  /// Listeners and bindings whose owner lives.
  int Count() const;

  std::vector<Binding>& Bindings() { return bindings_; }

 protected:
  struct Listener {
    virtual ~Listener() = default;
    virtual const CallbackOrigin& Origin() const = 0;

    ListenerId id = 0;
    bool removed = false;
  };

  ListenerId AddListener(std::shared_ptr<Listener> listener);
  bool IsSilent() const { return listeners_.empty() && bindings_.empty(); }
  void RaiseAll(const void* firstArgument, FunctionRef<void(Listener&)> call) const;

 private:
  void RemoveWhere(FunctionRef<bool(const Listener&)> matches);

  std::vector<Binding> bindings_;
  std::vector<std::shared_ptr<Listener>> listeners_;
};

/// Tells many listeners, and loses one with its owner.
template <class... Arguments>
class Event : public EventBase {
 public:
  using Handler = Callback<void(const Arguments&...)>;

  ListenerId Add(Handler handler) { return AddListener(std::make_shared<Holder>(std::move(handler))); }
  /// `Add(this, &Page::OnChanged)` or `Add(this, [this](int value) { … })`.
  template <class Owner, class Function>
  ListenerId Add(Owner* owner, Function function, std::source_location place = std::source_location::current()) {
    return Add(Handler(owner, std::move(function), place));
  }

  /// Calls the bindings, then, in order, those who listened when it began and still do, even if one fails. The first
  /// failure then goes to the caller.
  void Raise(const Arguments&... arguments) const {
    if (IsSilent()) return;
    const void* addresses[] = {&arguments..., nullptr};
    RaiseAll(addresses[0], [&](Listener& listener) { static_cast<Holder&>(listener).handler(arguments...); });
  }

  /// For reflection: the type that a binding without a fixed argument receives, or null.
  static constexpr auto ArgumentType() -> const Type& (*)() {
    if constexpr (sizeof...(Arguments) == 1 && (Bindable<Arguments> && ...))
      return &TypeOf<Arguments...>;
    else
      return nullptr;
  }

 private:
  template <class T>
  static constexpr bool Bindable = std::same_as<T, bool> || std::same_as<T, int> || std::same_as<T, float> ||
                                   std::same_as<T, std::string> || std::same_as<T, Vec2> || NamedEnum<T>;

  struct Holder : Listener {
    explicit Holder(Handler handler) : handler(std::move(handler)) {}
    const CallbackOrigin& Origin() const override { return handler; }

    Handler handler;
  };
};

}  // namespace engine
