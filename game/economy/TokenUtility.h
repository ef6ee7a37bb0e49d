#pragma once

#include "game/Engine.h"

namespace vexa {

/// The kinds of tokens and their words on the wire.
class TokenUtility {
 public:
  MEMBER_ENUM(TokenType, Skin, Youth, Ladder, TacticCard, Training, Credit);

  static TokenType GetTokenTypeFromString(std::string_view text, TokenType fallback);
  static std::string GetTokenTypeAsString(TokenType type);
};

}  // namespace vexa
