#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/draw/Sprite.h"
#include "game/Engine.h"

namespace engine {
class Image;
}  // namespace engine

namespace vexa {

/// One request for a file, known to callers as `CDNManager::RequestInstance`. It is a handle: the request goes on when
/// it is dropped. The handlers that are added decide what is made of the bytes; they run in the order of their kinds
/// below, and within a kind in the order in which they were added.
class ContentRequest {
 public:
  ContentRequest();

  /// An image that is destroyed meanwhile is passed over.
  ContentRequest SetImageSprite(Ref<Image> image) const;
  ContentRequest OnSuccess(Callback<> handler) const;
  ContentRequest OnSuccessBytes(Callback<void(std::string_view)> handler) const;
  /// Bytes that are no UTF-8 come as U+FFFD.
  ContentRequest OnSuccessString(Callback<void(const std::string&)> handler) const;
  ContentRequest OnSuccessTexture(Callback<void(const Ref<Texture>&)> handler) const;
  ContentRequest OnSuccessSprite(Callback<void(const Ref<Sprite>&)> handler) const;
  /// The code is the HTTP status, or 0 without a reply. After a success handler has thrown, these are told twice: of
  /// the exception, and then that the delivery failed.
  ContentRequest OnFail(Callback<void(const std::string& error, std::int64_t responseCode)> handler) const;

  /// Whether it has an image, or a handler of a texture or a sprite.
  bool WantsPicture() const;
  /// Hands the bytes to the success handlers. False, after telling the fail handlers, when that didn't work.
  /// `picture` is what they hold, if that is wanted and they hold one.
  bool CallOnSuccess(std::string_view bytes, const Ref<Texture>& picture) const;
  void CallOnFail(const std::string& err, std::int64_t responseCode) const;

 private:
  struct State;

  bool Deliver(std::string_view bytes, const Ref<Texture>& texture) const;

  std::shared_ptr<State> state;
};

}  // namespace vexa
