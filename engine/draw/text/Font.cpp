#include "engine/draw/text/Font.h"

#include "engine/assets/Assets.h"
#include "engine/draw/text/Typeface.h"

namespace engine {

Ref<Font> Font::Load(std::string_view name) {
  return Assets::Cached<Font>(name, [&] {
    const Typeface* typeface = Typeface::Find(name);
    return typeface ? Make<Font>(*typeface) : nullptr;
  });
}

}  // namespace engine
