/*
 * Opens with the old name in its field and offers the field's text as the answer.
 */
#include "game/skins/older/SkinFilterName_Modal.h"

#include "engine/ui/InputField.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterName_Modal, FilterDialog, inputField, ClearName)

void SkinFilterName_Modal::Init(Answer callback, std::string oldName) {
  OnClickCallback = std::move(callback);
  inputField->SetText(std::move(oldName));
}

void SkinFilterName_Modal::ClearName() { inputField->SetText(""); }

// Sets `name` alone. After `ClearName` that is an empty string.
FilterDialog::Choice SkinFilterName_Modal::Chosen() const { return {.name = inputField->Text()}; }

}  // namespace vexa
