/*
 * Wipes a request's reply, error and resend count, and tests its latest reply.
 */
#include "game/net/ApiRequest.h"

namespace vexa {

void ApiRequest::Reset() {
  count = 0;
  reply = {};
  response = {};
  code = 0;
  exception = {};
  error.clear();
}

bool ApiRequest::AttemptSucceeded() const { return !reply.Failed() && code != 0 && !reply.body.empty(); }

}  // namespace vexa
