#pragma once

#include "game/Engine.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Label;
}

namespace vexa {

class MainButton;

/// For developers: reads and clears the error log file.
class ErrorLoggingTest_Modal : public Modal {
  COMPONENT(ErrorLoggingTest_Modal)

 private:
  void Start() override;

  void Clear();
  void Fill();

  Needed<Label> errorText, errorAmount;
  Needed<MainButton> clearButton;
};

}  // namespace vexa
