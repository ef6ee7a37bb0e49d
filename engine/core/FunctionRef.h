#pragma once

#include <concepts>
#include <type_traits>
#include <utility>

namespace engine {

template <class Signature>
class FunctionRef;

/// A function lent to a call for as long as the call lasts. It owns nothing: never keep one.
template <class Result, class... Arguments>
class FunctionRef<Result(Arguments...)> {
 public:
  template <class Function>
    requires(!std::same_as<std::remove_cvref_t<Function>, FunctionRef> && std::invocable<Function&, Arguments...>)
  FunctionRef(Function&& function)
      : function_(const_cast<void*>(static_cast<const void*>(&function))),
        call_([](void* lent, Arguments... arguments) -> Result {
          return (*static_cast<std::remove_reference_t<Function>*>(lent))(std::forward<Arguments>(arguments)...);
        }) {}

  Result operator()(Arguments... arguments) const { return call_(function_, std::forward<Arguments>(arguments)...); }

 private:
  void* function_;
  Result (*call_)(void*, Arguments...);
};

}  // namespace engine
