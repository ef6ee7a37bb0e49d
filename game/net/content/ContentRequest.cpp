/*
 * Gathers what callers want made of one download and hands them the result. Copies of a request
 * share one `State`, so the chaining methods can be const and return a copy: a handler added
 * through one copy is seen by the others. The lists wait until `CallOnSuccess` or `CallOnFail`
 * runs them. `CallOnSuccess` goes through `Deliver` and turns a false result or an exception into
 * calls of the fail handlers. Running the lists doesn't empty them.
 */
#include "game/net/content/ContentRequest.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/ui/Image.h"
#include "game/net/content/CDNManager.h"

namespace vexa {
namespace {

constexpr int kStatusOk = 200;

// Takes the list by value, so a handler may add another to the same request while the loop runs:
// the new one lands in `State` and isn't part of this round. An exception ends the loop, and the
// handlers behind it are skipped.
template <class Handler>
void CallEach(std::vector<Handler> handlers, const auto&... arguments) {
  for (const Handler& handler : handlers) handler(arguments...);
}

}  // namespace

struct ContentRequest::State {
  Ref<Image> _image;
  std::vector<Callback<>> _onSuccess;
  std::vector<Callback<void(std::string_view)>> _onSuccessBytes;
  std::vector<Callback<void(const std::string&)>> _onSuccessString;
  std::vector<Callback<void(const Ref<Texture>&)>> _onSuccessTexture;
  std::vector<Callback<void(const Ref<Sprite>&)>> _onSuccessSprite;
  std::vector<Callback<void(const std::string&, std::int64_t)>> _onFail;
};

ContentRequest::ContentRequest() : state(std::make_shared<State>()) {}

ContentRequest ContentRequest::SetImageSprite(Ref<Image> image) const {
  state->_image = std::move(image);
  return *this;
}

ContentRequest ContentRequest::OnSuccess(Callback<> handler) const {
  state->_onSuccess.push_back(std::move(handler));
  return *this;
}

ContentRequest ContentRequest::OnSuccessBytes(Callback<void(std::string_view)> handler) const {
  state->_onSuccessBytes.push_back(std::move(handler));
  return *this;
}

ContentRequest ContentRequest::OnSuccessString(Callback<void(const std::string&)> handler) const {
  state->_onSuccessString.push_back(std::move(handler));
  return *this;
}

ContentRequest ContentRequest::OnSuccessTexture(Callback<void(const Ref<Texture>&)> handler) const {
  state->_onSuccessTexture.push_back(std::move(handler));
  return *this;
}

ContentRequest ContentRequest::OnSuccessSprite(Callback<void(const Ref<Sprite>&)> handler) const {
  state->_onSuccessSprite.push_back(std::move(handler));
  return *this;
}

ContentRequest ContentRequest::OnFail(Callback<void(const std::string&, std::int64_t)> handler) const {
  state->_onFail.push_back(std::move(handler));
  return *this;
}

bool ContentRequest::WantsPicture() const {
  return state->_image || !state->_onSuccessTexture.empty() || !state->_onSuccessSprite.empty();
}

bool ContentRequest::CallOnSuccess(std::string_view bytes, const Ref<Texture>& picture) const {
  try {
    if (Deliver(bytes, picture)) return true;
  } catch (...) {
    Log::Exception(std::current_exception(), "a handler of a content request");
    CallOnFail("Call Success Exception\n" + MessageOf(std::current_exception()), kStatusOk);
  }
  // Reached after a false from `Deliver` and also after the catch block. The code is 200 in both
  // cases, because the bytes did arrive and only their use failed.
  CallOnFail("Call Success Error\n", kStatusOk);
  return false;
}

bool ContentRequest::Deliver(std::string_view bytes, const Ref<Texture>& texture) const {
  // Settled before any handler runs, so one that is added during the delivery doesn't change the
  // outcome.
  const bool lacksPicture = WantsPicture() && !texture;
  const Ref<Sprite> sprite = texture ? CDNManager::GetSprite(texture) : nullptr;
  if (state->_image && sprite) state->_image->SetSprite(sprite);

  CallEach(state->_onSuccess);
  CallEach(state->_onSuccessBytes, bytes);
  // The round trip through `Decode` and `Encode` replaces what is no valid UTF-8. It is skipped
  // when nobody asked for text.
  if (!state->_onSuccessString.empty()) CallEach(state->_onSuccessString, Encode(Decode(bytes)));
  // Comes after the plain, byte and string handlers on purpose of order: those need no picture and
  // have run by the time the fail handlers hear that it is missing.
  if (lacksPicture) return false;

  CallEach(state->_onSuccessTexture, texture);
  CallEach(state->_onSuccessSprite, sprite);
  return true;
}

void ContentRequest::CallOnFail(const std::string& err, std::int64_t responseCode) const {
  CallEach(state->_onFail, err, responseCode);
}

}  // namespace vexa
