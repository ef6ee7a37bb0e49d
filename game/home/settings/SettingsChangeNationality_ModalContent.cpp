#include "game/home/settings/SettingsChangeNationality_ModalContent.h"

#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(SettingsChangeNationality_ModalContent, Modal, CloseEvent)

void SettingsChangeNationality_ModalContent::Open(OnCountry onCountry) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  modals->SetModal<SettingsChangeNationality_ModalContent>(ModalType::SETTINGS_CHANGENATIONALITY)->opener =
      std::move(onCountry);
  modals->Show();
}

void SettingsChangeNationality_ModalContent::SetNationality(const std::string& countryID) {
  ModalManager::Instance()->Hide();
  opener(countryID);
}

}  // namespace vexa
