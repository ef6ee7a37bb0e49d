#pragma once

#include <exception>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Web.h"
#include "game/Engine.h"

namespace vexa {

/// One call of the API, through all its attempts. The client and the error pop-up share it.
struct APIRequest {
  MEMBER_ENUM(Method, POST, GET, PUT, DELETE);
  /// A setting may be done twice, a deed may not. On what is plain nothing else depends.
  enum class Kind { Plain, Setting, Deed };
  /// Gets the whole reply, whose payload is under "data". What it throws becomes a SUCCESS_ERROR.
  using SuccessCallback = Callback<void(const Json& reply)>;
  using FailCallback = Callback<void(const std::string& error)>;

  /// Readies it for a new send, with all its resends.
  void Reset();
  /// Whether the last attempt brought a good status and a body.
  bool AttemptSucceeded() const;

  /// Names it to the server. One that heeds this does it once, however often it is sent. `Reset` leaves this alone.
  std::string id = DeviceInfo::NewGuid();
  /// Only the body decides how it travels: a form as POST, JSON as PUT.
  Method method = Method::POST;
  /// The path below the API's address.
  std::string apiFunction;
  /// The body, with the framing fields: `json` where that is set, else `form`.
  SharedJson json;
  WebFields form;
  /// Its failures go unnoticed: no pop-up, and no `OnFail`.
  bool silent = false;
  Kind kind = Kind::Plain;
  /// Resends so far.
  int count = 0;
  /// When its caller or the player sent it, in game time; the resends after a failure don't count.
  double sentAt = 0;
  SuccessCallback OnSuccess;
  FailCallback OnFail;
  /// It must not be sent again: the server has answered it readably, or a newer one has taken its place. `Reset` leaves
  /// this alone.
  bool settled = false;
  /// It is sent once these are settled, or nobody is left who might send them again.
  std::vector<std::weak_ptr<APIRequest>> after;
  /// The last request that its `OnSuccess` sent, silent ones aside.
  std::shared_ptr<APIRequest> followUp;

  // The last attempt.
  std::string url;
  WebCall call;
  /// When it went out, in game time: that is later than `sentAt` if it had to wait for others. None before the first.
  std::optional<double> attemptedAt;
  /// Counts the sends, so that an attempt can tell that a newer one has taken its place.
  int sends = 0;
  WebReply reply;
  SharedJson response;
  /// The HTTP status; 0 when no reply came.
  int code = 0;
  /// Why the reply couldn't be read or used.
  std::exception_ptr exception;
  /// Of the last attempt that failed.
  std::string error;
};

}  // namespace vexa
