#pragma once

#include "engine/core/App.h"
#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The base of a component that the running app has one of. The first to wake becomes the instance; a later one
/// destroys itself.
///
///     class SoundManager : public Singleton<SoundManager> {
///       COMPONENT(SoundManager)
///       void WakeAsInstance() override;
///     };
///     DESCRIBE_COMPONENT(SoundManager, Component, music)
template <class T>
class Singleton : public Component {
 public:
  /// None before it has woken and after it is destroyed.
  static Ref<T> Instance() { return PerApp<Slot>().instance; }
  static bool IsInstantiated() { return bool(PerApp<Slot>().instance); }

 protected:
  /// Takes the place of `Wake`, and runs only on the one that has just become the instance.
  virtual void WakeAsInstance() {}
  /// How a later one goes away.
  virtual void WakeAsSurplus() { Destroy(); }

 private:
  struct Slot {
    Ref<T> instance;
  };

  void Wake() final {
    if (IsInstantiated()) return WakeAsSurplus();
    PerApp<Slot>().instance = static_cast<T*>(this);
    WakeAsInstance();
  }
};

}  // namespace vexa
