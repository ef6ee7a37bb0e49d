/*
 * Puts a callback's owner and origin into text.
 */
#include "engine/core/Callback.h"

#include "engine/core/Reflection.h"
#include "engine/core/Text.h"

namespace engine {

std::string CallbackOrigin::OwnerName() const {
  const Entity* owner = owner_.Get();
  return owner ? TypeName(typeid(*owner)) : "";
}

std::string CallbackOrigin::Name() const {
  const std::string_view file = place_.file_name();
  if (file.empty()) return "";
  // Without a slash, `npos + 1` wraps to 0 and keeps the whole path.
  return Format("{0} ({1}:{2})", place_.function_name(), file.substr(file.rfind('/') + 1), place_.line());
}

}  // namespace engine
