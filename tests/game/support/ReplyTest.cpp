/*
 * Points the app at the test's own server and signs it in, then makes an API call with a callback
 * into one that waits for its reply.
 */
#include "tests/game/support/ReplyTest.h"

#include "engine/core/Json.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"
#include "game/net/APICallManager.h"

namespace vexa {

ReplyTest::ReplyTest() {
  Settings::Set("api-url", server.ApiUrl());
  DataManager::Instance().SetApiToken(kToken);
}

Json ReplyTest::Fetch(std::string path, server::Fields fields) {
  // Shared with the callback, which may outlive this call if the wait gives up.
  const auto data = std::make_shared<std::optional<Json>>();
  const Ref<APICallManager> client = APICallManager::Instance();
  client->Post(std::move(fields), std::move(path),
               {client.Get(), [data](const Json& reply) { *data = Member(reply, "data"); }});
  driver.WaitUntil([&] { return data->has_value(); });
  return data->value();
}

}  // namespace vexa
