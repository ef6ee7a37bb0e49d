#pragma once

#include <string>

#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

/// The country picker. It changes nothing itself: its opener gets the code, and talks to the server.
class SettingsChangeNationality_ModalContent : public Modal {
  COMPONENT(SettingsChangeNationality_ModalContent)

 public:
  using OnCountry = Callback<void(const std::string& countryID)>;

  /// Shows it. `onCountry` runs as the dialog begins to fade; closed without a choice, it tells nobody.
  static void Open(OnCountry onCountry);

  void SetNationality(const std::string& countryID);
  /// Closes it at once, without a fade.
  void CloseEvent() { GetObject().Destroy(); }

 private:
  OnCountry opener;
};

}  // namespace vexa
