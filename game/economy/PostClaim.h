#pragma once

#include "game/net/APIRequest.h"

namespace vexa {

/// Posts a claim, whose reward is booked as soon as the server gets it. If its page has gone by the time of the reply,
/// the "reward" is shown wherever the player is.
void PostClaim(WebFields fields, std::string path, APIRequest::SuccessCallback onReply,
               APIRequest::FailCallback onFail = {});

}  // namespace vexa
