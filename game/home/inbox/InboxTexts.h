#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "game/ui/framework/PageState.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

/// What a staff message and its buttons say.
class InboxTexts {
 public:
  /// A staff text with its placeholders filled, for a label that reads tags. Those in the values show as typed.
  static std::string Fill(std::string text, const std::optional<LocalizeHelper::TextReplace>& values);
  /// Makes icon and money of every "[type=250]".
  static std::string ReplaceAmount(std::string_view text, std::string_view type, int sprite);

  /// By its exact name or its number; EMPTY for what names no page.
  static PageState PageOf(std::string_view page);
  /// A page button's label, without tags.
  static std::string PageNameTranslate(std::string_view page, std::string_view slide);
};

}  // namespace vexa
