#pragma once

#include "game/net/DataAccessObject.h"

namespace vexa {

/// The stock of one kind of token, which refills over time. Times are seconds from the reply.
struct TokenStatsDTO : DataTransferObject {
  int tokens = 0;
  int max_tokens = 0;
  std::int64_t next_token_in = 0;
  std::int64_t next_token_in_max = 0;
  std::optional<std::int64_t> next_roll_in;
};
DESCRIBE(TokenStatsDTO, tokens, max_tokens, next_token_in, next_token_in_max, next_roll_in)

class TokenStatsDAO : public DataAccessObject<TokenStatsDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int tokens() const { return dto->tokens; }
  int maxTokens() const { return dto->max_tokens; }
  bool isTokensAvailable() const { return dto->tokens > 0; }

  /// 0 when none is on its way.
  std::int64_t nextTokenIn() const { return dto->next_token_in; }
  /// The length of one refill.
  std::int64_t nextTokenInMax() const { return dto->next_token_in_max; }
  bool isNextTokenAvailable() const { return dto->next_token_in == 0; }

  /// Until the next youth spin.
  std::int64_t nextRollIn() const { return dto->next_roll_in.value_or(0); }
  /// Whether there is a spin to count down to.
  bool nextRollAvailable() const { return nextRollIn() > 0; }
};

}  // namespace vexa
