#pragma once

#include <string>

namespace vexa {

/// The language that the account speaks. A choice holds on this device until the server has answered it.
class AccountLanguage {
 public:
  /// By its code, as "de-DE". The texts are the caller's to change.
  static void Choose(const std::string& code);
  /// After a login: speaks `code`, which the server told, or a choice that it hasn't answered, and posts that again.
  static void Adopt(const std::string& code);
  /// Speaks the account's language, unless one was chosen in this run. Tells whether that changed the texts.
  static bool Follow(const std::string& code);
};

}  // namespace vexa
