/*
 * Posts a request, waits until the reply has been stored, and then shows the template filled from
 * it.
 */
#include "game/app/PreviewReply.h"

#include "game/net/APICallManager.h"

namespace vexa {

Task ShowWithReply(Preview& preview, std::string path, void (*fill)(Object& copy, const Json& data)) {
  // Shared by the reply's callback, the wait and the fill, as the fill may run after this task has
  // ended.
  const auto data = std::make_shared<SharedJson>();
  APICallManager::Instance()->Post(path, [data](const Json& reply) { *data = Share(Member(reply, "data")); });
  co_await Until([data] { return *data != nullptr; });
  preview.Show([data, fill](Object& copy) { fill(copy, **data); });
}

}  // namespace vexa
