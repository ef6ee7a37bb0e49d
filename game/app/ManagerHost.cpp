#include "game/app/ManagerHost.h"

#include "game/ui/framework/PageManager.h"

namespace vexa {

Ref<Object> ManagerHost() {
  return PageManager::IsInstantiated() ? &PageManager::Instance()->GetObject() : Object::Create("Manager");
}

}  // namespace vexa
