#pragma once

#include <memory>
#include <string_view>

namespace engine {

class Object;
class XmlFile;

/// Builds the prototype that a template file describes. `name` is the root's, unless the file gives one. Throws
/// BrokenAsset with all that is wrong.
std::unique_ptr<Object> BuildPrototype(XmlFile& file, std::string_view name);

}  // namespace engine
