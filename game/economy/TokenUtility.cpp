#include "game/economy/TokenUtility.h"

#include "game/net/KeyTable.h"

namespace vexa {

namespace {

using TokenType = TokenUtility::TokenType;

constexpr KeyRow<TokenType> kTokenTypes[] = {{"skin", TokenType::Skin},         {"youth", TokenType::Youth},
                                             {"ladder", TokenType::Ladder},     {"tacticcard", TokenType::TacticCard},
                                             {"training", TokenType::Training}, {"credits", TokenType::Credit},
                                             {"credit", TokenType::Credit}};

}  // namespace

TokenType TokenUtility::GetTokenTypeFromString(std::string_view text, TokenType fallback) {
  return MeaningOf(kTokenTypes, text, fallback);
}

std::string TokenUtility::GetTokenTypeAsString(TokenType type) { return std::string(KeyOf(kTokenTypes, type, "skin")); }

}  // namespace vexa
