#include "game/economy/TokenUtility.h"

#include "game/net/KeyTable.h"

namespace vexa {

namespace {

using TokenType = TokenUtility::TokenType;

constexpr KeyRow<TokenType> tokenTypes[] = {{"skin", TokenType::Skin},         {"youth", TokenType::Youth},
                                            {"ladder", TokenType::Ladder},     {"tacticcard", TokenType::TacticCard},
                                            {"training", TokenType::Training}, {"credits", TokenType::Credit},
                                            {"credit", TokenType::Credit}};

}  // namespace

TokenType TokenUtility::GetTokenTypeFromString(std::string_view text, TokenType fallback) {
  return MeaningOf(tokenTypes, text, fallback);
}

std::string TokenUtility::GetTokenTypeAsString(TokenType type) { return std::string(KeyOf(tokenTypes, type, "skin")); }

}  // namespace vexa
