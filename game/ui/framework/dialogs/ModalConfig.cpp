#include "game/ui/framework/dialogs/ModalConfig.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "game/ui/framework/OlderGeneration.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

constexpr const char* kPlaceholder = "Scene/NotImplemented_Modal";

ModalConfig ModalConfig::FromTemplates() {
  ModalConfig config;
  Template::Survey<Modal>("Modals", [&](const std::string& path, const Modal& modal) {
    if (modal.modalType == ModalType::EMPTY) return Log::Error(path + " is missing a ModalType!");
    const ModalDefinition* other = config.GetModalDefinition(modal.modalType);
    if (other && IsOlderGeneration(path)) return;
    if (other && !IsOlderGeneration(other->loadPath))
      return Log::Error(path + " has the ModalType of " + other->loadPath);
    config.Serve(modal.modalType, path);
  });

  for (const ModalType type : MembersOf<ModalType>())
    if (type != ModalType::EMPTY) config.modals_.emplace(type, ModalDefinition{type, kPlaceholder});
  return config;
}

const ModalDefinition* ModalConfig::GetModalDefinition(ModalType modalType) const {
  const auto found = modals_.find(modalType);
  return found == modals_.end() ? nullptr : &found->second;
}

Ref<Template> ModalConfig::LoadModalPrefab(const ModalDefinition& definition) const {
  return Template::Load(definition.loadPath);
}

}  // namespace vexa
