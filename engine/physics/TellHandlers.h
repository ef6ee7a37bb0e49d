#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Log.h"

namespace engine {

/// Gives the news of a meeting to the enabled handlers beside each of the two colliders. One that fails ends alone.
template <class Handler, class Shape>
void TellHandlers(const std::pair<Shape*, Shape*>& pair, void (Handler::*news)(Shape&)) {
  for (const auto& [own, other] : {pair, std::pair(pair.second, pair.first)})
    for (Component* component : std::vector(own->GetObject().ComponentPointers())) {
      Handler* handler = ComponentAs<Handler>(component);
      if (handler && component->IsEnabled() && !component->IsDestroyed())
        Guard("an overlap", [&] { (handler->*news)(*other); });
    }
}

}  // namespace engine
