#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// `APICallManager::Request`, declared outside that class so that it can be named here.
struct APIRequest;

/// The one pop-up that tells the player of a failure, above pages, dialogs and the load screen. It is reached through
/// `PageManager::errorMessageManager`.
class ErrorMessageManager : public Component {
  COMPONENT(ErrorMessageManager)

 public:
  /// General and CALL_ERROR offer to send their request again; PageLoad offers the latest request, and Home; the other
  /// two can't be closed.
  MEMBER_ENUM(ErrorType, General = 0, PageLoad = 1, VersionDeprecated = 2, CALL_ERROR = 3, Maintenance = 5);

  /// `errorMsg` is already translated. The request is reset at once. `exception` can be unfolded below the message.
  void PopError(const std::string& errorMsg, std::shared_ptr<APIRequest> request = nullptr,
                ErrorType errorType = ErrorType::General, const std::string& exception = "");
  bool IsVisible() const;
  void CloseError();
};

}  // namespace vexa
