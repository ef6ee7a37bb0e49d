#pragma once

#include <vector>

#include "engine/core/App.h"

namespace engine {

/// The app's components of one kind that have signed in, in the order in which they did.
template <class T>
class Roster {
 public:
  static void Add(T& member) { PerApp<Roster>().members_.push_back(&member); }
  static void Remove(T& member) { std::erase(PerApp<Roster>().members_, &member); }
  /// Those that were destroyed in this frame are still among them.
  static const std::vector<T*>& Members() { return PerApp<Roster>().members_; }

 private:
  std::vector<T*> members_;
};

}  // namespace engine
