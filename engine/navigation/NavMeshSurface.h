#pragma once

#include "engine/core/Component.h"
#include "engine/navigation/NavMesh.h"

namespace engine {

/// Lays a baked ground where its object stands. Agents walk on the one that was enabled last.
class NavMeshSurface : public Component {
  COMPONENT(NavMeshSurface)

 public:
  /// None when there is none.
  static Ref<NavMeshSurface> Current();

  const NavMesh& Ground() const { return *ground_; }

 private:
  void Enable() override;
  void Disable() override;

  Needed<NavMesh> ground_;
};

}  // namespace engine
