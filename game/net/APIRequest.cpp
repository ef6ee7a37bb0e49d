/*
 * Clears what earlier attempts left in a request and judges the last attempt's result.
 */
#include "game/net/APIRequest.h"

namespace vexa {

void APIRequest::Reset() {
  count = 0;
  reply = {};
  response = {};
  code = 0;
  exception = {};
  error.clear();
}

bool APIRequest::AttemptSucceeded() const { return !reply.Failed() && code != 0 && !reply.body.empty(); }

}  // namespace vexa
