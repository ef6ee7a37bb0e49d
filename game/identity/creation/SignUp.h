#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/platform/WebRequest.h"
#include "game/net/APIRequest.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

// What the two pages that found a team have in common.

namespace vexa {

/// What the server suggests to a new player. Any of it may be missing.
struct TeamProposal {
  static constexpr const char* kPath = "public/get-random-team-info";

  std::optional<std::string> country, name;
  /// An illustration, counted from 1.
  std::optional<int> logo_id;
  SharedJson languages;
};
DESCRIBE(TeamProposal, country, name, logo_id, languages)

class SignUp {
 public:
  using Language = LocalizeHelper::Language;

  static constexpr const char* kChangeKitPath = "settings/set-logo-shirt";

  /// The session's language, else the one on screen, else English; it becomes the session's.
  static std::optional<Language> ChooseLanguage(const std::vector<Language>& offered);
  /// With the logo studio's working record, and the shirt on the device if there is one.
  static WebFields FieldsFor(std::string teamName, std::string country);
  /// Posts the own team's new name, logo or shirt. With the answer the pictures that show the old one are forgotten,
  /// also when its page has gone.
  static void ChangeKit(const char* path, WebFields change, APIRequest::SuccessCallback onReply);
};

}  // namespace vexa
