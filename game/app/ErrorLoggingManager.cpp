#include "game/app/ErrorLoggingManager.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "game/app/Config.h"
#include "game/net/content/CDNManager.h"
#include "game/ui/toolkit/DateTimeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ErrorLoggingManager, Component)

namespace {

constexpr std::string_view kErrorMark = "ERROR: ";
constexpr std::string_view kExceptionMark = "EXCEPTION: ";

std::string FilePath() { return CDNManager::GetCachePath("error_logs.txt"); }

std::string TextOfEntry(const LogEntry& entry) {
  const std::int64_t now = Clock::UnixSeconds();
  return Format("{0} \n{1}{2}\n{3}\n", DateTimeHelper::Write(now + Clock::LocalOffset(now), "%d-%m-%Y   %H:%M:%S"),
                entry.level == LogLevel::Error ? kErrorMark : kExceptionMark, entry.text, entry.stack);
}

}  // namespace

void ErrorLoggingManager::Enable() { Log::OnEntry().Add(this, &ErrorLoggingManager::OnLogEntry); }

void ErrorLoggingManager::Disable() { Log::OnEntry().Remove(this); }

void ErrorLoggingManager::OnLogEntry(const LogEntry& entry) {
  if (entry.level < LogLevel::Error || !Config::ADMIN()) return;
  try {
    const std::optional<std::string> older = Files::Read(FilePath());
    if (older || Files::IsMissing(FilePath())) Files::Write(FilePath(), TextOfEntry(entry) + older.value_or(""));
  } catch (const std::exception&) {
    // Only this entry is lost: the file is replaced as a whole or not at all.
  }
}

std::string ErrorLoggingManager::ReturnErrorFileContent() const { return Files::Read(FilePath()).value_or(""); }

int ErrorLoggingManager::ReturnErrorAmount() const {
  const std::string content = ReturnErrorFileContent();
  return static_cast<int>(std::ranges::count_if(Split(content, '\n'), [](std::string_view line) {
    return Contains(line, kErrorMark) || Contains(line, kExceptionMark);
  }));
}

void ErrorLoggingManager::ClearErrors() { Files::Delete(FilePath()); }

}  // namespace vexa
