#pragma once

#include "engine/core/Component.h"

namespace engine {

/// Layout settles all widths and then all heights. The values index a `Vec2`.
enum Dimension { Horizontal, Vertical };

/// The room that an object asks for along one dimension.
struct SizeWish {
  float minimum = 0;
  float preferred = 0;
  /// Its weight when spare room is shared out.
  float flexible = 0;

  /// What its `LayoutItem` says, and for the rest what its layout sources say. With neither, it likes the size it has.
  static SizeWish Of(Object& object, Dimension dimension);
};

/// The base of components that size their own object or place its children.
class LayoutController : public Component {
  COMPONENT(LayoutController)

 public:
  void FieldsChanged() override { Invalidate(); }

 protected:
  void Invalidate();
  /// The same for a change of size, unless that only echoes what the layout is setting.
  void InvalidateBySize();
  /// Sets an object's resolved width or height.
  static void Resize(Object& object, Dimension dimension, float size);

  void Enable() override { Invalidate(); }
  void Disable() override { Invalidate(); }
  void SizeChanged() override { InvalidateBySize(); }
  void ParentChanged() override { Invalidate(); }

 private:
  friend class LayoutQueue;

  bool stale_ = true;
  bool queued_ = false;
  bool arranging_ = false;
};

/// The first enabled `T` of an object, or null.
template <class T>
T* EnabledOn(const Object& object) {
  for (Component* component : object.ComponentPointers())
    if (T* found = ComponentAs<T>(component); found && component->IsEnabled()) return found;
  return nullptr;
}

}  // namespace engine
