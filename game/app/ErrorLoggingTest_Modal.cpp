#include "game/app/ErrorLoggingTest_Modal.h"

#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/app/ErrorLoggingManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(ErrorLoggingTest_Modal, Modal, errorText, errorAmount, clearButton)

void ErrorLoggingTest_Modal::Start() {
  clearButton->SetupWithoutTextChanges({this, &ErrorLoggingTest_Modal::Clear});
  Fill();
}

void ErrorLoggingTest_Modal::Clear() {
  ErrorLoggingManager::Instance()->ClearErrors();
  Fill();
}

void ErrorLoggingTest_Modal::Fill() {
  const Ref<ErrorLoggingManager> errors = ErrorLoggingManager::Instance();
  const std::string content = errors->ReturnErrorFileContent();
  errorText->SetPlainText(content.empty() ? "No Errors found" : content);
  errorAmount->SetText(Format("Amount: {0}", errors->ReturnErrorAmount()));
}

}  // namespace vexa
