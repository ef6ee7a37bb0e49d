#pragma once

#include <map>
#include <string>

#include "game/ui/framework/dialogs/ModalType.h"

namespace engine {
class Template;
}

namespace vexa {

struct ModalDefinition {
  ModalType modalType = ModalType::EMPTY;
  /// Of its template, under assets/.
  std::string loadPath;
};

/// Which template builds which dialog, as the templates themselves say.
class ModalConfig {
 public:
  /// Reads the dialog component of every template below Modals/. A type that has none gets the placeholder dialog.
  static ModalConfig FromTemplates();

  /// Null for EMPTY and for a number that names no dialog.
  const ModalDefinition* GetModalDefinition(ModalType modalType) const;
  /// None when the template is broken.
  Ref<Template> LoadModalPrefab(const ModalDefinition& definition) const;
  /// Lets this template serve a type, in place of any other.
  void Serve(ModalType modalType, const std::string& path) { modals_[modalType] = {modalType, path}; }

 private:
  std::map<ModalType, ModalDefinition> modals_;
};

}  // namespace vexa
