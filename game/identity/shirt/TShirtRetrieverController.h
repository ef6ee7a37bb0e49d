#pragma once

#include "game/identity/shirt/TShirtRenderer.h"

namespace vexa {

/// Draws shirts for one owner, past the queue and the caches.
class TShirtRetrieverController : public TShirtRenderer {
  COMPONENT(TShirtRetrieverController)

 public:
  /// A text that holds no shirt draws the first preset. Requests are served in their order.
  void GetOpponentTShirt(std::string tShirtJSON, std::string logoJSON, OnShirt callback);
  /// Destroys its object. Whoever still waits is never called.
  void CleanUp();

 private:
  Task RenderAfter(TaskHandle earlier, std::string tShirtJSON, std::string logoJSON, OnShirt callback);

  TaskHandle lastRequest;
};

}  // namespace vexa
