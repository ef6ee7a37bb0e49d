#include "tests/engine/support/CheckedLog.h"

#include <gtest/gtest.h>

namespace engine {

CheckedLog::~CheckedLog() {
  for (const std::string& text : texts_) ADD_FAILURE() << "logged, and not taken by the test: " << text;
}

void CheckedLog::Listen() {
  Log::OnEntry().Add([this](const LogEntry& entry) {
    if (entry.level >= least_) texts_.push_back(entry.text);
  });
}

}  // namespace engine
