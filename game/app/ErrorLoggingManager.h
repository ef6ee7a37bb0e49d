#pragma once

#include <string>

#include "engine/core/Log.h"
#include "game/app/Singleton.h"

namespace vexa {

/// Keeps an admin's errors and exceptions in a file on the device, the newest first.
class ErrorLoggingManager : public Singleton<ErrorLoggingManager> {
  COMPONENT(ErrorLoggingManager)

 public:
  std::string ReturnErrorFileContent() const;
  int ReturnErrorAmount() const;
  void ClearErrors();

 private:
  void Enable() override;
  void Disable() override;

  void OnLogEntry(const LogEntry& entry);
};

}  // namespace vexa
