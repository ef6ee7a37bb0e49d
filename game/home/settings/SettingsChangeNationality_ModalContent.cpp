#include "game/home/settings/SettingsChangeNationality_ModalContent.h"

#include <utility>

#include "game/ui/framework/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(SettingsChangeNationality_ModalContent, Modal, CloseEvent)

void SettingsChangeNationality_ModalContent::Open(OnCountry onCountry) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  modals->SetModal<SettingsChangeNationality_ModalContent>(ModalType::SETTINGS_CHANGENATIONALITY)->opener =
      std::move(onCountry);
  modals->Show();
}

void SettingsChangeNationality_ModalContent::SetNationality(const std::string& countryID) {
  // While it still fades in, a request to fade out would be ignored.
  const Ref<ModalManager> modals = ModalManager::Instance();
  modals->ModalIsVisible() ? modals->Hide() : modals->HideInstantly();
  std::exchange(opener, {})(countryID);
}

}  // namespace vexa
