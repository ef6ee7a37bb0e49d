#include "engine/core/Ref.h"

#include <stdexcept>

#include "engine/core/App.h"
#include "engine/core/Scene.h"

namespace engine {

void Anchor::Abandon() {
  if (!entity) return delete this;
  // A reference that the destructor makes and drops must not free the entity a second time.
  ownedByReferences = false;
  delete entity;
}

Entity::~Entity() {
  anchor_->entity = nullptr;
  anchor_->destroyed = true;
  if (anchor_->references == 0) delete anchor_;
}

void ThrowEmptyReference(const std::type_info& pointerType, bool wasSet) {
  std::string name = TypeName(pointerType);
  name.pop_back();  // the pointer's star
  throw std::logic_error("A reference to " + name + (wasSet ? " was used after its target had gone" : " is empty"));
}

void Resource::Destroy() {
  if (IsDestroyed()) return;
  MarkDestroyed();
  if (App::IsRunning()) Scene::Current().destroyed_.emplace_back(this);
}

}  // namespace engine
