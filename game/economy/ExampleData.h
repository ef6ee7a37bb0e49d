#pragma once

#include "engine/core/Json.h"
#include "game/app/Preview.h"
#include "game/economy/lists/FilterDialog.h"
#include "game/net/APICallManager.h"

namespace vexa {

/// For `./play --show`: waits for the server, and leaves the reply's "data" in `data`.
inline Task AskForExample(Preview& preview, std::string path, WebFields fields, SharedJson& data) {
  APICallManager::Instance()->Post(fields, path,
                                   {&preview, [&](const Json& reply) { data = Share(Member(reply, "data")); }});
  co_await Until([&] { return bool(data); });
}

/// An example that is filled from the "data" of one path.
template <const char* const& path, void (*fill)(Object& shown, const Json& data)>
Task ExampleFrom(Preview& preview) {
  SharedJson data;
  co_await AskForExample(preview, path, {}, data);
  preview.Show([data](Object& shown) { fill(shown, *data); });
}

/// For a filter's dialog that has no list behind it.
inline FilterDialog::Answer ClosingAnswer(const Object& dialog) {
  return [modal = dialog.Get<Modal>()](const FilterDialog::Choice&) { modal->Close(); };
}

}  // namespace vexa
